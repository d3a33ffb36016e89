/*
 * Buys, refreshes and browses in the shop and compares the wallet, the inventory and the refreshes
 * left with what was tapped. The constructor registers the types that the shop's windows are made
 * of, which has to happen before Enter opens it. Case picks a slot by its state, since the tests
 * do not rely on which goods are on offer. Money is given through User->Change and read back
 * through Has.
 */
#include "screens/SessionTest.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Shop/ShopManager.h"
#include "Core/Wallet/Wallet.h"
#include "screens/catalogue/RegisterTypes.h"
#include "screens/costs/RegisterTypes.h"
#include "screens/hud/RegisterTypes.h"
#include "screens/purchasing/RegisterTypes.h"
#include "screens/shop/RegisterTypes.h"
#include "screens/shop/ShopCatalogue.h"
#include "screens/shop/ShopController.h"

using testing::IsEmpty;

namespace Wirecat {

using Core::ShopSystem::ShopManager;
using Core::UserSystem::CurrencyType;

namespace {

struct ShopTest : SessionTest {
    ShopTest() {
        RegisterPayingTypes();
        RegisterPurchasingTypes();
        RegisterHudTypes();
        RegisterCatalogueTypes();
        RegisterShopTypes();
    }

    static ShopManager& Shop() { return *Core::UserService::Managers().ShopManager; }
    void Enter() {
        ShopController::Open();
        Wait(0.5);
    }
    void Give(CurrencyType currency, float amount) {
        // Adds to what the player has and does not replace it; a negative amount would take away.
        User->Change([&](auto& user) { user.Wallet->Change({currency, amount}); });
    }
    float Has(CurrencyType currency) const { return (*User->Wallet)[currency].Value(); }
    void TapAndWait(GameObject* object) {
        Tap(object);
        Wait(0.4);
    }
    void TapAndWait(const char* name) { TapAndWait(Driver::Find(name)); }
    // The first case in that state.
    static GameObject* Case(ShopSlotView::SlotState state) {
        for (auto* slot : World::SceneRoot()->GetComponentsInChildren<ShopSlotView>()) {
            // The result is the Buy key inside the slot, or null when no slot is in that state.
            if (slot->State() == state) return slot->Object()->Find("Buy");
        }
        return nullptr;
    }
};

}

TEST_F(ShopTest, APartIsAskedForAndThenBoughtOnce) {
    Give(CurrencyType::SOFT, 100000), Give(CurrencyType::HARD, 1000);
    Enter();
    Save("shop");
    const int parts = User->Inventory->ComputerItems.Count();
    // The first case may be priced in either currency, so both are added up and the price shows as
    // a drop in the sum.
    const float money = Has(CurrencyType::SOFT) + Has(CurrencyType::HARD);
    TapAndWait(Case(ShopSlotView::SlotState::Item));
    Save("shop-confirm");
    TapAndWait("Decline");
    EXPECT_EQ(Has(CurrencyType::SOFT) + Has(CurrencyType::HARD), money);

    TapAndWait(Case(ShopSlotView::SlotState::Item));
    GameObject* accept = Driver::Find("Accept");
    // The second tap comes before the window has had time to close, and still one part is bought
    // and paid for.
    Tap(accept), Tap(accept);
    Wait(0.4);
    EXPECT_EQ(User->Inventory->ComputerItems.Count(), parts + 1);
    const float paid = money - Has(CurrencyType::SOFT) - Has(CurrencyType::HARD);
    // No other slot has been bought in this test, so the first one marked as bought is the one
    // just paid for.
    const auto sold = std::ranges::find_if(User->ShopInfo->Slots, [](const auto& slot) { return slot->ItemInfo.IsBought; });
    EXPECT_EQ(paid, (*sold)->ItemInfo.Cost->Target());
    Save("shop-sold");

    // A slot in this state has to be opened for a price before it sells anything.
    TapAndWait(Case(ShopSlotView::SlotState::NeedBuy));
    Save("shop-open");
    TapAndWait("Accept");
    const GameObject* refresh = Driver::Find("Refresh");
    // The first tap refreshes without asking and the second just raises the question. Two
    // refreshes are left until Accept is tapped, then one.
    Tap(refresh), Tap(refresh);
    Wait(0.4);
    EXPECT_EQ(Shop().ManualRefreshesLeft(), 2) << "nobody means to pay gems with a second press";
    Save("shop-refresh");
    TapAndWait("Accept");
    EXPECT_EQ(Shop().ManualRefreshesLeft(), 1);
    TapAndWait("Look");
    Save("shop-look");
    Press("Escape");
    Wait(0.3);
    Press("Escape");
    Wait(0.4);
    EXPECT_FALSE(Driver::Find("Shelves"));
    EXPECT_THAT(Errors, IsEmpty());
}

TEST_F(ShopTest, AQuestionAboutNewGoodsTakesNothingButWhatItNamed) {
    Give(CurrencyType::SOFT, 1000), Give(CurrencyType::HARD, 100);
    Enter();
    // The first refresh goes through at once and the second leaves its question open, so the
    // wallet is read while the player is still deciding.
    TapAndWait("Refresh");
    TapAndWait("Refresh");
    const float coins = Has(CurrencyType::SOFT), gems = Has(CurrencyType::HARD);
    // Midnight.
    User->ShopInfo->ManualWindowResetAt = User->ShopInfo->NextAutoRefreshAt = DateTime();
    // Both times now lie in the past, so the question belongs to a cycle that is over. Accepting
    // it must cost nothing, and the new cycle has its full number of refreshes.
    TapAndWait("Accept");
    EXPECT_EQ(std::pair(Has(CurrencyType::SOFT), Has(CurrencyType::HARD)), std::pair(coins, gems));
    EXPECT_EQ(Shop().ManualRefreshesLeft(), ShopManager::ManualRefreshLimitPerCycle);
}

TEST_F(ShopTest, WhoHasTooLittleIsToldSoBeforeAnythingIsAsked) {
    User->Change([](auto& user) { user.Wallet->SOFT.SetValue(0), user.Wallet->HARD.SetValue(0); });
    Enter();
    for (auto* slot : World::SceneRoot()->GetComponentsInChildren<ShopSlotView>()) {
        // Slots that are sold or not yet opened are passed over.
        if (slot->State() != ShopSlotView::SlotState::Item) continue;
        TapAndWait(slot->Object()->Find("Buy"));
        EXPECT_FALSE(Driver::Find("ShopConfirmPopUp"));
        const bool isHard = Shop().GetSlotInfo(slot->Id)->ItemInfo.Cost->CurrencyTransaction().CurrencyName == "HARD";
        // Too few gems bring up a panel of their own; too few coins do not.
        EXPECT_EQ(Driver::Find("NotEnoughMoneyPanel") != nullptr, isHard);
        // The panel has to be gone before the next slot can be tapped.
        if (isHard) TapAndWait("Decline");
    }
    TapAndWait("Paste1");
    EXPECT_FALSE(Driver::Find("ShopConfirmPopUp"));
}

TEST_F(ShopTest, TheCatalogueTellsWhatThereIsAndWhenItComes) {
    Enter();
    TapAndWait("Catalogue");
    TapAndWait("GPUTab");
    Save("shop-catalogue");
    // Asks the scene anew at each call, because the order of the tiles changes with the sorting.
    const auto tiles = [] { return Driver::Find("Cells")->GetComponentsInChildren<ShopHWButton>(); };
    // The item is kept and not its tile, so that it can be compared after the tiles are sorted
    // again.
    const auto cheapest = tiles().front()->ItemKeeper->Item;
    EXPECT_TRUE(tiles().front()->ItemKeeper->IsUnlocked());
    EXPECT_FALSE(tiles().back()->ItemKeeper->IsUnlocked());
    // The list begins with the cheapest part, so sorting by price turns it round, and sorting by
    // points puts that part first again.
    TapAndWait("ByPrice");
    EXPECT_GT(tiles().front()->ItemKeeper->Item->Price, cheapest->Price) << "the other way round";
    TapAndWait("ByPoints");
    EXPECT_EQ(tiles().front()->ItemKeeper->Item, cheapest);
    TapAndWait(tiles().front()->Object());
    EXPECT_TRUE(Driver::Find("ItemSpecification"));
    // One press each for the specification, the catalogue and the shop.
    for (int i = 0; i < 3; i++) Press("Escape"), Wait(0.4);
    EXPECT_FALSE(Driver::Find("Shelves"));
    EXPECT_THAT(Errors, IsEmpty());
}

}
