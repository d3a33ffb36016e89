/*
 * Draws rewards by weight and works out the same odds as percentages. Everything rests on
 * IsDrawable: an entry without a reward or a positive weight counts in no sum, draw or list of
 * chances. RollMany repeats the single draw on a copy, so the table itself stays as it was.
 */
#include "Core/Rewards/DropTable.h"

#include "engine/values/Number.h"
#include "engine/values/Random.h"

namespace Wirecat::Core::RewardsSystem::Helpers {

std::int64_t DropTable::TotalWeight() const {
    std::int64_t total = 0;
    for (const WeightedReward& entry : _weightedRewards) total += entry.IsDrawable() ? entry.Weight : 0;
    return total;
}

DropTable::Pointer DropTable::GetRandomRewardOrDefault() const {
    // With weights 1 and 3 the total is 4: a target of 0.5 stops at the first entry, 2.5 passes
    // its sum of 1 and stops at 4. Should rounding bring the target up to the total, the last
    // drawable entry is still returned.
    const float target = Random::Global().Float() * static_cast<float>(TotalWeight());
    std::int64_t sum = 0;
    Pointer drawn;
    for (const WeightedReward& entry : _weightedRewards) {
        if (!entry.IsDrawable()) continue;
        drawn = entry.Reward;
        sum += entry.Weight;
        if (target < static_cast<double>(sum)) break;
    }
    return drawn;
}

Reward::List DropTable::RollMany(int count, bool withReplacement) const {
    Reward::List drawn;
    for (DropTable left = *this; std::ssize(drawn) < count;) {
        const Pointer reward = left.GetRandomRewardOrDefault();
        if (!reward) break;
        drawn.push_back(reward);
        // Compares pointers, so further entries that share this reward go too.
        if (!withReplacement) std::erase_if(left._weightedRewards, [&](const WeightedReward& entry) { return entry.Reward == reward; });
    }
    return drawn;
}

std::vector<DropTable::RewardChance> DropTable::GetRewardChancesPercent(int decimals, bool ensureSumTo100) const {
    const double unit = 100.0 / static_cast<double>(TotalWeight());
    std::vector<RewardChance> chances;
    for (const WeightedReward& entry : _weightedRewards) {
        if (entry.IsDrawable()) chances.push_back({entry.Reward, Number::RoundFromZero(unit * entry.Weight, decimals)});
    }
    if (ensureSumTo100 && !chances.empty()) {
        double rest = 100;
        for (const RewardChance& chance : std::span(chances).first(chances.size() - 1)) rest -= chance.Percent;
        // Three equal weights without decimals give 33, 33 and then 100 - 66 = 34. Others rounded
        // up could exceed 100 together, hence the floor of zero.
        chances.back().Percent = std::max(0.0, Number::RoundFromZero(rest, decimals));
    }
    return chances;
}

double DropTable::GetChancePercentOf(const Pointer& reward, int decimals) const {
    const std::vector<RewardChance> chances = GetRewardChancesPercent(decimals, true);
    const auto found = std::ranges::find(chances, reward, &RewardChance::Reward);
    return found == chances.end() ? 0 : found->Percent;
}

}
