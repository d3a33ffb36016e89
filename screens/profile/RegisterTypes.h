#pragma once

namespace Wirecat {

// Makes the window of the player's profile known to layouts.
void RegisterProfileTypes();

}
