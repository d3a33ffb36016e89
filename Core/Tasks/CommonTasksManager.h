#pragma once

#include "Core/Rewards/Reward.h"
#include "Core/Tasks/DailyTaskKinds.h"
#include "Core/Tasks/TasksManager.h"

namespace Wirecat::Core::DailyTasks {

// Tasks of which some are drawn each time.
struct RandomTasksGroup {
    std::vector<std::shared_ptr<Tasks::Common::DailyTaskBase>> Tasks;
    int TakeCount = 2;
};

// What is given for so many points.
struct RewardPerPoint {
    // The player's record knows by this that it was given.
    std::string Id;
    int Points = 0;
    std::shared_ptr<RewardsSystem::Reward> Reward;
};

// What is asked for in a day or a week, and what it brings. Whoever draws from it keeps the tasks that they have drawn.
struct TasksContent {
    std::vector<std::shared_ptr<Tasks::Common::DailyTaskBase>> ConstantTasks;
    std::vector<RandomTasksGroup> RandomTasks;
    // They are sorted by their points, the most last.
    std::vector<RewardPerPoint> RewardPerPoints;
};

// The rules over the workshop's tasks of a day, or of a week. A task that is done is collected for its points, and points bring
// rewards. What was earned and not collected when the time is over is given then.
class CommonTasksManager : public TasksManager<Tasks::Common::DailyTaskBase> {
public:
    ~CommonTasksManager() override;

    // After rewards were given that the player had left lying.
    Event<> OnPaidOut;

    // Draws new tasks if another day or week has begun. To be called each day, which some tasks count.
    void Refresh();

    const TaskList& Tasks() const { return OwnSlot().Tasks(); }
    TimeSpan GetTimeToRefresh() const { return OwnSlot().GetTimeLeft(Today()); }
    // What the collected tasks have brought.
    int Points() const;
    const std::vector<RewardPerPoint>& RewardsPerPoints() const { return _rewardPerPoints; }
    bool IsCollected(const RewardPerPoint& reward) const { return OwnSlot().IsRewardCollected(reward.Id); }
    using TasksManager::IsCollected;
    bool CanCollectReward(const RewardPerPoint& reward) const { return Points() >= reward.Points && !IsCollected(reward); }
    // Tasks and rewards that wait for the player.
    int ReadyCount() const;

    bool CollectTask(const Task& task);
    // All that are done. Says how many points they brought.
    int CollectAllTasks();
    // All that the points are enough for. Says whether there was any.
    bool CollectAllRewards();

protected:
    CommonTasksManager(Managers::Session session, UserSystem::TaskPeriodType period, std::function<TasksContent()> makeContent)
        : TasksManager(std::move(session)), _period(period), _makeContent(std::move(makeContent)),
          _rewardPerPoints(_makeContent().RewardPerPoints) {}

private:
    Slot& OwnSlot() const { return Task::SlotOf(User(), _period); }
    Slot& SlotOf(const Task&) const override { return OwnSlot(); }
    void PayOut(Slot& slot) override;
    TaskList Draw() const;
    void Report(const RewardPerPoint& reward) const;

    UserSystem::TaskPeriodType _period;
    std::function<TasksContent()> _makeContent;
    std::vector<RewardPerPoint> _rewardPerPoints;
};

// Call Refresh when both are there.
class CommonDailyTasksManager : public CommonTasksManager {
public:
    CommonDailyTasksManager(Managers::Session session, std::function<TasksContent()> makeContent)
        : CommonTasksManager(std::move(session), UserSystem::TaskPeriodType::Daily, std::move(makeContent)) {}

    // A task of a day, not of a week.
    static inline Event<> OnAnyCommonTaskCollected;
};

class CommonWeeklyTasksManager : public CommonTasksManager {
public:
    CommonWeeklyTasksManager(Managers::Session session, std::function<TasksContent()> makeContent)
        : CommonTasksManager(std::move(session), UserSystem::TaskPeriodType::Weekly, std::move(makeContent)) {}
};

}
