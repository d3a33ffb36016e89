#pragma once

#include "engine/values/Geometry.h"

namespace Engine {

// The fingers that are on the screen now, in the root's units. Everything else in the game knows one pointer; only who
// wants to tell a pinch from a drag asks for more.
std::vector<Vec2> FingersOnScreen();

}
