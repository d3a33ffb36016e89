#pragma once

namespace Wirecat {

// Makes the store's service and windows known to layouts.
void RegisterPurchasingTypes();

}
