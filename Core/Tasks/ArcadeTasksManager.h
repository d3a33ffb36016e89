#pragma once

#include "Core/Tasks/ArcadeTaskKinds.h"
#include "Core/Tasks/TasksManager.h"

namespace Wirecat::Core::DailyTasks {

// The rules over the tasks that each arcade game has for a day.
class ArcadeTasksManager : public TasksManager<Tasks::MiniGames::ArcadeTaskBase> {
public:
    using Games = DailyChallenges::Games;
    static constexpr std::array AllGames{Games::Blocks, Games::Snake, Games::Bricks};

    explicit ArcadeTasksManager(Managers::Session session);

    // Draws new tasks if a new day has begun.
    void Refresh();
    // The one for good players comes first.
    TaskList TasksOf(Games game) const;
    TimeSpan GetTimeLeft() const { return SlotOf(Games::Blocks).GetTimeLeft(Today()); }
    // How many tasks of a game are done and not yet paid.
    int ReadyCount(Games game) const;
    // Says whether it is paid now.
    bool CollectReward(const Task& task);

private:
    void BeginAll();
    Slot& SlotOf(Games game) const { return Task::SlotOf(User(), game); }
    Slot& SlotOf(const Task& task) const override { return SlotOf(task.ArcadeGame); }
    void PayOut(Slot& slot) override;
};

}
