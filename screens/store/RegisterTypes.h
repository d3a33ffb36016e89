#pragma once

namespace Wirecat {

// Makes the store and the keys to it known to layouts.
void RegisterStoreTypes();

}
