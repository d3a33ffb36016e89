#include "Core/Tasks/CommonTasksManager.h"

#include "engine/values/Random.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/telemetry/ThreadedLogger.h"

namespace Wirecat::Core::DailyTasks {

using UserSystem::TaskPeriodType;

CommonTasksManager::~CommonTasksManager() {
    for (const auto& task : Tasks()) task->Unsubscribe();
}

void CommonTasksManager::Refresh() {
    Begin(OwnSlot(), [this] { return Draw(); });
    OnChanged();
}

// Nothing that the player can't do now, and nothing twice.
CommonTasksManager::TaskList CommonTasksManager::Draw() const {
    TasksContent content = _makeContent();
    TaskList chosen = std::move(content.ConstantTasks);
    for (RandomTasksGroup& group : content.RandomTasks) {
        std::erase_if(group.Tasks, [&](const auto& task) {
            const auto isSame = [&](const auto& other) { return other->ProgressKey() == task->ProgressKey(); };
            return !task->IsPossible(User()) || std::ranges::any_of(chosen, isSame);
        });
        Random::Global().Shuffle(group.Tasks);
        group.Tasks.resize(std::min(group.Tasks.size(), static_cast<std::size_t>(group.TakeCount)));
        std::ranges::move(group.Tasks, std::back_inserter(chosen));
    }
    for (const auto& task : chosen) task->PeriodType = _period;
    return chosen;
}

int CommonTasksManager::Points() const {
    int points = 0;
    for (const auto& task : Tasks()) points += IsCollected(*task) ? task->Points : 0;
    return points;
}

int CommonTasksManager::ReadyCount() const {
    return static_cast<int>(std::ranges::count_if(Tasks(), [this](const auto& task) { return IsReady(*task); }) +
                            std::ranges::count_if(RewardsPerPoints(), [this](const auto& reward) { return CanCollectReward(reward); }));
}

bool CommonTasksManager::CollectTask(const Task& task) {
    if (!CanCollect(task)) return false;
    User().Change([&](auto&) {
        OwnSlot().CollectReward(task.Id);
        if (_period == TaskPeriodType::Daily) CommonDailyTasksManager::OnAnyCommonTaskCollected();
    });
    EventLogsAdapter::LogEvent(DailyTaskTags::TaskCompleted);
    OnChanged();
    return true;
}

int CommonTasksManager::CollectAllTasks() {
    const int before = Points();
    for (const auto& task : Tasks()) {
        if (IsReady(*task)) CollectTask(*task);
    }
    return Points() - before;
}

bool CommonTasksManager::CollectAllRewards() {
    bool hasAny = false;
    for (const RewardPerPoint& reward : RewardsPerPoints()) {
        if (!CanCollectReward(reward)) continue;
        User().Change([&](auto& user) {
            RewardsSystem::Reward::Apply({reward.Reward}, user, {.Source = "daily_reward"});
            OwnSlot().CollectReward(reward.Id);
        });
        ThreadedLogger::ActionViaTryCatch([&] { Report(reward); });
        hasAny = true;
    }
    if (hasAny) OnChanged();
    return hasAny;
}

void CommonTasksManager::PayOut(Slot&) {
    CollectAllTasks();
    if (CollectAllRewards()) OnPaidOut();
}

void CommonTasksManager::Report(const RewardPerPoint& reward) const {
    const auto& all = RewardsPerPoints();
    const bool isFirstOfMany = all.size() > 2 && reward.Points == all.front().Points;
    if (reward.Points >= all.back().Points)
        EventLogsAdapter::LogEvent(DailyTaskTags::AllTasksCompleted);
    else if (!isFirstOfMany)
        EventLogsAdapter::LogEvent(DailyTaskTags::HalfOfTasksCopmleted);
}

}
