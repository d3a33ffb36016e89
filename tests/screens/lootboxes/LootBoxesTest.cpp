/*
 * Opens loot boxes through their window and compares the player's boxes, parts and gems before and
 * after. Boxes are given directly or bought there. The parts land in the inventory as soon as a
 * box is opened, and the show that follows only reveals them. Where there is too little room, the
 * box stays for later and isn't paid for again.
 */
#include "screens/SessionTest.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Rewards/RegisterTypes.h"
#include "Core/Wallet/Wallet.h"
#include "engine/values/Random.h"
#include "screens/ads/RegisterTypes.h"
#include "screens/catalogue/RegisterTypes.h"
#include "screens/costs/RegisterTypes.h"
#include "screens/hud/RegisterTypes.h"
#include "screens/lootboxes/LootBoxInfoPanel.h"
#include "screens/lootboxes/LootBoxes2.h"
#include "screens/lootboxes/RegisterTypes.h"
#include "screens/reputation/RegisterTypes.h"

using testing::IsEmpty;

namespace Wirecat {

using Core::UserSystem::LootBoxInfo;
using Core::UserSystem::LootBoxType;

namespace {

struct LootBoxScreenTest : SessionTest {
    LootBoxScreenTest() {
        Core::RewardsSystem::RegisterTypes();
        RegisterPayingTypes();
        RegisterHudTypes();
        RegisterReputationTypes();
        RegisterCatalogueTypes();
        RegisterAdsTypes();
        RegisterLootBoxTypes();
        // A fixed seed for the global generator, set anew for each test, keeps what is drawn from
        // it the same from run to run.
        Random::Global() = Random(5);
    }
    void Give(LootBoxInfo box) {
        User->Change([&](auto& user) { user.Inventory->LootBoxes.Add(std::make_shared<LootBoxInfo>(std::move(box))); });
    }
    int CountParts() const { return User->Inventory->ComputerItems.Count(); }
    void TapAndWait(const char* name, double seconds = 0.4) {
        Tap(Driver::Find(name));
        Wait(seconds);
    }
};

}

TEST_F(LootBoxScreenTest, ABoxIsOpenedWithAHeldBreath) {
    using QUELVOAPI::Data::Identifier;
    Give({LootBoxType::Epic,
          true,
          {Identifier("CP-01"), Identifier("RM-01"), Identifier("GP-09"), Identifier("GP-11"), Identifier("CS-03")}});
    // Listing no parts, this box still brings five when it is opened, as the count of parts + 10
    // shows.
    Give({LootBoxType::Epic, false, {}});
    const int parts = CountParts();
    LootBoxInfoPanel::Open(LootBoxType::Epic);
    Wait(0.5);
    Save("loot-info");
    TapAndWait("Open", 0.15);
    EXPECT_EQ(CountParts(), parts + 5) << "they belong to the player from the first moment";
    Save("loot-falls");
    Wait(1);
    Save("loot-closed");
    TapAndWait("Next", 0.2);
    Save("loot-opens");
    Wait(0.5);
    Save("loot-low");
    Wait(1.5);
    // Remembered while the key is still there, to check at the end that BuyMore doesn't lie under
    // the same finger.
    const Vec2 next = Driver::Find("Next")->Transform.RootRect().Center();
    TapAndWait("Next", 0.7);
    Save("loot-outline");
    Wait(1);
    Save("loot-open");
    Press("Return");
    Wait(2.2);
    Save("loot-last");
    Wait(2);
    Save("loot-summary");
    TapAndWait("More", 1);
    EXPECT_EQ(CountParts(), parts + 10);
    TapAndWait("Skip", 0.6);
    Save("loot-skipped");
    // Both boxes are used up, so there is no key for another.
    EXPECT_FALSE(Driver::Find("More"));
    EXPECT_FALSE(Driver::Find("BuyMore")->Transform.RootRect().Contains(next)) << "whoever goes on pressing buys nothing";
    Press("Escape");
    Wait(0.4);
    EXPECT_FALSE(Driver::Find("Summary"));
    EXPECT_THAT(Errors, IsEmpty());
}

TEST_F(LootBoxScreenTest, WhoLetsOneOpenByItselfPressesNothingInTheNext) {
    using QUELVOAPI::Data::Identifier;
    for (int i = 0; i < 2; ++i) Give({LootBoxType::Epic, true, {Identifier("CP-01"), Identifier("GP-09")}});
    LootBoxInfoPanel::Open(LootBoxType::Epic);
    Wait(0.5);
    // Its nose does what the key does.
    TapAndWait("Chest", 1.2);
    TapAndWait("Next", 3);
    // Auto is pressed in the first box only. The second has to run to its end on its own, up to
    // Enough.
    TapAndWait("Auto", 10);
    TapAndWait("More", 15);
    EXPECT_TRUE(Driver::Find("Enough"));
}

TEST_F(LootBoxScreenTest, ABoxWithoutRoomForItsPartsStays) {
    Give({LootBoxType::Basic, false, {}});
    // A capacity equal to the count leaves no free place at all, so the box can't be opened and
    // remains.
    User->Inventory->ComputerItems.SetCapacity(CountParts());
    LootBoxInfoPanel::Open(LootBoxType::Basic);
    Wait(0.5);
    TapAndWait("Open");
    EXPECT_EQ(User->Inventory->LootBoxes.Count(), 1);
    EXPECT_FALSE(Driver::Find("Opening"));
    TapAndWait("Close");
}

TEST_F(LootBoxScreenTest, ABoughtBoxIsPaidOnceAndOpened) {
    User->Change([](auto& user) { user.Wallet->HARD.SetValue(100); });
    const int parts = CountParts();
    // Quests count these.
    std::vector<LootBoxType> bought;
    auto& told = Core::Managers::LootBoxesManager::LootBoxBought;
    // The event is static and outlives the test, while the listener writes to a local list. It has
    // to be removed before that list is gone.
    const int listening = told.Add([&](LootBoxType type) { bought.push_back(type); });
    LootBoxInfoPanel::Open(LootBoxType::Rare);
    Wait(0.5);
    Save("loot-buy");
    EXPECT_FALSE(Driver::Find("Hint"));
    TapAndWait("Chest");
    EXPECT_FALSE(Driver::Find("Accept")) << "A nose asks for no money";
    TapAndWait("Buy");
    TapAndWait("Accept");
    told.Remove(listening);
    EXPECT_EQ(bought, std::vector{LootBoxType::Rare});
    // A rare box costs 45: 100 - 45 = 55. It leaves five parts and no box behind, as it is opened
    // right after it is bought.
    EXPECT_EQ(User->Wallet->HARD.Value(), 55);
    EXPECT_EQ(CountParts(), parts + 5);
    EXPECT_EQ(User->Inventory->LootBoxes.Count(), 0);
    TapAndWait("Skip");
    TapAndWait("Close");
    LootBoxInfoPanel::Open(LootBoxType::Epic);
    Wait(0.5);
    const std::vector<Button*> all = Driver::Find("Lines")->GetComponentsInChildren<Button>();
    Tap(all.back()->Object());
    Wait(0.5);
    Save("loot-all");
}

TEST_F(LootBoxScreenTest, ABoxThatWasBoughtWithoutRoomForItsPartsIsOpenedLater) {
    User->Change([](auto& user) { user.Wallet->HARD.SetValue(100); });
    Give({LootBoxType::Rare, false, {}});
    LootBoxInfoPanel::Open(LootBoxType::Rare);
    Wait(0.5);
    TapAndWait("Open");
    TapAndWait("Skip", 0.6);
    // Two free places are too few for five parts, so the box that is bought now can't be opened
    // yet.
    User->Inventory->ComputerItems.SetCapacity(CountParts() + 2);
    TapAndWait("BuyMore");
    TapAndWait("Accept");
    EXPECT_EQ(User->Wallet->HARD.Value(), 55);
    EXPECT_FALSE(Driver::Find("BuyMore")) << "there is one now";
    // More finds no room and leaves the box. With 800 places it opens, and the 55 gems show that
    // nothing is paid twice.
    TapAndWait("More");
    EXPECT_EQ(User->Inventory->LootBoxes.Count(), 1);
    User->Inventory->ComputerItems.SetCapacity(800);
    TapAndWait("More");
    EXPECT_EQ(User->Inventory->LootBoxes.Count(), 0);
    EXPECT_EQ(User->Wallet->HARD.Value(), 55);
}

}
