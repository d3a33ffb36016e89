#pragma once

namespace Wirecat {

// Makes the components of the mining rooms known to layouts.
void RegisterMiningTypes();

}
