#pragma once

#include "Core/People/NpcTaskKinds.h"
#include "Core/Session/ManagerBase.h"
#include "Core/Session/Reasons.h"

namespace Wirecat::Core::Tasks::NPC {

struct NpcTaskReason : Managers::Reasons {
    static constexpr const char* NotCompleted = "not_completed";
    static constexpr const char* AlreadyCollected = "already_collected";
    static constexpr const char* NotEnoughSpace = "not_enough_space";
};

// The rules over what the people of the city ask for. A task that is done pays once.
class NpcTasksManager : public Managers::ManagerBase, public Listener {
public:
    using Characters = Quests::Characters;
    using Task = std::shared_ptr<Tasks::NpcTaskBase>;

    // After a task's value has changed, or one was collected.
    Event<> OnChanged;

    // Plays with copies of the tasks, whose state is that of the player's record.
    NpcTasksManager(Managers::Session session, const std::vector<Task>& tasks);

    // The tasks of everybody, or of somebody, in the order in which they come.
    const std::vector<Task>& AllTasks() const { return _tasks; }
    std::vector<Task> TasksOf(Characters character) const;

    double CurrentValue(const Task& task) const { return task->CurrentValue(User()); }
    bool IsCompleted(const Task& task) const { return task->IsCompleted(User()); }
    bool IsRewardCollected(const Task& task) const;
    // Tasks that are done and wait for the player.
    std::vector<Task> UnCollectedReward(Characters character) const;
    bool HasUnCollectedReward(Characters character) const { return !UnCollectedReward(character).empty(); }
    // Says whether it is paid now.
    bool CollectTaskRewards(const Task& task);

private:
    std::vector<Task> _tasks;
};

}
