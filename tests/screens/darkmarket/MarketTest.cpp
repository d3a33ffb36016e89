/*
 * Drives the dark market, the storage and the upgrade panel by tapping objects, and checks the
 * wallet, the slots and the inventory behind them. The fixture registers the types of these
 * screens and loads the resources; a test then gives the player money, computers or materials,
 * opens a screen and looks up what to tap by name. Waits between the taps give windows time to
 * come and go before the next lookup. A name in escaped quotes looks for a text on the screen, a
 * bare one for an object.
 */
#include "screens/SessionTest.h"

#include "Core/Catalogue/ResourcesDatabase.h"
#include "Core/DarkMarket/DarkMarketManager.h"
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Wallet/Wallet.h"
#include "screens/building/RegisterTypes.h"
#include "screens/costs/RegisterTypes.h"
#include "screens/darkmarket/DarkMarket.h"
#include "screens/darkmarket/RegisterTypes.h"
#include "screens/hud/RegisterTypes.h"
#include "screens/inventory/RegisterTypes.h"
#include "screens/orders/RegisterTypes.h"
#include "screens/purchasing/RegisterTypes.h"
#include "screens/shop/RegisterTypes.h"
#include "screens/storage/RegisterTypes.h"

using testing::IsEmpty;

namespace Wirecat {

using Core::Databases::UpgradeResources::ResourcesDatabase;

namespace {

struct MarketTest : SessionTest {
    MarketTest() {
        RegisterPayingTypes();
        RegisterPurchasingTypes();
        RegisterHudTypes();
        RegisterShopTypes();
        RegisterDarkMarketTypes();
        RegisterOrdersTypes();
        RegisterStorageTypes();
        RegisterInventoryTypes();
        RegisterBuildingTypes();
        ResourcesDatabase::Instance = ResourcesDatabase::Load(Home / "assets/data/UpgradeResources.json");
    }
    // The database hangs on a static pointer, so it is taken away here and each test loads its
    // own.
    ~MarketTest() override { ResourcesDatabase::Instance = nullptr; }

    static auto& Market() { return *Core::UserService::Managers().DarkMarketManager; }
    // The computer gets only the given case and one graphics card, both as references made from
    // the catalogue. It goes to the player's computers as well as to the caller, who can therefore
    // still change it.
    static std::shared_ptr<Core::ComputerSystem::Computer> AddComputer(const std::string& id, const char* pcCase) {
        const auto computer = std::make_shared<Core::ComputerSystem::Computer>();
        computer->ID = id;
        computer->Source = "building";
        for (const char* part : {pcCase, "GP-11"})
            computer->Items.Add((*Core::Databases::ComputerItemsDb::Instance)[part]->CreateReference("test"));
        Core::UserService::Managers().ComputerManager->AddPC(computer);
        return computer;
    }
    // The chooser of computers belongs to this scene.
    static void EnterWorkshop() {
        World::BeginScene("MainNew");
        GameObject* windows = GameObject::Create("Windows");
        windows->Transform.SetAnchors({0, 0}, {1, 1});
        windows->AddComponent<PrefabsController>();
    }
    // Puts up a computer with this case, so long ago.
    void PutUp(const char* place, const char* pcCase, double hoursAgo) {
        const auto computer = AddComputer(std::string("PC-") + place, pcCase);
        const auto slot = Market().GetSlot(place);
        ASSERT_TRUE(Market().SetComputerForSale(slot, computer));
        User->Change([&](auto&) { slot->ItemInfo.SetStartTime(Clock::UtcNow() - TimeSpan::FromHours(hoursAgo)); });
    }
    void TapAndWait(GameObject* object) {
        Tap(object);
        Wait(0.5);
    }
    void TapAndWait(const char* name) { TapAndWait(Driver::Find(name)); }
    static GameObject* Place(int number) { return Driver::Find("Tap" + std::to_string(number)); }
};

}

TEST_F(MarketTest, ABuyerPaysWhatHeOffers) {
    // This is the hard currency, for buying a stall. The sale further down pays into SOFT, which
    // this test never sets.
    User->Change([](auto& user) { user.Wallet->HARD.SetValue(30); });
    PutUp("market_1", "CS-03", 7);
    // One hour is too short for a buyer and the seven hours of market_1 are enough, so the two
    // places show both states.
    PutUp("market_2", "CS-05", 1);
    DarkMarket::Open();
    Wait(0.6);
    Save("market");
    TapAndWait(Place(2));
    Save("market-waiting");
    EXPECT_FALSE(Driver::Find("Sell"));
    // The window stays open while its sale becomes six hours old, so the key has to appear without
    // the place being tapped again.
    User->Change([](auto&) { Market().GetSlot("market_2")->ItemInfo.SetStartTime(Clock::UtcNow() - TimeSpan::FromHours(6)); });
    Wait(1);
    EXPECT_TRUE(Driver::Find("Sell")) << "somebody has come while they looked";
    Press("Escape");
    Wait(0.4);
    TapAndWait(Place(1));
    Save("market-offer");
    // Read the offer before selling, because the sale empties the slot.
    const auto offer = static_cast<float>(Market().GetSlot("market_1")->ItemInfo.OfferPrice());
    GameObject* sell = Driver::Find("Sell");
    // The second tap comes with no wait in between and must not be paid for: the wallet grows by
    // one offer, not two.
    Tap(sell), Tap(sell);
    Wait(0.5);
    EXPECT_EQ(User->Wallet->SOFT.Value(), 30 + offer);
    EXPECT_FALSE(Market().GetSlot("market_1")->ItemInfo.Computer());
    TapAndWait(Place(3));
    TapAndWait("Accept");
    // Place 3 was no stall of the player's yet, so tapping it offers the place itself. It takes 20
    // of the 30.
    EXPECT_EQ(User->Wallet->HARD.Value(), 10);
    EXPECT_TRUE(Market().GetSlot("market_3")->IsBought);
    Save("market-open");
    TapAndWait("Close");
    EXPECT_FALSE(Driver::Find("Stage"));
    EXPECT_THAT(Errors, IsEmpty());
}

TEST_F(MarketTest, WhoPutsUpAComputerHearsFirstWhatItWillBring) {
    EnterWorkshop();
    const auto computer = AddComputer("PC-1", "CS-03");
    // Its system was removed.
    computer->SoftwareInfo.SetPurchasedOS("OS-000");
    // A system is bought first so that there is one to remove. The price shown must still agree
    // with GetUsualPrice for a computer in that state.
    computer->SoftwareInfo.RemoveOS();
    DarkMarket::Open();
    Wait(0.6);
    TapAndWait(Place(1));
    Wait(0.7);
    // The first button in the chooser belongs to the only computer added here.
    TapAndWait(Driver::Find("Computers")->GetComponentInChildren<Button>()->Object());
    Save("market-put-up");
    EXPECT_FALSE(Market().GetSlot("market_1")->ItemInfo.Computer());
    // The screen is searched for the exact text, so the number has to be formatted as the window
    // does it, here with N0. The price is computed from the computer itself and not from the slot,
    // which is still empty.
    const std::string price = Format("\"{0:N0}\"", Market().GetUsualPrice(*computer));
    EXPECT_TRUE(Driver::Find(price));
    // Declining must leave the slot empty, and the computer must be there to be chosen again in
    // the second round.
    TapAndWait("Keep");
    EXPECT_FALSE(Market().GetSlot("market_1")->ItemInfo.Computer());
    TapAndWait(Place(1));
    Wait(0.7);
    TapAndWait(Driver::Find("Computers")->GetComponentInChildren<Button>()->Object());
    TapAndWait("PutUp");
    // This compares pointers: the slot has to hold this very computer, not one like it.
    EXPECT_EQ(Market().GetSlot("market_1")->ItemInfo.Computer(), computer);
    // What is written above a stall answers like the stall.
    TapAndWait("Left");
    EXPECT_TRUE(Driver::Find("Back"));
    EXPECT_THAT(Errors, IsEmpty());
}

TEST_F(MarketTest, NobodyWantsAComputerWithoutAGraphicsCard) {
    EnterWorkshop();
    const auto computer = AddComputer("PC-1", "CS-03");
    // Only the case remains. The player does own a computer, so the window has to name the missing
    // card instead of saying that there is nothing yet.
    computer->Items.Remove(computer->GetItemReference(Core::Databases::ItemCategory::GPU)->ID);
    DarkMarket::Open();
    Wait(0.6);
    TapAndWait(Place(1));
    Save("market-no-card");
    EXPECT_TRUE(Driver::Find("NoCard"));
    EXPECT_FALSE(Driver::Find("NothingYet"));
}

TEST_F(MarketTest, MaterialsAreThrownAwayOnlyWhenThePlayerMeansIt) {
    User->Change([](auto& user) {
        // The result of TryAdd is not looked at here; the count of 12 after "Decline" shows that
        // all of them found room.
        for (int i = 0; i < 12; i++)
            user.Inventory->UpgradeResources.TryAdd(ResourcesDatabase::Instance->MapResources.front().CreateReference());
    });
    Layout::Create("MainNew/Storage", PrefabsController::Instance->Object());
    Wait(0.4);
    Save("storage");
    TapAndWait("Dump");
    // Two taps choose two pieces. Neither the unanswered question nor the declined one clears that
    // choice, so the last "Accept" leaves 12 - 2 = 10.
    TapAndWait("More");
    TapAndWait("More");
    Save("storage-dump");
    TapAndWait("Delete");
    Save("storage-question");
    // The question goes away by itself within these four seconds, and that counts as a refusal.
    Wait(4);
    EXPECT_FALSE(Driver::Find("Accept")) << "no answer is one too";
    TapAndWait("Delete");
    TapAndWait("Decline");
    EXPECT_EQ(User->Inventory->UpgradeResources.Count(), 12);
    TapAndWait("Delete");
    TapAndWait("Accept");
    EXPECT_EQ(User->Inventory->UpgradeResources.Count(), 10);
}

TEST_F(MarketTest, WhatAStallIsBuiltOfCanBeBoughtThere) {
    User->Change([](auto& user) { user.Wallet->HARD.SetValue(100); });
    DarkMarket::Open();
    Wait(0.6);
    // The player has no materials, so the first visit to this place offers the missing ones for
    // sale, and only the second offers to build.
    TapAndWait(Place(5));
    Save("market-missing");
    GameObject* accept = Driver::Find("Accept");
    // Two taps in a row must buy only once: 11 pieces for 77, which leaves 23 of the 100.
    Tap(accept), Tap(accept);
    Wait(0.5);
    EXPECT_EQ(User->Inventory->UpgradeResources.Count(), 11);
    EXPECT_EQ(User->Wallet->HARD.Value(), 23);
    TapAndWait(Place(5));
    Save("market-stall");
    TapAndWait("Accept");
    EXPECT_TRUE(Market().GetSlot("market_5")->IsBought);
    // Building uses up exactly the 11 pieces bought before.
    EXPECT_EQ(User->Inventory->UpgradeResources.Count(), 0);
    EXPECT_THAT(Errors, IsEmpty());
}

TEST_F(MarketTest, TheNextLevelOfTheDrawersIsBuiltForItsPrice) {
    User->Change([](auto& user) { user.Wallet->HARD.SetValue(80); });
    Layout::Create("MainNew/UpgradePanel", PrefabsController::Instance->Object());
    Wait(0.4);
    Save("storage-levels");
    TapAndWait("Build");
    Save("storage-question");
    // "Build" only asks. The 80 stay untouched until "Accept", which takes 75 of them.
    EXPECT_EQ(User->Wallet->HARD.Value(), 80);
    TapAndWait("Accept");
    EXPECT_EQ(User->Inventory->ComputerItems.Level(), 1);
    EXPECT_EQ(User->Inventory->ComputerItems.Capacity(), 850);
    EXPECT_EQ(User->Wallet->HARD.Value(), 5);
    Save("storage-levels-poor");
    // The key is still there, but with 5 left it can't be pressed.
    EXPECT_FALSE(Driver::Find("Build")->GetComponent<Button>()->IsInteractable());
    Press("Escape");
    Wait(0.4);
    EXPECT_FALSE(Driver::Find("Build"));
}

}
