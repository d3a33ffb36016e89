#pragma once

#include "Core/Session/ManagerBase.h"
#include "Core/Tasks/ArcadeTaskKinds.h"
#include "Core/Tasks/DailyActivitiesData.h"

namespace Wirecat::Core::DailyTasks {

// The rules over the tasks that each arcade game has for a day. They follow what goes on in the games, wherever one plays.
class ArcadeTasksManager : public Managers::ManagerBase, public Listener {
public:
    using Games = DailyChallenges::Games;
    using Task = Tasks::MiniGames::ArcadeTaskBase;
    using Slot = UserSystem::DailyTasksData<Task>;
    static constexpr std::array AllGames{Games::Blocks, Games::Snake, Games::Bricks};

    // Hears of each change in a task's value.
    Event<> OnProgressChanged;

    explicit ArcadeTasksManager(Managers::Session session);

    // Draws new tasks if a new day has begun.
    void Refresh();
    // The one for good players comes first.
    std::vector<std::shared_ptr<Task>> TasksOf(Games game) const;
    TimeSpan GetTimeLeft() const { return SlotOf(Games::Blocks).GetTimeLeft(TimeNow()); }

    double CurrentValue(const Task& task) const;
    bool IsCompleted(const Task& task) const { return CurrentValue(task) >= task.TargetValue(); }
    bool IsCollected(const Task& task) const { return SlotOf(task.ArcadeGame).IsRewardCollected(task.Id); }
    // Those of a game that are done and not yet paid.
    int ReadyCount(Games game) const;
    // Says whether it is paid now.
    bool CollectReward(const Task& task);

private:
    Slot& SlotOf(Games game) const;
    void Follow(Games game, bool hasEnded);

    template <class Data, class... Values> void Listen(Games game, Data& data, Values&... values);
};

}
