#pragma once

#include "engine/time/Waits.h"
#include "foundation/Names.h"

namespace Wirecat {

// Waits until the player has been in the main scene for so long with no window open and no reward on its way: between two windows
// there is none for a moment either. What else is needed must hold all the while.
Until QuietMoment(double seconds, std::function<bool()> isFit = nullptr);

}
