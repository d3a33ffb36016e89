#pragma once

#include "engine/ui/LayoutGroup.h"
#include "engine/ui/Toggle.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/tasks/DailyTask.h"
#include "screens/tasks/MilestoneChest.h"

namespace Wirecat {

// What the workshop asks for today and this week, a page each: the tasks, and above them the chests to which their points lead.
class DailyTaskPanel : public CBehaviour {
public:
    using PeriodType = Core::UserSystem::TaskPeriodType;

    void SwitchTo(PeriodType type);

    static void Members(auto& type) {
        type.Field("_closeBtn", &DailyTaskPanel::_closeBtn)
            .Field("_tabs", &DailyTaskPanel::_tabs)
            .Field("_notifications", &DailyTaskPanel::_notifications)
            .Field("_refreshTimer", &DailyTaskPanel::_refreshTimer)
            .Field("_currentPointsCounter", &DailyTaskPanel::_currentPointsCounter)
            .Field("_progressFill", &DailyTaskPanel::_progressFill)
            .Field("_way", &DailyTaskPanel::_way)
            .Field("_target", &DailyTaskPanel::_target)
            .Field("_rows", &DailyTaskPanel::_rows);
    }

protected:
    void OnStart() override;

private:
    using Manager = Core::DailyTasks::CommonTasksManager;

    Manager& ShownManager() const;
    void ShowTimeLeft();
    void Redraw();
    void ShowRewards();
    void ShowPoints();
    void ShowTasks();
    void FillTray();
    void CollectTasks(std::size_t row);
    void CollectRewards(std::size_t chest);
    void GoTo(std::size_t row);

    PeriodType _currentType = PeriodType::Daily;
    Ref<Button> _closeBtn;
    // There is one for each period.
    std::vector<Ref<Toggle>> _tabs;
    std::vector<Ref<GameObject>> _notifications;
    Ref<Label> _refreshTimer, _currentPointsCounter;
    Ref<Image> _progressFill;
    // Along which the chests stand, and where collected points fly to.
    Ref<GameObject> _way, _target;
    Ref<Grid> _rows;
    std::vector<Ref<MilestoneChest>> _rewards;
    std::vector<Ref<DailyTask>> _tasks;
    // The tasks as they are shown.
    Manager::TaskList _shownTasks;
    Tween _progressTween;
    // Points count once they have landed.
    bool _areFlying = false;
};

// The main screen's key to the tasks. Its badge counts what waits there for the player.
class MainDailyTaskBtn : public Component {
public:
    static void Members(auto& type) {
        type.Field("notification", &MainDailyTaskBtn::notification).Field("_count", &MainDailyTaskBtn::_count);
    }

protected:
    void OnStart() override;

private:
    void CheckNotification();

    Ref<GameObject> notification;
    Ref<Label> _count;
};

}
