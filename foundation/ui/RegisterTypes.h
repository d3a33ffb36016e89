#pragma once

namespace Wirecat {

// Makes the windows and widgets that all screens share known to layouts.
void RegisterFoundationTypes();

}
