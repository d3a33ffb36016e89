/*
 * Gives up to two daily rewards in one go and marks their days as collected. Both lists are
 * checked together before either is applied, or a failure of the second would come after the first
 * was given.
 */
#include "Core/DailyRewards/DailyRewardsData.h"

namespace Wirecat::Core::UserSystem {

using RewardsSystem::Reward;

Reward::List DailyRewardsData::CollectRewards(User& user, const std::optional<DailyReward>& consecutiveReward,
                                              const std::optional<DailyReward>& cumulativeReward) {
    Reward::List all;
    for (const auto* due : {&consecutiveReward, &cumulativeReward}) {
        if (*due) std::ranges::copy((*due)->Rewards, std::back_inserter(all));
    }
    Reward::Check(all);
    if (consecutiveReward) {
        Reward::Apply(consecutiveReward->Rewards, user, {.Source = "daily_consecutive"});
        // Marked after Apply, so that a throw there doesn't leave the day as taken.
        ConsecutiveCollected.Add(consecutiveReward->Day);
    }
    if (cumulativeReward) {
        Reward::Apply(cumulativeReward->Rewards, user, {.Source = "daily_cumulative"});
        CumulativeCollected.Add(cumulativeReward->Day);
    }
    return all;
}

}
