#pragma once

#include "Core/Rewards/Reward.h"
#include "Core/Statistics/Retention.h"
#include "engine/collections/OrderedSet.h"

namespace Wirecat::Core::UserSystem {

// What is given on a day, counted from the first one.
struct DailyReward {
    RewardsSystem::Reward::List Rewards;
    int Day = 0;
};

// On how many days the player came, in a row and altogether, and for which of them they have taken the reward.
struct DailyRewardsData {
    OrderedSet<int> ConsecutiveCollected;
    OrderedSet<int> CumulativeCollected;
    StatisticsSystem::Retention ConsecutiveLogin;
    int CumulativeLogin = 1;

    // Counts today. When the row is broken, its rewards can be taken anew.
    void CalculateDays(const DateTime& now) {
        // The first day is counted from the beginning.
        const DateTime lastLogin = std::exchange(_lastLogin, now);
        if (lastLogin == DateTime::MinValue) return;
        ConsecutiveLogin.CalculateRetentionDay(lastLogin, now, [this] { ConsecutiveCollected.Clear(); });
        if (lastLogin.ToUtc().Date() < now.ToUtc().Date()) ++CumulativeLogin;
    }
    const DateTime& LastLogin() const { return _lastLogin; }
    // Gives the rewards of a day in a row, of a day altogether, or of both, and answers with them. When one of them can't be given,
    // it throws and nothing is.
    RewardsSystem::Reward::List CollectRewards(User& user, const std::optional<DailyReward>& consecutiveReward,
                                               const std::optional<DailyReward>& cumulativeReward);

    static void Members(auto& type) {
        type.Field("lastLogin", &DailyRewardsData::_lastLogin)
            .Field("consecutiveCollected", &DailyRewardsData::ConsecutiveCollected)
            .Field("cumulativeCollected", &DailyRewardsData::CumulativeCollected)
            .Field("consecutiveLogin", &DailyRewardsData::ConsecutiveLogin)
            .Field("cumulativeLogin", &DailyRewardsData::CumulativeLogin);
    }

private:
    // The start of year 1 before the first.
    DateTime _lastLogin;
};

}
