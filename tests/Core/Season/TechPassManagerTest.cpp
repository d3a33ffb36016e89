/*
 * Checks the season pass from the stars a player earns to the rewards they bring. Stars go into
 * the wallet, the manager turns them into levels, and a reached level lets its free reward be
 * collected, or the advanced one too once the pass is bought. Start builds a new manager as a game
 * start would, and that is when an ended season is settled and the next one begins. Tests move Now
 * between seasons and compare coins and gems with sums worked out from the steps. The last tests
 * read passes from JSON, including the list that is shipped.
 */
#include "Core/Season/TechPassManager.h"

#include "Core/Costs/CostKinds.h"
#include "Core/Costs/RegisterTypes.h"
#include "Core/Inventory/Inventory.h"
#include "Core/PlayerTest.h"
#include "Core/Rewards/RegisterTypes.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/Season/TechPassData.h"
#include "Core/Wallet/Wallet.h"
#include "Source.h"
#include "engine/storage/Files.h"

using namespace Wirecat;
using namespace Wirecat::TechPass;
using Core::CostSystem::CurrencyCost;
using Core::RewardsSystem::CurrencyReward;
using Core::UserSystem::CurrencyType;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// A part, which needs a place in the storage.
struct Part : Core::RewardsSystem::Reward {
    SpriteInfo GetSpriteInfo() const override { return {}; }
    std::string GetDescription() const override { return ""; }

protected:
    // Asks for one place, which Collect checks, while Give adds the part whatever the capacity. So
    // the end of a season can still hand it over when the storage is full.
    Space GetSpace() const override { return {.ComputerItems = 1}; }
    void Give(Core::UserSystem::User& user, const Origin&) const override {
        user.Inventory->ComputerItems.ForceAdd(std::make_shared<Core::ComputerItemReference>());
    }
};

// Two seasons, of March and of April, with three steps each that pay coins to everybody and gems to first class.
struct TechPassTest : PlayerTest {
    std::vector<Pass> Passes = {MakePass("march", 3), MakePass("april", 4)};
    std::optional<TechPassManager> Season;

    TechPassTest() { Start(); }

    static Pass MakePass(const std::string& id, int month) {
        Pass pass;
        pass.Id = id;
        pass.PremiumPrice = std::make_shared<CurrencyCost>(Core::UserSystem::CurrencyTransaction(CurrencyType::HARD, 300));
        // From the first of the month to the first of the next. The end no longer belongs to the
        // season, so two neighbours never overlap.
        pass.SetDates(DateTime::Utc(2026, month, 1), DateTime::Utc(2026, month + 1, 1));
        for (const int points : {100, 200, 300}) {
            PassStep& step = pass.Steps.emplace_back();
            // The IDs differ by season, step and a "+", since what was collected is remembered by
            // ID.
            step.Free = {id + std::to_string(points), Money(CurrencyType::SOFT, 50)};
            step.Advanced = {id + std::to_string(points) + "+", Money(CurrencyType::HARD, 7)};
            step.Points = points;
        }
        return pass;
    }
    static std::shared_ptr<CurrencyReward> Money(CurrencyType type, float amount) {
        return std::make_shared<CurrencyReward>(Core::UserSystem::CurrencyTransaction(type, amount));
    }

    // As the game does at each start, and when a season ends.
    void Start(bool isNewest = true) {
        Season.reset();
        // The new manager gets the list as it is now, so a test that changes Passes has to call
        // Start again.
        Season.emplace(Session, Passes, isNewest);
    }
    void Earn(float stars) { User->Wallet->Add({CurrencyType::STAR, stars}, true, "", ""); }
    void HaveGems(float gems) { User->Wallet->HARD.SetValue(gems); }
    // Needs a current season; between seasons there is no pass to take a step from.
    const StepElement& Free(std::size_t step) const { return Season->CurrenTechPass()->Steps[step].Free; }
    const StepElement& Advanced(std::size_t step) const { return Season->CurrenTechPass()->Steps[step].Advanced; }
    std::pair<int, int> Reached() const { return {User->TechPassData->LevelData.Level(), User->TechPassData->LevelData.Experience()}; }
    float Coins() const { return User->Wallet->SOFT.Value(); }
    float Gems() const { return User->Wallet->HARD.Value(); }
};

}

TEST_F(TechPassTest, StarsLeadFromStepToStep) {
    // 250 stars pay the first 100 and leave 150. Half a star and a loss change nothing. Another
    // 500 make 650, which pays 200 and 300 and leaves 150 at level 3. There the experience stops
    // at 299, one below the last step.
    const std::tuple<float, int, int> incomes[] = {{250, 1, 150}, {0.5f, 1, 150}, {-100, 1, 150}, {500, 3, 150}, {800, 3, 299}};
    for (const auto& [stars, level, experience] : incomes) {
        Earn(stars);
        EXPECT_EQ(Reached(), std::pair(level, experience)) << stars;
    }
}

TEST_F(TechPassTest, PaysEachRewardOnceAndFirstClassOnlyThoseWhoHaveBoughtIt) {
    const float coins = Coins();
    HaveGems(310);
    EXPECT_FALSE(Season->Collect(Free(0)));
    Earn(100);
    EXPECT_TRUE(Season->HasUncollectedRewards());
    EXPECT_TRUE(Season->Collect(Free(0)));
    EXPECT_FALSE(Season->Collect(Free(0)));
    // The advanced reward of the same step doesn't count until the pass is bought. After the
    // purchase this becomes true again without more stars.
    EXPECT_FALSE(Season->HasUncollectedRewards());
    EXPECT_FALSE(Season->Collect(Advanced(0)));
    EXPECT_FALSE(Season->Collect(StepElement{}));
    EXPECT_THAT(Refusals->Reasons, ElementsAre("locked", "already_collected", "locked", "not_found", "not_found", "not_completed"));

    EXPECT_TRUE(Season->TryBuyAdvanced());
    EXPECT_FALSE(Season->TryBuyAdvanced()) << "It is paid once";
    EXPECT_TRUE(Season->HasUncollectedRewards());
    EXPECT_TRUE(Season->Collect(Advanced(0)));
    EXPECT_EQ(Coins(), coins + 50);
    // 310 less 300 for the pass, and 7 from the one advanced reward.
    EXPECT_EQ(Gems(), 17);
}

TEST_F(TechPassTest, TakesNothingFromThoseWhoHaveTooLittle) {
    HaveGems(299);
    EXPECT_FALSE(Season->TryBuyAdvanced());
    EXPECT_EQ(Gems(), 299);
    EXPECT_FALSE(Season->IsAdvancedPassActive());
}

TEST_F(TechPassTest, WhatWasEarnedInASeasonIsPaidAtItsEnd) {
    const float coins = Coins();
    HaveGems(300);
    Season->TryBuyAdvanced();
    // Pays the steps of 100 and 200, so two free and two advanced rewards are due. One free reward
    // is collected here, the other three are left for the end.
    Earn(300);
    Season->Collect(Free(0));
    EXPECT_FALSE(Season->IsOver());
    Now = DateTime::Utc(2026, 4, 1);
    EXPECT_TRUE(Season->IsOver());
    Start();
    EXPECT_EQ(Season->CurrenTechPass()->Id, "april");
    // 50 collected by hand and 50 paid at the end. The gems are the two advanced rewards of 7, as
    // the pass had used up the 300.
    EXPECT_EQ(Coins(), coins + 100);
    EXPECT_EQ(Gems(), 14);
    EXPECT_EQ(Reached(), std::pair(0, 0));
    EXPECT_FALSE(Season->IsAdvancedPassActive());

    Now = DateTime::Utc(2026, 7, 1);
    Start();
    EXPECT_FALSE(Season->CurrenTechPass());
    EXPECT_EQ(User->TechPassData->Id(), "");
    // No season runs in July, and stars earned then must not fail.
    Earn(100);
}

TEST_F(TechPassTest, AFullStorageTakesWhatIsLeftAtTheEnd) {
    Passes[0].Steps[0].Free.Reward = std::make_shared<Part>();
    Start();
    Earn(100);
    auto& storage = User->Inventory->ComputerItems;
    const int count = storage.Count();
    // No place is left, so the part can't be collected by hand.
    storage.SetCapacity(count);
    EXPECT_FALSE(Season->Collect(Free(0)));
    Now = DateTime::Utc(2026, 4, 1);
    Start();
    // One part more than the storage has places for, and the capacity itself hasn't grown.
    EXPECT_EQ(storage.Count(), count + 1);
    EXPECT_EQ(storage.Capacity(), count);
}

TEST_F(TechPassTest, AClockPutForwardAndBackLosesNothingAndGivesNothingTwice) {
    HaveGems(300);
    Season->TryBuyAdvanced();
    Earn(310);
    const float coins = Coins();
    // From March to April and back, then again by way of August, which has no season. March ends
    // more than once but pays once, and its level, purchase and collected rewards come back with
    // it.
    for (const int month : {4, 3, 4, 8, 3}) {
        Now = DateTime::Utc(2026, month, 12);
        Start();
    }
    EXPECT_EQ(Reached(), std::pair(2, 10));
    EXPECT_TRUE(Season->IsAdvancedPassActive());
    EXPECT_FALSE(Season->HasUncollectedRewards());
    EXPECT_EQ(Coins(), coins + 100);
    // Two advanced rewards of 7, after the pass took the whole 300.
    EXPECT_EQ(Gems(), 14);
}

TEST_F(TechPassTest, AnOldListEndsNoSeasonThatItDoesNotKnow) {
    Earn(150);
    Passes = {MakePass("elsewhen", 3)};
    // With a list that isn't the newest, an unknown season may still be running. So March is
    // neither ended nor replaced, and the 500 stars below don't count towards it. The newest list
    // settles it in the next Start.
    Start(false);
    EXPECT_FALSE(Season->CurrenTechPass());
    Earn(500);
    EXPECT_EQ(User->TechPassData->Id(), "march");
    EXPECT_EQ(Reached(), std::pair(1, 50));
    Start();
    EXPECT_EQ(User->TechPassData->Id(), "elsewhen");
}

TEST(Pass, IsReadAsItIsPublished) {
    Core::CostSystem::RegisterTypes(), Core::RewardsSystem::RegisterTypes();
    const std::string price = R"("premiumPrice":{"$t":"Wirecat.Core.CostSystem.RealPayment, Gamecode, Version=0.0.0.0, Culture=neutral, )"
                              R"(PublicKeyToken=null","id":"pass"})";
    const auto passes =
        Pass::ReadList(R"([{"id":"a","startDate":"2026-03-01T00:00:00Z","endDate":"2026-04-01T12:00:00Z","steps":[{}],)" + price + "}]");
    EXPECT_EQ(passes[0].EndDate(), DateTime::Utc(2026, 4, 1, 12));
    // A step that names no points gets 100.
    EXPECT_EQ(passes[0].Steps[0].Points, 100);
    EXPECT_FALSE(passes[0].PremiumPrice) << "It would be paid and never given";
    // A type name that isn't registered as a reward is refused instead of being passed over.
    EXPECT_THROW(Pass::ReadList(R"([{"steps":[{"free":{"reward":{"$t":"std.filesystem.path"}}}]}])"), Exception);
    EXPECT_THROW(Pass().StartDate(), ArgumentException);
}

// What the game ships: no day without a season for years, and no ID that stands for two things.
TEST(Pass, FollowsAnotherWithoutAGap) {
    Core::CostSystem::RegisterTypes(), Core::RewardsSystem::RegisterTypes();
    std::vector<Pass> passes;
    FromJson(Files::Read(BuiltAssets / "seasons/tech_pass.json"), passes, ThrowJsonError);
    std::set<std::string> ids;
    for (std::size_t i = 0; i < passes.size(); i++) {
        // Holds the list to the order of time as well: each pass starts at the very moment the one
        // before it ends.
        EXPECT_TRUE(i == 0 || passes[i].StartDate() == passes[i - 1].EndDate()) << passes[i].Id;
        EXPECT_TRUE(std::dynamic_pointer_cast<CurrencyCost>(passes[i].PremiumPrice)) << passes[i].Id;
        EXPECT_EQ(passes[i].Steps.size(), 30u);
        for (const PassStep& step : passes[i].Steps) {
            // One set for both kinds of reward and all seasons. An ID used again would make a new
            // reward look already collected.
            for (const StepElement* element : {&step.Free, &step.Advanced})
                EXPECT_TRUE(element->Reward && ids.insert(element->Id).second) << element->Id;
        }
    }
    EXPECT_LE(passes.front().StartDate(), DateTime::Utc(2026, 12, 1));
    EXPECT_GE(passes.back().EndDate(), DateTime::Utc(2032, 1, 1));
}
