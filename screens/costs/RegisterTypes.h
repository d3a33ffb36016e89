#pragma once

namespace Wirecat {

// Makes the keys that take a price known to layouts.
void RegisterPayingTypes();

}
