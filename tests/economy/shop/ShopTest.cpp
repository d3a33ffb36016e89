/*
 * Plays the shop through its screen and through ShopManager, and checks what the user owns and is
 * shown afterwards. The first two tests call Enter to open the screen, then tap objects found by
 * name or slot state and wait for the screen to follow. MoneyAddsUp does not open it: it calls the
 * manager directly in random order and keeps its own ledger beside the wallet. It starts that
 * ledger from what the user already has, so the check does not depend on the starting balance.
 */
#include "screens/SessionTest.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Shop/ShopManager.h"
#include "Core/Wallet/Wallet.h"
#include "economy/costs/RegisterTypes.h"
#include "economy/purchasing/RegisterTypes.h"
#include "economy/shop/RegisterTypes.h"
#include "economy/shop/ShopController.h"
#include "engine/values/Random.h"
#include "screens/catalogue/RegisterTypes.h"
#include "screens/hud/RegisterTypes.h"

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
    // Both currencies are added up, since the first case on offer may cost either. A part for 40
    // HARD lowers the sum by 40 just as one for 40 SOFT does.
    const float money = Has(CurrencyType::SOFT) + Has(CurrencyType::HARD);
    TapAndWait(Case(ShopSlotView::SlotState::Item));
    Save("shop-confirm");
    TapAndWait("Decline");
    EXPECT_EQ(Has(CurrencyType::SOFT) + Has(CurrencyType::HARD), money);

    TapAndWait(Case(ShopSlotView::SlotState::Item));
    GameObject* accept = Driver::Find("Accept");
    // No wait between the two taps, so the second comes before the pop-up has had its time to go.
    // One part and one payment must be the result.
    Tap(accept), Tap(accept);
    Wait(0.4);
    EXPECT_EQ(User->Inventory->ComputerItems.Count(), parts + 1);
    const float paid = money - Has(CurrencyType::SOFT) - Has(CurrencyType::HARD);
    const auto sold = std::ranges::find_if(User->ShopInfo->Slots, [](const auto& slot) { return slot->ItemInfo.IsBought; });
    EXPECT_EQ(paid, (*sold)->ItemInfo.Cost->Target());
    Save("shop-sold");

    TapAndWait(Case(ShopSlotView::SlotState::NeedBuy));
    Save("shop-open");
    TapAndWait("Accept");
    TapAndWait("Refresh");
    EXPECT_EQ(Shop().ManualRefreshesLeft(), 2);
    TapAndWait("Look");
    Save("shop-look");
    Press("Escape");
    Wait(0.3);
    Press("Escape");
    Wait(0.4);
    EXPECT_FALSE(Driver::Find("Shelves"));
    EXPECT_THAT(Errors, IsEmpty());
}

TEST_F(ShopTest, WhoHasTooLittleIsToldSoBeforeAnythingIsAsked) {
    User->Change([](auto& user) { user.Wallet->SOFT.SetValue(0), user.Wallet->HARD.SetValue(0); });
    Enter();
    for (auto* slot : World::SceneRoot()->GetComponentsInChildren<ShopSlotView>()) {
        if (slot->State() != ShopSlotView::SlotState::Item) continue;
        TapAndWait(slot->Object()->Find("Buy"));
        EXPECT_FALSE(Driver::Find("ShopConfirmPopUp"));
        const bool isHard = Shop().GetSlotInfo(slot->Id)->ItemInfo.Cost->CurrencyTransaction().CurrencyName == "HARD";
        EXPECT_EQ(Driver::Find("NotEnoughMoneyPanel") != nullptr, isHard);
        // The panel has to go before the next slot is tapped: left open, it would be found again
        // and fail the check above for a SOFT slot.
        if (isHard) TapAndWait("Decline");
    }
    TapAndWait("Paste1");
    EXPECT_FALSE(Driver::Find("ShopConfirmPopUp"));
}

// Whatever is pressed, and however often: what is spent has been bought, and nothing else.
TEST_F(ShopTest, MoneyAddsUp) {
    Random::Global() = Random(99);
    ShopManager& shop = Shop();
    // Index 0 is SOFT and 1 is HARD. The balance counts as earned at the start, so earned - spent
    // is what the wallet must hold: 100 at first, 30 received and 50 paid leave 130 - 50 = 80.
    double spent[2]{}, earned[2]{Has(CurrencyType::SOFT), Has(CurrencyType::HARD)};
    int parts = User->Inventory->ComputerItems.Count();
    // The comparison serves as the index: true is 1 and books under HARD, false is 0 and books
    // under SOFT.
    const auto pay = [&](const Core::CostSystem::Cost& cost) { spent[cost.GetSpriteInfo().second == "HARD"] += cost.Target(); };
    for (int i = 0; i < 5'000; i++) {
        // The upper bound is left out, as the index into items below needs too, so this gives 0 to
        // 5, and 5 goes to default.
        switch (Random::Global().Int(0, 6)) {
        case 0: {
            const auto slot = Random::Global().Pick(User->ShopInfo->Slots);
            const auto cost = slot->ItemInfo.Cost;
            // A double press.
            for (int press = 0; press < 2; press++) {
                if (shop.TryBuyItem(slot)) pay(*cost), parts++;
            }
            break;
        }
        case 1: {
            const auto& slot = Random::Global().Pick(Core::ShopSystem::ShopSlotsData::All());
            if (shop.TryBuySlot(slot.Id)) pay(*slot.Cost);
            break;
        }
        case 2: {
            // Asked for before the refresh, since afterwards the next refresh is another one and
            // may have another price.
            const auto cost = shop.GetNextManualRefreshCost();
            if (shop.TryRefreshItemsManual()) pay(*cost);
            break;
        }
        case 3:
            if (shop.TryBuyThermalPaste("TG-000"))
                pay(*ShopManager::GetThermalPasteCost(*(*Core::Databases::ComputerItemsDb::Instance)["TG-000"])), ++parts;
            break;
        case 4: {
            const int currency = Random::Global().Int(0, 2), amount = Random::Global().Int(0, 50);
            User->Wallet->Change({static_cast<CurrencyType>(currency), static_cast<float>(amount)});
            earned[currency] += amount;
            break;
        }
        default: {
            // Some are sold again.
            const auto& items = User->Inventory->ComputerItems;
            if (items.Count() == 0) break;
            const auto reference = items[Random::Global().Int(0, items.Count())];
            const int gold = Core::Managers::ComputerItemsManager::GetSaleGold(*(*Core::Databases::ComputerItemsDb::Instance)[*reference]);
            // The same reference is handed in twice, yet gold is booked once and one part is taken
            // off: an item can be sold only once.
            Core::UserService::Managers().ComputerItemsManager->SellItems({reference, reference});
            earned[0] += gold, --parts;
        }
        }
        ASSERT_EQ(Has(CurrencyType::SOFT), earned[0] - spent[0]) << i;
        ASSERT_EQ(Has(CurrencyType::HARD), earned[1] - spent[1]) << i;
        ASSERT_EQ(User->Inventory->ComputerItems.Count(), parts) << i;
        ASSERT_GE(std::min(Has(CurrencyType::SOFT), Has(CurrencyType::HARD)), 0);
    }
    // Without these two, a shop that refused every purchase would pass the loop.
    EXPECT_GT(spent[0], 0);
    EXPECT_GT(spent[1], 0);
}

}
