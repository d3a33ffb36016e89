#include "Core/Tasks/ArcadeTasksManager.h"

#include "Core/Rewards/RewardKinds.h"

namespace Wirecat::Core::DailyTasks {

using namespace Tasks::MiniGames;
using RewardsSystem::CurrencyReward;
using UserSystem::CurrencyType;

namespace {

using TaskList = ArcadeTasksManager::TaskList;

template <class Kind, class Setting>
std::shared_ptr<ArcadeTaskBase> Make(DailyChallenges::Games game, Setting Kind::*setting, Setting value, CurrencyType currency,
                                     float amount, bool isAchievement = false) {
    auto task = std::make_shared<Kind>();
    task->ArcadeGame = game;
    (*task).*setting = value;
    task->Reward = std::make_shared<CurrencyReward>(UserSystem::CurrencyTransaction(currency, amount));
    task->IsAchievement = isAchievement;
    return task;
}

// The tasks of a game, which are the same each day.
TaskList TasksOfDay(DailyChallenges::Games game) {
    using enum DailyChallenges::Games;
    using enum CurrencyType;
    switch (game) {
    case Blocks:
        return {Make(Blocks, &ClearLinesTask::Lines, 45, HARD, 5, true), Make(Blocks, &ClearLinesTask::Lines, 10, SOFT, 150),
                Make(Blocks, &ClearLinesTask::Lines, 20, ArcadeToken, 1), Make(Blocks, &ClearLinesTask::Lines, 30, HARD, 2)};
    case Snake:
        return {Make(Snake, &ScoreSnakeTask::Target, 60, HARD, 5, true), Make(Snake, &ScoreSnakeTask::Target, 12, SOFT, 150),
                Make(Snake, &ScoreSnakeTask::Target, 25, ArcadeToken, 1), Make(Snake, &ScoreSnakeTask::Target, 40, HARD, 2)};
    case Bricks:
        break;
    }
    return {Make(Bricks, &ReachLevelTask::Level, 6, HARD, 5, true), Make(Bricks, &ReachLevelTask::Level, 2, SOFT, 150),
            Make(Bricks, &ReachLevelTask::Level, 3, ArcadeToken, 1), Make(Bricks, &ReachLevelTask::Level, 4, HARD, 2)};
}

}

ArcadeTasksManager::ArcadeTasksManager(Managers::Session session) : TasksManager(std::move(session)) { BeginAll(); }

void ArcadeTasksManager::BeginAll() {
    for (const Games game : AllGames) Begin(SlotOf(game), [game] { return TasksOfDay(game); });
}

void ArcadeTasksManager::Refresh() {
    if (std::ranges::any_of(AllGames, [this](Games game) { return SlotOf(game).NeedRefresh(Today()); })) BeginAll();
}

ArcadeTasksManager::TaskList ArcadeTasksManager::TasksOf(Games game) const {
    TaskList tasks = SlotOf(game).Tasks();
    std::ranges::stable_partition(tasks, [](const auto& task) { return task->IsAchievement; });
    return tasks;
}

int ArcadeTasksManager::ReadyCount(Games game) const {
    return static_cast<int>(std::ranges::count_if(SlotOf(game).Tasks(), [this](const auto& task) { return IsReady(*task); }));
}

bool ArcadeTasksManager::CollectReward(const Task& task) {
    if (!CanCollect(task)) return false;
    RewardsSystem::Reward::List rewards{task.Reward};
    // It comes from the player's save. One that can't be given must not keep the next day's tasks away.
    RewardsSystem::Reward::DropUnknown(rewards);
    User().Change([&](auto& user) {
        RewardsSystem::Reward::Apply(rewards, user, {.Source = "blocks_daily_task"});
        SlotOf(task).CollectReward(task.Id);
    });
    return true;
}

void ArcadeTasksManager::PayOut(Slot& slot) {
    for (const auto& task : slot.Tasks()) {
        if (IsReady(*task)) CollectReward(*task);
    }
}

}
