/*
 * Shows the tasks of the day or the week with the chests that their points open, and lets the
 * player collect both. A change of a task's status leads to Redraw, which reads everything from
 * the manager of the shown tab. While collected points fly, _areFlying holds back the counter and
 * the bar. Rows and chests are made when too few and then reused, so their handlers carry an index
 * and not a task. MainDailyTaskBtn opens the panel and counts what is ready in both periods.
 */
#include "screens/tasks/DailyTaskPanel.h"

#include "Core/Tasks/DailyTasksService.h"
#include "engine/scene/Layout.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/PrefabsService.h"
#include "foundation/widgets/TimeSpanConverters.h"
#include "screens/hud/Rewards.h"
#include "screens/tasks/TaskPlaces.h"

namespace Wirecat {

using Core::DailyTasksService;
using Core::DailyTasks::RewardPerPoint;

namespace {

constexpr float FillSeconds = 0.5f;
constexpr Color PointsLight{255, 156, 196};
// How far along its row.
constexpr float CollectKeyAt = 0.87f;
// Fewer would make rows as high as windows.
constexpr std::size_t FewestLines = 3;
// The last chest is always the golden one.
constexpr int BestChest = 5;

Core::DailyTasks::CommonTasksManager& ManagerOf(DailyTaskPanel::PeriodType type) {
    const DailyTasksService& service = *DailyTasksService::Instance;
    return type == DailyTaskPanel::PeriodType::Daily ? service.CommonDailyTasks() : service.CommonWeeklyTasks();
}

}

DailyTaskPanel::Manager& DailyTaskPanel::ShownManager() const { return ManagerOf(_currentType); }

void DailyTaskPanel::OnStart() {
    AddToPanelsPool();
    _closeBtn->OnClick.Add(this, &DailyTaskPanel::RmDropFromPool);
    // The index is cast to PeriodType, so the order of the tabs in the layout has to match that
    // enum; the same goes for _notifications.
    for (std::size_t tab = 0; tab < _tabs.size(); tab++) {
        _tabs[tab]->OnValueChange.Add(this, [this, tab](bool isOn) {
            if (isOn) SwitchTo(static_cast<PeriodType>(tab));
        });
    }
    DailyTasksService::Instance->AnyTaskStatusChanged.Add(this, &DailyTaskPanel::Redraw);
    SwitchTo(PeriodType::Daily);
    // Each second only the clock is renewed; the tasks wait for a change of status.
    Interval(1, [this] { ShowTimeLeft(); });
}

// Emptying _shownTasks makes ShowTasks sort anew for this tab, and the bar set to zero fills from
// the start. _areFlying is cleared before Redraw, or the points of the new tab would stay hidden
// while those of the old one still fly.
void DailyTaskPanel::SwitchTo(PeriodType type) {
    _currentType = type;
    _shownTasks.clear();
    _progressTween.Kill();
    _progressFill->SetFill(0);
    _areFlying = false;
    ShowTimeLeft();
    Redraw();
}

void DailyTaskPanel::ShowTimeLeft() {
    // Past the time of refresh the clock stands at zero and doesn't run below it.
    const TimeSpan left = std::max(ShownManager().GetTimeToRefresh(), TimeSpan::Zero);
    _refreshTimer->SetText(TimeSpanConverters::TotalTime(left));
}

void DailyTaskPanel::Redraw() {
    ShowRewards();
    ShowTasks();
    for (std::size_t tab = 0; tab < _notifications.size(); tab++) {
        const auto type = static_cast<PeriodType>(tab);
        // The tab on show gets no mark, since its ready tasks are in sight already.
        _notifications[tab]->SetActive(type != _currentType && ManagerOf(type).ReadyCount() > 0);
    }
}

void DailyTaskPanel::ShowRewards() {
    const Manager& manager = ShownManager();
    const auto& rewards = manager.RewardsPerPoints();
    // Taken as the length of the whole way, so the list must not be empty and its last reward has
    // to need the most points.
    const int most = rewards.back().Points;
    while (_rewards.size() < rewards.size()) {
        auto* chest = Layout::Create("parts/TaskChest", _way.Get())->GetComponent<MilestoneChest>();
        // The size before the chest is added is the chest's own index.
        chest->OnClick.Add(this, [this, place = _rewards.size()] { CollectRewards(place); });
        _rewards.emplace_back(chest);
    }
    for (std::size_t i = 0; i < _rewards.size(); i++) {
        GameObject* chest = _rewards[i]->Object();
        chest->SetActive(i < rewards.size());
        // Chests left over from a tab with more rewards stay hidden for later use.
        if (i >= rewards.size()) continue;
        const RewardPerPoint& reward = rewards[i];
        // A reward at 50 of 100 points stands at 0.5, halfway along.
        const float part = static_cast<float>(reward.Points) / static_cast<float>(most);
        chest->Transform.SetAnchors({part, 0}, {part, 0});
        using State = MilestoneChest::State;
        // Counted back from the last: three rewards get chests 3, 4 and 5, and five get 1 to 5.
        // More than five would bring numbers below 1.
        _rewards[i]->Set(BestChest + 1 - static_cast<int>(rewards.size() - i), Readable(reward.Points), {reward.Reward},
                         manager.IsCollected(reward)        ? State::Open
                         : manager.CanCollectReward(reward) ? State::Ready
                                                            : State::Ahead);
    }
    // During a flight the points wait for its end, when CollectTasks calls ShowPoints.
    if (!_areFlying) ShowPoints();
}

void DailyTaskPanel::ShowPoints() {
    const Manager& manager = ShownManager();
    const int points = manager.Points(), most = manager.RewardsPerPoints().back().Points;
    _currentPointsCounter->SetText(Readable(points));
    // The old tween has to stop first, or two would set the same fill. The new one goes on from
    // where the bar stands.
    _progressTween.Kill();
    // With 120 points of 100 the bar is full while the counter still says 120.
    const float fill = std::min(1.0f, static_cast<float>(points) / static_cast<float>(most));
    _progressTween = Tween::To(_progressFill.Get(), &Image::Fill, &Image::SetFill, fill, FillSeconds);
}

// Those that are done come first, and those that were collected last. While the player looks nothing changes its place, so that they
// don't press what has just come under their hand.
void DailyTaskPanel::ShowTasks() {
    const Manager& manager = ShownManager();
    // Compares the tasks without regard to order, so a task that becomes ready keeps its row. Only
    // another set of tasks, or the list that SwitchTo emptied, is sorted anew.
    if (!std::ranges::is_permutation(_shownTasks, manager.Tasks())) {
        _shownTasks = manager.Tasks();
        // Undone, collected, ready becomes ready, undone, collected; within each group the
        // manager's order stays.
        std::ranges::stable_sort(_shownTasks, {}, [&](const auto& task) {
            return manager.IsCollected(*task) ? 2 : manager.IsReady(*task) ? 0 : 1;
        });
    }
    while (_tasks.size() < _shownTasks.size()) {
        auto* row = Layout::Create("parts/TaskRow", _rows->Object())->GetComponent<DailyTask>();
        row->OnCollect.Add(this, [this, place = _tasks.size()] { CollectTasks(place); });
        row->OnGoTo.Add(this, [this, place = _tasks.size()] { GoTo(place); });
        _tasks.emplace_back(row);
    }
    for (std::size_t i = 0; i < _tasks.size(); i++) {
        _tasks[i]->Object()->SetActive(i < _shownTasks.size());
        if (i < _shownTasks.size()) _tasks[i]->Set(manager, *_shownTasks[i], i == 0);
    }
    FillTray();
}

// The few tasks of a day have the same room as those of a week.
void DailyTaskPanel::FillTray() {
    // Tasks stand two in a line, rounded up: nine take 5 lines, and two still count as 3.
    const auto lines = static_cast<float>(std::max<std::size_t>(FewestLines, (_shownTasks.size() + 1) / 2));
    // Lines have one gap fewer than their number, so one gap is added before dividing. A height of
    // 620 with gaps of 10 and 3 lines gives 630 / 3 - 10 = 200, and 3 * 200 + 2 * 10 is 620 again.
    _rows->Cell.Y = (_rows->Object()->Transform.Size().Y + _rows->Gap.Y) / lines - _rows->Gap.Y;
    LayoutGroup::Mark(*_rows->Object());
}

void DailyTaskPanel::CollectTasks(std::size_t row) {
    // Set before collecting, because a change of status during CollectAllTasks may redraw the
    // panel, and the counter would then run ahead of the flight. The old value is kept, for an
    // earlier flight may still be on its way when this press brings nothing.
    const bool wereFlying = std::exchange(_areFlying, true);
    // Takes all tasks that are ready and not just this one; the row only tells where the flight
    // starts.
    const int points = ShownManager().CollectAllTasks();
    if (points == 0) {
        _areFlying = wereFlying;
        return;
    }
    const Rect place = _tasks.at(row)->Object()->Transform.RootRect();
    auto* flying = Layout::Create("parts/FlyingReward", Object())->GetComponent<Rewards>();
    flying->Init("task-paw", "+" + Readable(points), PointsLight);
    // A row at 100 that is 600 wide starts the flight at 100 + 522 = 622, at half its height.
    flying->Object()->Transform.SetRootPosition({place.X + place.Width * CollectKeyAt, place.Center().Y});
    flying->PlayAnimation(_target.Get(), [this] {
        _areFlying = false;
        ShowPoints();
    });
}

void DailyTaskPanel::CollectRewards(std::size_t chest) {
    // CollectAllRewards takes every chest that is ready, so it runs only if the pressed one can be
    // collected. A press on one that is still ahead or already open shows its content.
    if (ShownManager().CanCollectReward(ShownManager().RewardsPerPoints().at(chest)) && ShownManager().CollectAllRewards())
        AudioService::PlaySound("legreward");
    else
        _rewards[chest]->ShowContent();
}

void DailyTaskPanel::GoTo(std::size_t row) {
    const auto place = _shownTasks.at(row)->Place();
    // This place is the first tab of the panel itself, so the panel stays open.
    if (place == TaskPlaces::TaskPlace::TasksOfToday) return _tabs.front()->SetOn(true);
    RmDropFromPool();
    TaskPlaces::GoTo(place);
}

void MainDailyTaskBtn::OnStart() {
    DailyTasksService::Instance->AnyTaskStatusChanged.Add(this, &MainDailyTaskBtn::CheckNotification);
    // Also tells of a payout that came before this button was there to listen.
    CheckNotification();
    GetComponent<Button>()->OnClick.Add(this, [] { PrefabsService::OpenUI("DailyTaskPanel", PrefabType::Local); });
}

void MainDailyTaskBtn::CheckNotification() {
    DailyTasksService& service = *DailyTasksService::Instance;
    // Reading the flag clears it, so the news is told once however often this runs.
    if (std::exchange(service.IsPayOutUntold, false)) ExceptionPanel::SpawnGoodNews(QuelvoLocalization::Translate("DAILY_TASK/paid_out"));
    const int count = service.CommonDailyTasks().ReadyCount() + service.CommonWeeklyTasks().ReadyCount();
    notification->SetActive(count > 0);
    _count->SetText(Readable(count));
}

}
