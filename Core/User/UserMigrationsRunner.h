#pragma once

#include "Core/User/User.h"
#include "engine/time/Task.h"

namespace Wirecat::Core::UserSystem::Migrations {

// Brings a player's record from the form of an earlier version of the game into that of this one, step by step; each step is
// a change that is saved by itself. To be run when the record has been loaded, before anything looks into it:
//
//     co_await UserMigrationsRunner::RunAsync(user);
//
// A new player's record passes through it too. One without a version, or of a later one, stays as it is.
struct UserMigrationsRunner {
    // Fails with the first step that does. The record then goes on from there the next time.
    static Task<> RunAsync(std::shared_ptr<User> user);
};

}
