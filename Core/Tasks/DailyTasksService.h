#pragma once

#include "Core/Tasks/CommonTasksManager.h"
#include "backend/service/SingletonService.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat::Core {

// Has the rules over the tasks of the day and of the week, and begins anew when a day ends while the game runs. It needs the player's
// session.
class DailyTasksService : public QUELVOAPI::Service::SingletonService<DailyTasksService, CBehaviour> {
public:
    // After a task's value has changed, one was collected, or others were drawn.
    Event<> AnyTaskStatusChanged;

    void Execute() override;

    // Rewards of earlier tasks were given by themselves, and the player hasn't heard of it.
    bool IsPayOutUntold = false;

    DailyTasks::CommonTasksManager& CommonDailyTasks() const { return *_commonDailyTasksManager; }
    DailyTasks::CommonTasksManager& CommonWeeklyTasks() const { return *_commonWeeklyTasksManager; }

private:
    void Refresh();

    std::shared_ptr<UserSystem::User> _user;
    std::unique_ptr<DailyTasks::CommonDailyTasksManager> _commonDailyTasksManager;
    std::unique_ptr<DailyTasks::CommonWeeklyTasksManager> _commonWeeklyTasksManager;
    DateTime _day;
};

}
