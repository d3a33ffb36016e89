/*
 * Pins down how a player's record is written, read and reset. NewPlayer is the complete text of a
 * fresh User, and RichPlayer gives a full record from a file; both are compared as whole texts, so
 * the names, the order of members and the form of values all count. TextOf evens out the random
 * parts before the comparison with NewPlayer, while the rich record must come back exactly as it
 * was. The other tests read short records or reset a changed User, to show which values stay when
 * a save or a reset says nothing of them.
 */
#include "Core/User/User.h"
#include "Core/Mail/MailBox.h"
#include "Core/Purchasing/PurchaseData.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/RichPlayer.h"
#include "Core/Wallet/Wallet.h"

#include <gmock/gmock.h>
#include <regex>

using namespace Wirecat;
using namespace Wirecat::Core::UserSystem;

namespace {

// A new player at the start of 1970.
const std::string NewPlayer =
    R"({"ID":"","PackageID":"","level":{"exp":0,"level":1,"canGoDown":false},)"
    R"("serviceData":{"country":"","platform":"","device":"","version":"","firstVersion":"","isCheater":false,"ipData":{},"connections":{}},)"
    R"("statistics":{"created":"1970-01-01T00:00:00Z","registration":"0001-01-01T00:00:00","lastSessionDate":"0001-01-01T00:00:00",)"
    R"("firstSessionDate":"0001-01-01T00:00:00","playTime":0,"sessions":0,"tutorialSessionCompleted":-1,)"
    R"("commercials":{"adRevenue":0,"purchases":[],"offers":[]},"retention":{"RetentionDay":1,"MaxDaysRetention":1},)"
    R"("OneTimeProperties":{"properties":[]},"DailyProperties":{"properties":[],"day":-1},)"
    R"("WeeklyProperties":{"properties":[],"week":-1},"MonthlyProperties":{"properties":[],"month":-1},)"
    R"("calendar":{"latest":"0001-01-01T00:00:00","ahead":"00:00:00",)"
    R"("day":"0001-01-01T00:00:00","daysAhead":"00:00:00"}},)"
    R"("wallet":{"SOFT":{"_encodedValue":"MzAuMA=="},"HARD":{"_encodedValue":"MTAuMA=="},"OTHER":{}},)"
    R"("information":{"nickname":"Player_0","login":"","email":"","birthday":null,"gender":0,"profilePicture":{"picture":"0:0:0"}},)"
    R"("inventory":{"computers":[],"computerItems":{"items":{"items":[)"
    R"({"ID":"TG-000-#","source":"shop","additionalData":{},"parent":"","slot":-1},)"
    R"({"ID":"TG-000-#","source":"shop","additionalData":{},"parent":"","slot":-1},)"
    R"({"ID":"TG-000-#","source":"shop","additionalData":{},"parent":"","slot":-1},)"
    R"({"ID":"TG-000-#","source":"shop","additionalData":{},"parent":"","slot":-1},)"
    R"({"ID":"TG-000-#","source":"shop","additionalData":{},"parent":"","slot":-1}],"capacity":null},"level":0},)"
    R"("usedComputerItems":{"items":{"items":[],"capacity":100},"level":0},"benchmarkedItems":[],)"
    R"("upgradeResources":{"items":[],"capacity":30},"lootBoxes":[],"lockedItems":[],"computerBoxes":[]},)"
    R"("ordersData":{"orders":[],"completedOrders":[],"declinedGrades":[],"stars":0},)"
    R"("ordersData2":{"orders":[],"recentlyDoneOrders":[],"slots":[]},)"
    R"("questsData":{"chapterId":"","questId":"","progress":{},"activeQuests":[],"questProgress":{},"completedQuests":{},)"
    R"("skippedChapterGroups":[]},"lockedSystems":{"lockedSystems":[]},)"
    R"("salesMarket":{"level":0,"sales":{"items":[],"capacity":1}},"roomsInfo5":{"rooms":{}},"tutorialData":{"stages":[]},)"
    R"("dailyRewards":{"lastLogin":"0001-01-01T00:00:00","consecutiveCollected":[],"cumulativeCollected":[],)"
    R"("consecutiveLogin":{"RetentionDay":1,"MaxDaysRetention":1},"cumulativeLogin":1},)"
    R"("dailyActivities":{"commonTasks":{"current":"0001-01-01T00:00:00","tasks":[],"collectedRewards":[],"progress":{}},)"
    R"("weeklyCommonTasks":{"current":"0001-01-01T00:00:00","tasks":[],"collectedRewards":[],"progress":{}},)"
    R"("blocksTasks":{"current":"0001-01-01T00:00:00","tasks":[],"collectedRewards":[],"progress":{}},)"
    R"("snakeTasks":{"current":"0001-01-01T00:00:00","tasks":[],"collectedRewards":[],"progress":{}},)"
    R"("bricksTasks":{"current":"0001-01-01T00:00:00","tasks":[],"collectedRewards":[],"progress":{}}},)"
    R"("techPass":{"id":"","collectedElements":[],"level":{"exp":0,"level":0,"canGoDown":false},"advancedBought":false},)"
    R"("mapActivities":{"places":[],"news":[]},"mailboxData":{"r":[],"c":[]},"encryptedStory":{"floppies":{}},)"
    R"("miningData":{"stats":{"collects":0},"places":[],"roomLevel":1},)"
    R"("energyData":{"value":50,"enrgySpent":"0001-01-01T00:00:00"},"unlockedSystemsData":{"unlockedMechanics":[]},)"
    R"("computerItemsData":{"foundItemsData":{"items":[]}},)"
    R"("flowGameData":{"sD":{"dS":{}},"bD":{"b":{"AdditionalTime":3,"AdditionalMoves":3,"PathHint":3}},)"
    R"("activities":{"hintPuzzles":{"count":0}},"leaderboardStreakDataContainer":{"lSD":[]},"lastPrizes":[],"LeaderboardStreakDatas":[]},)"
    R"("shopInfo":{"slts":[],"autoRefresh":"0001-01-01T00:00:00","maunalRefreshReset":"0001-01-01T00:00:00","mRL":0,"tA":null},)"
    R"("npcTasks":{"collectedRewards":[],"progress":{}},"darkMarketInfo":{"slts":[]},"offersData":{"activeOffers":[],"data":{}},"iapData":{"logicData":{}},"nonConsumables":{},"version":4})";

// Each copy of a part has 32 digits of its own; here they read as "#".
std::string TextOf(const User& user) { return std::regex_replace(ToJson(user), std::regex("-[0-9a-f]{32}"), "-#"); }

// A new player's record holds the time of its creation, so the clock must stand at 0 before a User
// is made. Otherwise "created" wouldn't be the start of 1970 that NewPlayer has.
struct UserTest : testing::Test {
    UserTest() { Clock::Reset(0); }
};

}

// The five starting items get new digits in each User, so only the text with "#" in their place
// can be compared. A new member of User, or another starting value, changes this text and needs a
// change in NewPlayer too.
TEST_F(UserTest, OfANewPlayerIsSavedInItsFixedForm) { EXPECT_EQ(TextOf(User()), NewPlayer); }

TEST_F(UserTest, OfARichPlayerIsReadAndSavedInItsFixedForm) {
    // This call must come before FromJson: besides giving the text it registers the classes that
    // the record names behind its pointers.
    const std::string text = RichPlayer();
    User user;
    ASSERT_TRUE(FromJson(text, user, ThrowJsonError));
    // The file ends with a line break that ToJson doesn't write. Since the whole text must match,
    // a member that is read but not written, or written in another form, fails here.
    EXPECT_EQ(ToJson(user, JsonLayout::Indented, ThrowJsonError) + "\n", text);
}

TEST_F(UserTest, KeepsANewPlayersValuesWhereTheSaveSaysNothing) {
    User user;
    // Statistics has one member here and the wallet is missing altogether. Reading fills the
    // objects that User has made instead of putting empty ones in their place, so sessions becomes
    // 3 while the -1 beside it and the 30 SOFT stay.
    ASSERT_TRUE(FromJson(R"({"ID":"A","PackageID":"v2_flow_game","version":7,"statistics":{"sessions":3}})", user));
    EXPECT_EQ(user.Version, 7);
    EXPECT_EQ(user.Statistics->Sessions, 3);
    EXPECT_EQ(user.Statistics->TutorialSessionCompleted, -1);
    EXPECT_EQ(user.Wallet->SOFT, 30);
}

TEST_F(UserTest, KnowsOldSavesAndThoseOfLaterVersions) {
    User old, later;
    FromJson(R"({"ID":"A"})", old);
    FromJson(R"({"ID":"A","version":8})", later);
    // The version is an exception to the rule that missing members keep a new player's value:
    // without one it reads as 0, not as the 4 of a new User. So a save from before versions can be
    // told from a new player.
    EXPECT_EQ(old.Version, 0);
    EXPECT_FALSE(old.IsFromLaterVersion());
    // 8 lies above the newest version, 7, while a missing version counts as old and never as
    // later.
    EXPECT_TRUE(later.IsFromLaterVersion());
}

TEST_F(UserTest, IsANewPlayersAgainAfterAReset) {
    User user;
    user.ID = "A";
    user.Version = 7;
    user.Wallet->SOFT.SetValue(1000);
    user.MailBox->AddReadMail("m");
    user.NonConsumablePurchases->RemoveAds = true;
    // Reset puts the wallet and the mailbox back to their beginnings, but it keeps the version and
    // the removal of ads, and leaves the level at 0 where a new player has 1.
    user.Reset("");
    EXPECT_EQ(user.LevelData->Level(), 0);
    EXPECT_TRUE(user.NonConsumablePurchases->RemoveAds);
    EXPECT_EQ(user.Version, 7);
    // Evens out the known differences, level and version, so that the whole text can be compared.
    // RemoveAds is still true here, yet the text expected has an empty "nonConsumables": the flag
    // isn't written into the save.
    user.LevelData->Reset(1);
    user.Version = 4;
    EXPECT_EQ(TextOf(user), NewPlayer);
}
