/*
 * Checks what the player gets and pays for on the city map, on a wallet that starts with 75 SOFT
 * and no HARD. A first visit and a bought paper add one HARD each; doing the same again changes
 * nothing.
 */
#include "Core/City/MapActivitiesManager.h"
#include "Core/PlayerTest.h"
#include "Core/Quests/QuestsData.h"
#include "Core/Wallet/Wallet.h"

using namespace Wirecat::Core;
using namespace Wirecat::Core::City;

struct MapActivitiesTest : PlayerTest {
    MapActivitiesManager City{Session};

    MapActivitiesTest() { User->Wallet->SOFT.SetValue(75), User->Wallet->HARD.SetValue(0); }
};

TEST_F(MapActivitiesTest, PayForTheFirstVisitOnly) {
    EXPECT_TRUE(City.CheckAndBuyVisitedPlaces("School"));
    EXPECT_FALSE(City.CheckAndBuyVisitedPlaces("School"));
    EXPECT_TRUE(City.CheckVisitedPlaces("School"));
    EXPECT_EQ(User->Wallet->HARD.Value(), 1);
}

TEST_F(MapActivitiesTest, SellAPaperOnce) {
    EXPECT_TRUE(City.TryBuyNews("News_Banner_5"));
    EXPECT_FALSE(City.TryBuyNews("News_Banner_5"));
    // A paper already bought is refused silently. The next one is refused with a toast, because
    // the first took all 75.
    EXPECT_TRUE(Toasts.empty());
    EXPECT_FALSE(City.TryBuyNews("News_Banner_6"));
    EXPECT_EQ(Toasts.size(), 1u);
    EXPECT_EQ(User->Wallet->SOFT.Value(), 0);
    EXPECT_EQ(User->Wallet->HARD.Value(), 1);
    EXPECT_FALSE(City.ChecKAlreadyBoughtNews("News_Banner_6"));
}

TEST_F(MapActivitiesTest, PrintWhatTheTaleHasComeTo) {
    EXPECT_EQ(City.EditionOf(18), 1);
    User->QuestsData->SilentlyCompleteQuest("office", "office.key");
    EXPECT_EQ(City.EditionOf(18), 2);
    // The key brings forward edition 18 only; 17 stays at its first.
    EXPECT_EQ(City.EditionOf(17), 1);
    User->QuestsData->SilentlyCompleteQuest("ninth", "ninth.candles");
    EXPECT_EQ(City.EditionOf(18), 3);
}
