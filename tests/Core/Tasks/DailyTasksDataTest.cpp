/*
 * Checks when a slot of daily or weekly tasks ends, how much time it has left and what it forgets
 * with the old period. The tests bring a small task type of their own and pass in each time as
 * text. Most slots come from one helper and hold a task, some progress and a collected reward.
 */
#include "Core/Tasks/DailyTasksData.h"

#include "engine/data/Json.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::UserSystem;
using testing::IsEmpty;

namespace {

struct Task {
    std::string Id;
    static void Members(auto& type) { type.Field("id", &Task::Id); }
};

DateTime At(std::string_view time) { return *DateTime::Parse(time); }

// A slot for which tasks were drawn at that time.
DailyTasksData<Task> DrawnAt(std::string_view time, TaskPeriodType period) {
    DailyTasksData<Task> data(period);
    // The refresh must come first, as a new period empties the progress and the collected rewards.
    data.Refresh(At(time), {std::make_shared<Task>("orders")});
    data.Progress()["orders"] = 3;
    data.CollectReward("orders");
    return data;
}

}

TEST(DailyTasksData, EndsAtMidnightAndWhenTheClockWasPutBack) {
    const DailyTasksData<Task> data = DrawnAt("2026-03-04T15:00:00Z", TaskPeriodType::Daily);
    EXPECT_FALSE(data.NeedRefresh(At("2026-03-04T23:59:59Z")));
    EXPECT_EQ(data.GetTimeLeft(At("2026-03-04T23:59:59Z")), TimeSpan::FromSeconds(1));
    EXPECT_TRUE(data.NeedRefresh(At("2026-03-05T00:00:00Z")));
    // For a day, an earlier date ends the slot as well.
    EXPECT_TRUE(data.NeedRefresh(At("2026-03-03T23:00:00Z")));
}

TEST(DailyTasksData, OfAWeekEndsOnSunday) {
    // A Wednesday, the Sunday after it, and the same as an old profile may hold it.
    DailyTasksData<Task> stored(TaskPeriodType::Weekly);
    // Thursday the 5th lies within the week, yet this slot must end with the same Sunday as the
    // other two.
    FromJson(R"({"current":"2026-03-05T12:00:00Z"})", stored);
    for (const DailyTasksData<Task>& data :
         {DrawnAt("2026-03-04T15:00:00Z", TaskPeriodType::Weekly), DrawnAt("2026-03-08T15:00:00Z", TaskPeriodType::Weekly), stored}) {
        EXPECT_FALSE(data.NeedRefresh(At("2026-03-08T23:00:00Z")));
        EXPECT_EQ(data.GetTimeLeft(At("2026-03-08T23:00:00Z")), TimeSpan::FromHours(1));
        EXPECT_TRUE(data.NeedRefresh(At("2026-03-09T00:00:00Z")));
        // Unlike a day, a week is not ended by a clock that was put back.
        EXPECT_FALSE(data.NeedRefresh(At("2026-02-20T00:00:00Z")));
    }
}

TEST(DailyTasksData, ForgetsEverythingWithTheOldPeriodButNothingWithinIt) {
    DailyTasksData<Task> data = DrawnAt("2026-03-04T15:00:00Z", TaskPeriodType::Daily);
    const std::string before = ToJson(data);
    EXPECT_EQ(before, R"({"current":"2026-03-04T15:00:00Z","tasks":[{"id":"orders"}],"collectedRewards":["orders"],)"
                      R"("progress":{"orders":3.0}})");
    // Within the same day the new, empty list is not taken over; a day later it is, and the
    // progress and rewards go too.
    data.Refresh(At("2026-03-04T16:00:00Z"), {});
    EXPECT_EQ(ToJson(data), before);
    data.Refresh(At("2026-03-05T16:00:00Z"), {});
    EXPECT_EQ(ToJson(data), R"({"current":"2026-03-05T16:00:00Z","tasks":[],"collectedRewards":[],"progress":{}})");
}
