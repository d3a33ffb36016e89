#pragma once

#include "Core/Rewards/Reward.h"

namespace Wirecat::Core::DailyRewards {

// What is given on a day. Days count from 1.
struct DailyRewardDayConfig {
    int Day = 0;
    RewardsSystem::Reward::List Rewards;

    static void Members(auto& type) { type.Field("day", &DailyRewardDayConfig::Day).Field("rewards", &DailyRewardDayConfig::Rewards); }
};

// The gifts for those who come back: for each day in a row, and for some of all days. After the last one of all days they begin anew.
// Those for days in a row grow from week to week, and the last week comes again and again.
struct DailyRewardsDb {
    std::vector<DailyRewardDayConfig> Consecutive;
    std::vector<DailyRewardDayConfig> Cumulative;

    // As it is shipped, unless the device's store holds one to try out.
    static DailyRewardsDb Load();

    static void Members(auto& type) {
        type.Field("consecutiveRewards", &DailyRewardsDb::Consecutive).Field("cumulativeRewards", &DailyRewardsDb::Cumulative);
    }
};

}
