#pragma once

#include <functional>
#include <stop_token>

namespace Engine {

// Runs work on a thread of the pool, before all that still waits for one: for work without which a frame can't go on.
void RunOnPoolFirst(std::function<void(std::stop_token)> work);

}
