#include "Core/DailyRewards/DailyRewardsData.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::UserSystem;

TEST(DailyRewardsData, CountsDaysAndForgetsRewardsOfABrokenRow) {
    const DateTime start = DateTime::Utc(2026, 3, 1, 22);
    DailyRewardsData data;
    data.CalculateDays(start);
    data.ConsecutiveCollected.Add(1);
    // Hours after the first login, the days in a row, all days, and how many rewards are still known as taken.
    const std::tuple<int, int, int, int> visits[] = {{1, 1, 1, 1}, {3, 2, 2, 1}, {25, 2, 2, 1}, {72, 1, 3, 0}, {48, 1, 3, 0}};
    for (const auto& [hours, consecutive, cumulative, collected] : visits) {
        data.CalculateDays(start + TimeSpan::FromHours(hours));
        EXPECT_EQ(std::tuple(data.ConsecutiveLogin.RetentionDay(), data.CumulativeLogin, data.ConsecutiveCollected.Count()),
                  std::tuple(consecutive, cumulative, collected))
            << hours;
    }
}
