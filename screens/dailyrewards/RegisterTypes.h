#pragma once

namespace Wirecat {

// Makes what shows the gifts for coming back known to layouts.
void RegisterDailyRewardsTypes();

}
