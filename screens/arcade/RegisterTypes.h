#pragma once

namespace Wirecat {

// Makes the arcade's machines known to layouts.
void RegisterArcadeTypes();

}
