#include "Core/Tasks/ArcadeTasksManager.h"

#include "Core/Rewards/RewardKinds.h"
#include "Core/Session/Reasons.h"

namespace Wirecat::Core::DailyTasks {

using namespace Tasks::MiniGames;
using RewardsSystem::CurrencyReward;
using UserSystem::CurrencyType;

namespace {

using TaskList = std::vector<std::shared_ptr<ArcadeTaskBase>>;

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

// What is asked for each day.
const TaskList& Templates(DailyChallenges::Games game) {
    using enum DailyChallenges::Games;
    using enum CurrencyType;
    static const std::map<DailyChallenges::Games, TaskList> templates{
        {Blocks,
         {Make(Blocks, &BlocksFillThenClearTask::RequiredFill, 0.3f, HARD, 5, true), Make(Blocks, &ClearLinesTask::Lines, 10, SOFT, 50),
          Make(Blocks, &ClearLinesTask::Lines, 25, ArcadeToken, 1), Make(Blocks, &ClearLinesTask::Lines, 50, HARD, 1)}},
        {Snake,
         {Make(Snake, &ScoreSnakeTask::Target, 150, HARD, 5, true), Make(Snake, &ScoreSnakeTask::Target, 15, SOFT, 50),
          Make(Snake, &ScoreSnakeTask::Target, 35, ArcadeToken, 1), Make(Snake, &ScoreSnakeTask::Target, 70, HARD, 1)}},
        {Bricks,
         {Make(Bricks, &ReachLevelTask::Level, 8, HARD, 5, true), Make(Bricks, &ReachLevelTask::Level, 2, SOFT, 50),
          Make(Bricks, &ReachLevelTask::Level, 3, ArcadeToken, 1), Make(Bricks, &ReachLevelTask::Level, 5, HARD, 1)}},
    };
    return templates.at(game);
}

}

template <class Data, class... Values> void ArcadeTasksManager::Listen(Games game, Data& data, Values&... values) {
    data.Status.OnChanged.Add(this, [this, game](UserSystem::GameData::GameStatus status) {
        if (status == UserSystem::GameData::GameStatus::End) Follow(game, true);
    });
    (values.OnChanged.Add(this, [this, game] { Follow(game, false); }), ...);
}

ArcadeTasksManager::ArcadeTasksManager(Managers::Session session) : ManagerBase(std::move(session)) {
    Refresh();
    UserSystem::MiniGamesData& live = *User().MiniGamesLiveData;
    Listen(Games::Blocks, live.BlocksData, live.BlocksData.LinesCleared, live.BlocksData.FulfillmentPercentage);
    Listen(Games::Snake, live.SnakeData, live.SnakeData.FoodCollected);
    Listen(Games::Bricks, live.BricksData, live.BricksData.Round, live.BricksData.BallSpeed);
}

ArcadeTasksManager::Slot& ArcadeTasksManager::SlotOf(Games game) const {
    UserSystem::DailyActivitiesData& activities = *User().DailyActivitiesData;
    return game == Games::Blocks ? activities.BlocksTasks : game == Games::Snake ? activities.SnakeTasks : activities.BricksTasks;
}

void ArcadeTasksManager::Refresh() {
    const DateTime now = TimeNow();
    if (std::ranges::none_of(AllGames, [&](Games game) { return SlotOf(game).NeedRefresh(now); })) return;
    User().Change([&](auto&) {
        for (const Games game : AllGames) {
            TaskList tasks;
            for (const auto& task : Templates(game)) tasks.push_back(task->Create());
            SlotOf(game).Refresh(now, std::move(tasks));
        }
    });
}

std::vector<std::shared_ptr<ArcadeTaskBase>> ArcadeTasksManager::TasksOf(Games game) const {
    TaskList tasks = SlotOf(game).Tasks();
    std::ranges::stable_partition(tasks, [](const auto& task) { return task->IsAchievement; });
    return tasks;
}

double ArcadeTasksManager::CurrentValue(const Task& task) const {
    const auto& progress = SlotOf(task.ArcadeGame).Progress();
    const auto found = progress.Find(task.ProgressKey());
    return found ? *found : 0;
}

int ArcadeTasksManager::ReadyCount(Games game) const {
    return static_cast<int>(
        std::ranges::count_if(SlotOf(game).Tasks(), [this](const auto& task) { return IsCompleted(*task) && !IsCollected(*task); }));
}

// It is saved with the next change, at the latest when the game pays.
void ArcadeTasksManager::Follow(Games game, bool hasEnded) {
    bool hasChanged = false;
    for (const auto& task : SlotOf(game).Tasks()) {
        const double before = CurrentValue(*task), now = task->Follow(*User().MiniGamesLiveData, hasEnded, before);
        if (now == before) continue;
        SlotOf(game).Progress()[task->ProgressKey()] = now;
        hasChanged = true;
    }
    if (hasChanged) OnProgressChanged();
}

bool ArcadeTasksManager::CollectReward(const Task& task) {
    Slot& slot = SlotOf(task.ArcadeGame);
    if (std::ranges::none_of(slot.Tasks(), [&](const auto& other) { return other->Id == task.Id; }))
        return Refuse(Managers::Reasons::NotFound);
    if (!IsCompleted(task)) return Refuse("not_completed");
    if (IsCollected(task)) return Refuse("already_collected");
    User().Change([&](auto& user) {
        if (task.Reward) RewardsSystem::Reward::Apply({task.Reward}, user, {.Source = "blocks_daily_task"});
        slot.CollectReward(task.Id);
    });
    return true;
}

}
