#pragma once

#include "Core/Rewards/Reward.h"

namespace Wirecat::Core::RewardsSystem::Helpers {

struct WeightedReward {
    std::shared_ptr<RewardsSystem::Reward> Reward;
    int Weight = 0;

    bool IsDrawable() const { return Reward && Weight > 0; }

    static void Members(auto& type) { type.Field("r", &WeightedReward::Reward).Field("w", &WeightedReward::Weight); }
};

// Rewards to draw from, the likelier the greater their weight among all others. Those without a weight are never drawn. What is
// drawn is the table's own: whoever wants to change it takes a copy.
class DropTable {
public:
    using Pointer = std::shared_ptr<Reward>;

    DropTable() = default;
    explicit DropTable(std::vector<WeightedReward> rewards) : _weightedRewards(std::move(rewards)) {}

    const std::vector<WeightedReward>& Rewards() const { return _weightedRewards; }

    // Null when there is none to be drawn.
    Pointer GetRandomRewardOrDefault() const;
    // Without replacement none comes twice, so there may be fewer.
    Reward::List RollMany(int count, bool withReplacement) const;

    struct RewardChance {
        Pointer Reward;
        double Percent = 0;
    };
    // The chances of all that can be drawn. The last one can make up for the rounding of the others.
    std::vector<RewardChance> GetRewardChancesPercent(int decimals, bool ensureSumTo100) const;
    // The chance of this very reward; 0 when it isn't in the table.
    double GetChancePercentOf(const Pointer& reward, int decimals) const;

    static void Members(auto& type) { type.Field("r", &DropTable::_weightedRewards); }

private:
    std::int64_t TotalWeight() const;

    std::vector<WeightedReward> _weightedRewards;
};

}
