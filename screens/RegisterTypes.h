#pragma once

namespace Wirecat {

// Makes the windows of the game's screens known to layouts, and lets rules speak to the player.
void RegisterScreenTypes();

}
