#pragma once

namespace Wirecat {

// Makes the drawers for parts and materials known to layouts.
void RegisterStorageTypes();

}
