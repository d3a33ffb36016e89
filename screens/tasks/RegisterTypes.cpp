/*
 * Registers the components of the task screens with Layout, the reward tiles inside the chests and
 * the main screen's button included.
 */
#include "screens/tasks/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/tasks/DailyTaskPanel.h"

namespace Wirecat {

void RegisterTasksTypes() {
    Layout::Register<DailyTask>();
    Layout::Register<DailyTaskPanel>();
    Layout::Register<MainDailyTaskBtn>();
    Layout::Register<MilestoneChest>();
    Layout::Register<RewardElementView>();
}

}
