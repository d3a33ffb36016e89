#pragma once

#include "Core/Forward.h"
#include "foundation/Names.h"

namespace Wirecat::Core::Managers {

// The materials for upgrades that the player has.
struct Materials {
    // Some are no longer made. Nothing asks for them, but they would take up room. To be called at the beginning of a session.
    static void RemoveLost(UserSystem::User& user);
};

}
