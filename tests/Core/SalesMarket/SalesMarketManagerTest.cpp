/*
 * Checks the market where a player sells parts: a part leaves the inventory, waits as a sale and
 * is paid for when it is collected. Time moves just through Pass, and prices come from a fixed
 * Balance, so each sum can be worked out by hand. Skipping ends the wait for gems, and upgrading
 * adds room for another sale. Sales are passed back by value, so copies and sales read from JSON
 * work like the stored ones. A long random run finally checks that parts and money add up.
 */
#include "Core/SalesMarket/SalesMarketManager.h"

#include "Core/Costs/CostKinds.h"
#include "Core/Inventory/Inventory.h"
#include "Core/PlayerTest.h"
#include "Core/SalesMarket/SalesMarket.h"
#include "Core/Wallet/Wallet.h"
#include "engine/values/Random.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using Managers::SalesMarketManager;
using testing::ElementsAre;

namespace {

std::shared_ptr<CostSystem::Cost> Gems(float amount) {
    return std::make_shared<CostSystem::CurrencyCost>(UserSystem::CurrencyTransaction("HARD", amount));
}

// Every part sells in half an hour for 100. To skip costs 3.5 gems, the next level 2 + 2, and there are three of them.
const SalesMarketManager::Balance Balance{
    .GetSellTime = [](const auto&) { return TimeSpan::FromMinutes(30); },
    .GetSellValue = [](const auto&) { return UserSystem::CurrencyTransaction("SOFT", 100); },
    .GetSkipCost = [](const auto&) { return UserSystem::CurrencyTransaction("HARD", 3.5); },
    .GetUpgradeCost =
        [](int level) {
            // Asked with the level to be reached. From level 0 the costs for 1 and 2 exist, and
            // the missing one for 3 makes level 2 the last.
            return level < 3 ? std::optional(CostSystem::CostsContainer({Gems(2), Gems(2)})) : std::nullopt;
        },
    .GetCapacityByLevel = [](int level) { return level + 1; },
};

struct SalesMarketTest : PlayerTest {
    SalesMarketManager Manager{Session, Balance};

    // Selling takes the part out of the list, so Part(0) then gives the next one.
    const std::shared_ptr<ComputerItemReference>& Part(int index) { return User->Inventory->ComputerItems[index]; }
    const SalesMarketManager::Sale& Sale(int index) { return User->SalesMarket->Sales[index]; }
    void Pass(double minutes) { Now += TimeSpan::FromMinutes(minutes); }
    float Soft() { return User->Wallet->SOFT.Value(); }
    float Hard() { return User->Wallet->HARD.Value(); }
};

}

TEST_F(SalesMarketTest, PaysWhenThePartIsSold) {
    // Slot 4 is accepted at level 0, which has room for one sale: the level limits how many sales
    // there are, not their slot numbers.
    EXPECT_TRUE(Manager.TrySell(Part(0), 4));
    Pass(29);
    EXPECT_FALSE(Manager.Collect(Sale(0)));
    Pass(1);
    // Copied, since collecting removes the stored sale and the copy is needed once more. The sale
    // is due after exactly 30 minutes, so skipping it is refused and costs nothing.
    const auto sale = Sale(0);
    EXPECT_FALSE(Manager.Skip(sale));
    EXPECT_TRUE(Manager.Collect(sale));
    EXPECT_FALSE(Manager.Collect(sale));
    EXPECT_EQ(Soft(), 130);
    EXPECT_EQ(User->Inventory->ComputerItems.Count(), 4);
    EXPECT_THAT(Refusals->Reasons, ElementsAre("not_yet_sold", "already_sold", "not_found"));
}

TEST_F(SalesMarketTest, SellsAtOnceForGems) {
    Manager.TrySell(Part(0), 4);
    Pass(10);
    EXPECT_TRUE(Manager.Skip(Sale(0)));
    EXPECT_EQ(Hard(), 6.5);
    // The wallet pays the full 3.5 gems, 10 down to 6.5, while the sale notes them as a whole
    // number, 3.
    const std::string text = ToJson(Sale(0));
    EXPECT_THAT(text, testing::EndsWith(R"("start":"2026-03-02T11:40:00Z","duration":"00:30:00","slot":4,)"
                                        R"("skipInfo":{"skipped":true,"skippedTime":0,"gemSpent":3}})"));
    SalesMarketManager::Sale read;
    FromJson(text, read);
    EXPECT_EQ(read, Sale(0));
    // Collected after 10 of its 30 minutes, as the skip was read back with the sale.
    EXPECT_TRUE(Manager.Collect(read));
}

TEST_F(SalesMarketTest, HasARoomForEachPart) {
    EXPECT_THROW(Manager.TrySell(nullptr, 0), ArgumentException);
    EXPECT_FALSE(Manager.TrySell(std::make_shared<ComputerItemReference>(), 0));
    EXPECT_TRUE(Manager.TrySell(Part(0), 0));
    EXPECT_FALSE(Manager.TrySell(Part(0), 0));
    EXPECT_FALSE(Manager.TrySell(Part(0), 1));
    EXPECT_TRUE(Manager.Upgrade());
    EXPECT_TRUE(Manager.TrySell(Part(0), 1));
    EXPECT_TRUE(Manager.Upgrade());
    EXPECT_EQ(Hard(), 2);
    EXPECT_FALSE(Manager.Upgrade());
    // The part that isn't in the inventory comes first. The next finds slot 0 taken, and slot 1 is
    // free but level 0 holds one sale. After two upgrades for 8 gems the third fails for its
    // level, not for the 2 gems left.
    EXPECT_THAT(Refusals->Reasons, ElementsAre("not_found", "slot_busy", "not_enough_space", "max_level_reached"));
}

// Each of the two costs alone could be paid.
TEST_F(SalesMarketTest, IsNeverUpgradedForHalfThePrice) {
    User->Wallet->HARD.SetValue(3);
    // With 3 gems the first 2 could be paid and the second 2 not. The whole sum has to be checked
    // before any of it is taken.
    EXPECT_FALSE(Manager.Upgrade());
    EXPECT_EQ(Hard(), 3);
    EXPECT_EQ(User->SalesMarket->Level(), 0);
}

TEST_F(SalesMarketTest, AddsUpWhateverThePlayerDoes) {
    Random random(7);
    constexpr int Rounds = 20'000, PartCount = 40;
    while (User->Inventory->ComputerItems.Count() < PartCount) {
        const auto part = std::make_shared<ComputerItemReference>();
        part->ID = "RM-001-" + std::to_string(User->Inventory->ComputerItems.Count());
        // Added without regard to the storage's capacity, as the run needs 40 parts.
        User->Inventory->ComputerItems.ForceAdd(part);
    }
    std::vector<std::shared_ptr<ComputerItemReference>> parts = User->Inventory->ComputerItems.ToVector();
    // Among these are many that are long gone.
    std::vector<SalesMarketManager::Sale> sales(1);
    int collected = 0, skipped = 0, upgraded = 0, done = 0;

    // One change, so that nothing is written to the disk in between.
    User->Change([&](auto& user) {
        user.Wallet->HARD.SetValue(40);
        for (int round = 0; round < Rounds && !HasFailure(); ++round) {
            const std::string before = ToJson(*user.SalesMarket) + ToJson(*user.Inventory) + ToJson(*user.Wallet);
            const auto& sale = random.Pick(sales);
            bool isDone = false;
            switch (random.Int(0, 5)) {
            case 0:
                isDone = Manager.TrySell(random.Pick(parts), random.Int(0, 4));
                // The new sale is the last in the list.
                if (isDone) sales.push_back(*(user.SalesMarket->Sales.end() - 1));
                break;
            case 1:
                isDone = Manager.Skip(sale);
                skipped += isDone;
                // Skipping changes the stored sale, so the copies as they are now are added. The
                // older ones stay and are tried later as well.
                if (isDone) sales.insert(sales.end(), user.SalesMarket->Sales.begin(), user.SalesMarket->Sales.end());
                break;
            case 2:
                isDone = Manager.Collect(sale);
                collected += isDone;
                break;
            case 3:
                // Tried in about one of a hundred such rounds, so that the upgrades don't come
                // first and skips compete for the same gems.
                isDone = random.Int(0, 100) == 0 && Manager.Upgrade();
                upgraded += isDone;
                break;
            default:
                Pass(random.Int(0, 5));
            }
            done += isDone;
            const auto& market = *user.SalesMarket;
            // A call reports success exactly when it changed something: a refusal leaves market,
            // inventory and wallet as they were. Passing time alone changes none of them.
            ASSERT_EQ(isDone, before != ToJson(market) + ToJson(*user.Inventory) + ToJson(*user.Wallet)) << "in round " << round;
            // Each part is in the inventory, on the market or paid for. A part lost or sold twice
            // would break the sum.
            ASSERT_EQ(user.Inventory->ComputerItems.Count() + market.Sales.Count() + collected, PartCount);
            ASSERT_EQ(Soft(), 30 + 100 * collected);
            // Compared exactly, which works because multiples of 3.5 have no rounding error in a
            // float.
            ASSERT_EQ(Hard(), 40 - 3.5 * skipped - 4 * upgraded);
            ASSERT_GE(Hard(), 0);
            ASSERT_LE(market.Sales.Count(), market.Level() + 1);
        }
    });
    EXPECT_EQ(collected, PartCount);
    EXPECT_EQ(upgraded, 2);
    EXPECT_GT(skipped, 3);
}
