#pragma once

namespace Wirecat {

// Makes the inventory known to layouts.
void RegisterInventoryTypes();

}
