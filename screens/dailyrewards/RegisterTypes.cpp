/*
 * Registers the service, the panel, its windows and the calendar's tap with Layout, so that
 * layouts can contain them.
 */
#include "screens/dailyrewards/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/dailyrewards/DailyRewardService.h"
#include "screens/dailyrewards/DailyRewardsPanel.h"

namespace Wirecat {

void RegisterDailyRewardsTypes() {
    Layout::Register<DailyRewardInteraction>();
    Layout::Register<DailyRewardService>();
    Layout::Register<DailyRewardsPanel>();
    Layout::Register<DailyRewardWindow>();
}

}
