#pragma once

namespace Wirecat {

// What layouts of the simulated computer need.
void RegisterDesktopTypes();

}
