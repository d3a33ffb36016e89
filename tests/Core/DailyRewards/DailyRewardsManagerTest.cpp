/*
 * Lets a player come back day after day and compares the gifts, written as texts, with what the
 * table of rewards promises. PlayerTest brings the session, the player and the clock Now. Start()
 * moves the clock and makes a new manager for the same session, like a restart of the game, so
 * whatever is remembered between days comes from the player's data; Collect() then takes what is
 * due.
 */
#include "Core/DailyRewards/DailyRewardsManager.h"

#include "Core/DailyRewards/DailyRewardsData.h"
#include "Core/PlayerTest.h"
#include "Core/Rewards/RegisterTypes.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/Wallet/Wallet.h"
#include "Source.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::DailyRewards;

namespace {

// On each day of a row so many coins as it has had, and on two of all days gems.
struct DailyRewardsManagerTest : PlayerTest {
    // Declared before Manager, and so destroyed after it.
    DailyRewardsDb Db;
    std::unique_ptr<DailyRewardsManager> Manager;

    DailyRewardsManagerTest() {
        RewardsSystem::RegisterTypes();
        // As the coins are equal to the day, a gift tells which day of the row was reached. In
        // "5+5" the first is the fifth day in a row, the second the milestone of five days.
        for (int day = 1; day <= 7; day++) Db.Consecutive.push_back({day, {Money("SOFT", static_cast<float>(day))}});
        Db.Cumulative = {{3, {Money("HARD", 3)}}, {5, {Money("HARD", 5)}}};
    }
    static std::shared_ptr<RewardsSystem::Reward> Money(const char* currency, float amount) {
        return std::make_shared<RewardsSystem::CurrencyReward>(UserSystem::CurrencyTransaction(currency, amount));
    }
    void Start(int afterDays = 0) {
        // The clock goes first, since the new manager is to find the new day already there.
        Now += TimeSpan::FromDays(afterDays);
        Manager = std::make_unique<DailyRewardsManager>(Session, Db);
    }
    // What the player gets: "4+3".
    std::string Collect() {
        std::string text;
        for (const auto& reward : Manager->Collect()) text += (text.empty() ? "" : "+") + reward->GetQuantity();
        return text;
    }
};

}

TEST_F(DailyRewardsManagerTest, GiveEachDayOnceAndBeginAnewAfterTheLast) {
    Start();
    // The row has seven days and the milestones a round of five, so they drift apart. The eighth
    // day is the first of a new row but the third of the second round: "1+3". The tenth is the
    // third of the row and the fifth of the round: "3+5".
    for (const char* gift : {"1", "2", "3+3", "4", "5+5", "6", "7", "1+3", "2", "3+5"}) {
        EXPECT_TRUE(Manager->HasUncollectedRewards());
        EXPECT_EQ(Collect(), gift);
        // The same day again with a new manager, which can know only from the player's data that
        // the gift was taken.
        Start();
        EXPECT_EQ(Collect(), "") << "The same day doesn't pay twice";
        Start(1);
    }
}

TEST_F(DailyRewardsManagerTest, GrowFromWeekToWeekAndNeverGetSmallerAgain) {
    // Now the table has two weeks. The milestones are cleared so that the texts show the row
    // alone.
    for (int day = 8; day <= 14; day++) Db.Consecutive.push_back({day, {Money("SOFT", static_cast<float>(day))}});
    Db.Cumulative.clear();
    Start();
    std::string gifts;
    for (int day = 1; day <= 23; day++) {
        gifts += Collect() + " ";
        Start(1);
    }
    // After day 14 only the last week comes again: day 15 gives 8, day 21 gives 14, and days 22
    // and 23 give 8 and 9.
    EXPECT_EQ(gifts, "1 2 3 4 5 6 7 8 9 10 11 12 13 14 8 9 10 11 12 13 14 8 9 ");
    // The last Start(1) of the loop has already begun day 24, whose gift nobody takes. That breaks
    // the row on the next day.
    EXPECT_EQ(Manager->DaysInARow(), 24);
    Start(1);
    EXPECT_EQ(Collect(), "1") << "Yesterday's was left";
}

// Their record says that they have taken three gifts this week.
TEST_F(DailyRewardsManagerTest, GoOnForThoseWhoseWeeksWereAllTheSame) {
    Start();
    for (int day = 1; day <= 10; day++) Collect(), Start(1);
    // The table grows from one week to two while the player stands at day 11. With seven days that
    // would be gift 4; now it is 11.
    for (int day = 8; day <= 14; day++) Db.Consecutive.push_back({day, {Money("SOFT", static_cast<float>(day))}});
    Start();
    EXPECT_EQ(Manager->DaysInARow(), 11);
    EXPECT_EQ(Collect(), "11");
    Start(1);
    EXPECT_EQ(Collect(), "12");
}

TEST_F(DailyRewardsManagerTest, BeginWithTheFirstAfterAGapOrALeftGift) {
    Start();
    Collect();
    Start(1);
    // The second day passes without its gift being taken. The row begins anew, but the day still
    // counts towards the milestones, so the third brings "1+3".
    Start(1);
    EXPECT_EQ(Collect(), "1+3") << "Yesterday's was left";
    Start(1);
    EXPECT_EQ(Collect(), "2");
    // Only days on which the player came count for the milestones. After 31 days away this is the
    // fifth, not the thirty-fifth.
    Start(31);
    EXPECT_EQ(Collect(), "1+5");
}

// The last milestone of all days is missed, and the next round has its own all the same.
TEST_F(DailyRewardsManagerTest, OfAllDaysComeInEachRound) {
    Start();
    std::string gifts;
    for (int day = 1; day <= 8; day++) {
        if (day != 5) gifts += Collect() + " ";
        Start(1);
    }
    // Day 5 is left out, and its milestone with it. Day 6 is the first of the next round, so day 8
    // brings the three gems again.
    EXPECT_EQ(gifts, "1 2 3+3 4 1 2 3+3 ");
}

TEST_F(DailyRewardsManagerTest, GoOnOverMidnightAndGiveWhatWasNotTaken) {
    Start();
    EXPECT_FALSE(Manager->Refresh());
    const float coins = User->Wallet->SOFT.Value();
    Now += TimeSpan::FromHours(12);
    // The game runs on over midnight without a new Start(). Refresh() itself pays the one coin of
    // the day before, so the row isn't broken and the second day follows. Asked again on the same
    // day, it does nothing.
    EXPECT_TRUE(Manager->Refresh());
    EXPECT_EQ(User->Wallet->SOFT.Value(), coins + 1);
    EXPECT_FALSE(Manager->Refresh());
    EXPECT_EQ(Collect(), "2");
}

TEST_F(DailyRewardsManagerTest, GiveNothingTwiceWhenTheClockIsPutForwardAndBack) {
    Start();
    std::string gifts = Collect();
    for (const int days : {1, -1, 1, -1, 1}) {
        Start(days);
        gifts += " " + Collect();
    }
    // Going forward the first time gives the second day's gift; the four moves after it give
    // nothing and leave four blanks.
    EXPECT_EQ(gifts, "1 2    ");
    Start(1);
    EXPECT_EQ(Collect(), "3+3");
}

// It is asked again and again whether a new day has come.
TEST_F(DailyRewardsManagerTest, DaysGoOnWhileTheClockIsBehind) {
    Start();
    Collect();
    Now -= TimeSpan::FromDays(3);
    for (int hour = 0; hour < 48; hour++) {
        Now += TimeSpan::FromHours(1);
        Manager->Refresh();
    }
    // Two midnights pass in these 48 hours, and 1 + 2 is 3, although the clock is still a day
    // behind the first login.
    EXPECT_EQ(Manager->DaysInARow(), 3);
}

TEST_F(DailyRewardsManagerTest, AreShipped) {
    // The real tables are read, out of the source tree.
    QUELVOAPI::Device::Resources = Source / "assets/data";
    const DailyRewardsDb db = DailyRewardsDb::Load();
    // Has to stop the test on failure, as the loop below reaches up to index 27.
    ASSERT_EQ(db.Consecutive.size(), 28u);
    for (int day = 1; day <= 28; day++) EXPECT_EQ(db.Consecutive[static_cast<std::size_t>(day - 1)].Day, day);
    EXPECT_EQ(db.Cumulative.size(), 4u);
    for (const auto* track : {&db.Consecutive, &db.Cumulative}) {
        for (const auto& day : *track) EXPECT_NO_THROW(RewardsSystem::Reward::Check(day.Rewards));
    }
}
