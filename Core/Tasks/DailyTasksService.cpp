/*
 * Builds the managers of the daily and weekly tasks on one shared session, and passes the change
 * events of both on as a single event. A timer then compares the calendar's day with the last one
 * seen and refreshes both managers when it differs.
 */
#include "Core/Tasks/DailyTasksService.h"

#include "Core/Session/UserService.h"
#include "Core/Statistics/Statistics.h"
#include "Core/Tasks/DailyTasksContent.h"
#include "engine/app/App.h"
#include "foundation/time/ServerTime.h"

namespace Wirecat::Core {

using UserSystem::User;

void DailyTasksService::Execute() {
    _user = User::Instance;
    const Managers::Session session{_user, &ServerTime::Now, std::make_shared<QUELVOAPI::Data::DebugErrorNotify>()};
    _commonDailyTasksManager = std::make_unique<DailyTasks::CommonDailyTasksManager>(session, &DailyTasks::ContentOfDay);
    _commonWeeklyTasksManager = std::make_unique<DailyTasks::CommonWeeklyTasksManager>(session, &DailyTasks::ContentOfWeek);
    for (DailyTasks::CommonTasksManager* manager : {&CommonDailyTasks(), &CommonWeeklyTasks()}) {
        manager->OnChanged.Add(this, [this] { AnyTaskStatusChanged(); });
        manager->OnPaidOut.Add(this, [this] { IsPayOutUntold = true; });
    }
    // The weekly tasks first: refreshing the daily ones collects yesterday's, which count for the week.
    CommonWeeklyTasks().Refresh();
    Interval(
        1, [this] { Refresh(); }, true);
    // What tasks have counted since the last change.
    App::Instance->OnQuit.Add(this, [this] { _user->Change([](auto&) {}); });
}

void DailyTasksService::Refresh() {
    const DateTime day = _user->Statistics->Calendar.Today().Date();
    // The exchange stores the new day and hands back the old one, so the managers are refreshed
    // once for each change of date. `_day` starts at its default, so the first call gets through
    // and begins the daily tasks.
    if (std::exchange(_day, day) == day) return;
    CommonDailyTasks().Refresh();
    CommonWeeklyTasks().Refresh();
}

}
