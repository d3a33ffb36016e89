/*
 * Keeps a player's own copies of the tasks, passes their changes on through OnChanged, and pays
 * for a finished one once. Whether a task is done is asked of the task itself, whether it is paid
 * of the player's record, by the task's Id. A collected task therefore stays in the list and is
 * only filtered out.
 */
#include "Core/People/NpcTasksManager.h"

#include "Core/People/NpcTasksData.h"
#include "engine/data/DeepCopy.h"

namespace Wirecat::Core::Tasks::NPC {

using RewardsSystem::Reward;

NpcTasksManager::NpcTasksManager(Managers::Session session, const std::vector<Task>& tasks) : ManagerBase(std::move(session)) {
    for (const Task& content : tasks) {
        // A deep copy keeps this player's listeners and Id out of the content that was passed in.
        const Task& task = _tasks.emplace_back(DeepCopy(content));
        task->Id = task->MakeId();
        task->OnProgressChanged.Add(this, [this] { OnChanged(); });
        task->Subscribe(User());
    }
}

std::vector<NpcTasksManager::Task> NpcTasksManager::TasksOf(Characters character) const {
    std::vector<Task> tasks;
    std::ranges::copy_if(_tasks, std::back_inserter(tasks), [&](const Task& task) { return task->Character == character; });
    return tasks;
}

bool NpcTasksManager::IsRewardCollected(const Task& task) const { return User().NpcTasksData->IsRewardCollected(task->Id); }

std::vector<NpcTasksManager::Task> NpcTasksManager::UnCollectedReward(Characters character) const {
    std::vector<Task> tasks = TasksOf(character);
    std::erase_if(tasks, [this](const Task& task) { return !IsCompleted(task) || IsRewardCollected(task); });
    return tasks;
}

bool NpcTasksManager::CollectTaskRewards(const Task& task) {
    // Compared by Id, not by pointer, so another copy of an own task is accepted too.
    if (std::ranges::none_of(_tasks, [&](const Task& own) { return own->Id == task->Id; })) return Refuse(NpcTaskReason::NotFound);
    if (!IsCompleted(task)) return Refuse(NpcTaskReason::NotCompleted);
    if (IsRewardCollected(task)) return Refuse(NpcTaskReason::AlreadyCollected);
    if (!Reward::Fit(task->Rewards, User())) return Refuse(NpcTaskReason::NotEnoughSpace);
    // Reward and mark belong into one change, since the mark is what stops a second payment.
    User().Change([&](auto& user) {
        Reward::Apply(task->Rewards, user, {.Source = "npc_tasks"});
        user.NpcTasksData->CollectReward(task->Id);
    });
    OnChanged();
    return true;
}

}
