#pragma once

namespace Wirecat {

// Makes the windows of the game's screens known to layouts.
void RegisterScreenTypes();

}
