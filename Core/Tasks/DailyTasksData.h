#pragma once

#include "engine/collections/OrderedMap.h"
#include "engine/collections/OrderedSet.h"
#include "foundation/time/DateTimeExtensions.h"

namespace Wirecat::Core::UserSystem {

// How long tasks last: a day, or a week from Monday on.
enum class TaskPeriodType { Daily, Weekly };

// The tasks that were drawn for one day or week, and what the player did of them. When the next one begins, all of it goes.
// Periods are those of UTC. `T` is the kind of task.
template <class T> class DailyTasksData {
public:
    explicit DailyTasksData(TaskPeriodType period = TaskPeriodType::Daily) : _period(period) {}

    const std::vector<std::shared_ptr<T>>& Tasks() const { return _tasks; }
    // What was reached, by the tasks' own keys.
    OrderedMap<std::string, double>& Progress() { return _progress; }
    // The IDs of the tasks, and of the rewards for several of them together, that have been paid out.
    const OrderedSet<std::string>& CollectedRewards() const { return _collectedRewards; }
    bool IsRewardCollected(const std::string& rewardId) const { return _collectedRewards.Contains(rewardId); }
    void CollectReward(const std::string& rewardId) { _collectedRewards.Add(rewardId); }

    // Whether another period has begun. A clock that was put back makes a new day but no new week.
    bool NeedRefresh(const DateTime& now) const {
        const DateTime current = StartOf(_current), next = StartOf(now);
        return next > current || (next < current && _period == TaskPeriodType::Daily);
    }
    // Begins the period with new tasks, unless it has begun already.
    void Refresh(const DateTime& now, std::vector<std::shared_ptr<T>> newTasks) {
        if (!NeedRefresh(now)) return;
        _current = _period == TaskPeriodType::Daily ? now : StartOf(now);
        _tasks = std::move(newTasks);
        _collectedRewards.Clear();
        _progress.Clear();
    }
    TimeSpan GetTimeLeft(const DateTime& now) const {
        return StartOf(_current) + TimeSpan::FromDays(_period == TaskPeriodType::Daily ? 1 : 7) - now;
    }

    static void Members(auto& type) {
        type.Field("current", &DailyTasksData::_current)
            .Field("tasks", &DailyTasksData::_tasks)
            .Field("collectedRewards", &DailyTasksData::_collectedRewards)
            .Field("progress", &DailyTasksData::_progress);
    }

private:
    static constexpr int Monday = 1;

    DateTime StartOf(const DateTime& time) const {
        return _period == TaskPeriodType::Daily ? time.Date() : DateTimeExtensions::GetWeekStart(time, Monday);
    }

    TaskPeriodType _period;
    // A moment in it; the start of year 1 before the first.
    DateTime _current;
    std::vector<std::shared_ptr<T>> _tasks;
    OrderedSet<std::string> _collectedRewards;
    OrderedMap<std::string, double> _progress;
};

}
