/*
 * Checks drawing rewards by weight, with and without repeats, and the percentages shown for them.
 * The tables are built from a few rewards that are alike in value, so results are told apart by
 * which object they are.
 */
#include "Core/Rewards/DropTable.h"

#include "Core/Rewards/RewardKinds.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::RewardsSystem;
using Helpers::DropTable;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

namespace {

const std::shared_ptr<Reward> A = std::make_shared<EnergyReward>(1), B = std::make_shared<EnergyReward>(1),
                              C = std::make_shared<EnergyReward>(1);

std::vector<double> Chances(const DropTable& table, int decimals, bool ensureSumTo100) {
    std::vector<double> percents;
    for (const auto& chance : table.GetRewardChancesPercent(decimals, ensureSumTo100)) percents.push_back(chance.Percent);
    return percents;
}

}

TEST(DropTable, DrawsByWeight) {
    // The entry without a reward and those with a weight of zero or less drop out, which leaves 70
    // and 30 of 100.
    const DropTable table({{A, 70}, {C, 0}, {nullptr, 50}, {C, -5}, {B, 30}});
    std::map<std::shared_ptr<Reward>, int> counts;
    for (const auto& reward : table.RollMany(10'000, true)) ++counts[reward];
    // This has to come before the lookups below, as reading a missing key would add it to the map.
    EXPECT_EQ(counts.size(), 2u);
    // The spread of such a draw is about 46, so 300 leaves room enough for chance.
    EXPECT_NEAR(counts[A], 7000, 300);
    EXPECT_EQ(counts[A] + counts[B], 10'000);
}

TEST(DropTable, DrawsNothingTwiceUnlessAskedTo) {
    const DropTable table({{A, 1}, {B, 5}, {C, 100}, {A, 1}});
    // A is listed twice but drawn once, so asking for five yields three.
    EXPECT_THAT(table.RollMany(5, false), UnorderedElementsAre(A, B, C));
    EXPECT_THAT(table.RollMany(2, false), testing::SizeIs(2));
    EXPECT_THAT(table.RollMany(-1, true), IsEmpty());
    EXPECT_EQ(table.Rewards().size(), 4u);
}

TEST(DropTable, OfNothingDrawsNothing) {
    for (const DropTable& table : {DropTable(), DropTable({{A, 0}})}) {
        EXPECT_EQ(table.GetRandomRewardOrDefault(), nullptr);
        EXPECT_THAT(table.RollMany(3, true), IsEmpty());
        EXPECT_THAT(Chances(table, 0, true), IsEmpty());
    }
}

TEST(DropTable, TellsTheChances) {
    const DropTable thirds({{A, 1}, {B, 1}, {nullptr, 1}, {C, 1}});
    // A third rounds to 33, and the last reward takes what is missing: 100 - 33 - 33 = 34.
    EXPECT_THAT(Chances(thirds, 0, true), ElementsAre(33, 33, 34));
    EXPECT_THAT(Chances(thirds, 0, false), ElementsAre(33, 33, 33));
    EXPECT_THAT(Chances(thirds, 2, true), ElementsAre(33.33, 33.33, 33.34));
    EXPECT_EQ(thirds.GetChancePercentOf(C, 0), 34);
    // A reward of the same value that isn't itself in the table has no chance.
    EXPECT_EQ(thirds.GetChancePercentOf(std::make_shared<EnergyReward>(1), 0), 0);
}
