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

CommonTasksManager::TaskList CommonTasksManager::Draw() const {
    TaskList chosen = _content.ConstantTasks;
    for (const RandomTasksGroup& group : _content.RandomTasks) {
        TaskList tasks = group.Tasks;
        std::erase_if(tasks, [this](const auto& task) { return !task->IsPossible(User()); });
        Random::Global().Shuffle(tasks);
        tasks.resize(std::min(tasks.size(), static_cast<std::size_t>(group.TakeCount)));
        std::ranges::move(tasks, std::back_inserter(chosen));
    }
    for (auto& task : chosen) {
        task = Create(task);
        task->PeriodType = _period;
    }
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
    CollectAllRewards();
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
