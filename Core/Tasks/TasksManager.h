#pragma once

#include "Core/Session/ManagerBase.h"
#include "Core/Tasks/DailyTasksData.h"
#include "engine/values/Guid.h"

namespace Wirecat::Core::DailyTasks {

// What the rules over the tasks of a day or a week have in common. `T` is the kind of task.
template <class T> class TasksManager : public Managers::ManagerBase, public Listener {
public:
    using Task = T;
    using TaskList = std::vector<std::shared_ptr<T>>;
    using Slot = UserSystem::DailyTasksData<T>;

    virtual ~TasksManager() = default;

    // After a task's value has changed, one was collected, or others were drawn.
    Event<> OnChanged;

    double CurrentValue(const Task& task) const { return task.CurrentValue(User()); }
    bool IsCompleted(const Task& task) const { return task.IsCompleted(User()); }
    bool IsCollected(const Task& task) const { return SlotOf(task).IsRewardCollected(task.Id); }
    // Done, and waiting for the player.
    bool IsReady(const Task& task) const { return IsCompleted(task) && !IsCollected(task); }

protected:
    explicit TasksManager(Managers::Session session) : ManagerBase(std::move(session)) {}

    virtual Slot& SlotOf(const Task& task) const = 0;
    // Gives the player what they have earned in a slot and not collected.
    virtual void PayOut(Slot& slot) = 0;

    // Draws the tasks of a new period, if one has begun, and lets those that are there follow the player. Of several that advance
    // together one does it for all.
    void Begin(Slot& slot, const std::function<TaskList()>& draw) {
        const DateTime today = Today();
        if (slot.NeedRefresh(today)) {
            User().Change([&](auto&) {
                PayOut(slot);
                TaskList tasks = draw();
                for (const auto& task : tasks) task->Id = Guid::New().Dashed();
                slot.Refresh(today, std::move(tasks));
            });
        }
        std::set<std::string> keys;
        for (const auto& task : slot.Tasks()) {
            task->OnProgressChanged.RemoveAll(this);
            task->OnProgressChanged.Add(this, [this] { OnChanged(); });
            if (keys.insert(task->ProgressKey()).second) task->Subscribe(User());
        }
    }

    // Reports it if not.
    bool CanCollect(const Task& task) const {
        if (std::ranges::none_of(SlotOf(task).Tasks(), [&](const auto& other) { return other->Id == task.Id; })) return Refuse("not_found");
        if (!IsCompleted(task)) return Refuse("not_completed");
        return !IsCollected(task) || Refuse("already_collected");
    }
};

}
