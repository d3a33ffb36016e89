#pragma once

namespace Wirecat {

// Makes the parts shop known to layouts.
void RegisterShopTypes();

}
