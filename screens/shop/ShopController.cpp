/*
 * Runs the parts shop window, which keeps its slots, refresh price, refresh count and countdown in
 * step with ShopManager. OnCreate builds the slot views, and OnStart fills them and listens to the
 * manager's events. New goods or reset refreshes lead to RefreshAll, while a purchase needs just
 * RefreshAllViews. RefreshManually tests the payment, asks first when the price is in HARD
 * currency, and then has the manager change the goods.
 */
#include "screens/shop/ShopController.h"

#include "Core/Locks/Locks.h"
#include "Core/Session/UserService.h"
#include "Core/Shop/ShopManager.h"
#include "engine/scene/Layout.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/telemetry/ThreadedLogger.h"
#include "foundation/ui/PrefabsService.h"
#include "foundation/widgets/TimeSpanConverters.h"
#include "screens/locks/LockedMechanicPopUp.h"
#include "screens/shop/ShopCatalogue.h"
#include "screens/shop/ShopConfirmPopUp.h"
#include "screens/shop/ShopPayment.h"

namespace Wirecat {

using Core::ShopSystem::ShopManager;
using Core::ShopSystem::ShopSlotsData;
using Core::UserSystem::CurrencyType;

namespace {

ShopManager& Shop() { return *Core::UserService::Managers().ShopManager; }

}

// Returns null while the shop is locked. The player then sees the pop-up about the lock, and
// onClose is dropped without being called.
ShopController* ShopController::Open(std::function<void()> onClose) {
    if (!Core::UserSystem::User::Instance->UnlockedMechanicsData->IsUnlocked("Shop")) {
        LockedMechanicPopUp::Open("Shop");
        return nullptr;
    }
    if (!_instance) _instance = PrefabsService::OpenUI<ShopController>("Shop", PrefabType::Global);
    // Functions add up here: two calls that each bring one, made while the window is open, have
    // both called when it closes.
    if (onClose) _instance->_onClose.Add(std::move(onClose));
    return _instance.Get();
}

void ShopController::OnCreate() {
    // Set here and not in Open, because keys in layouts open the window without calling Open.
    _instance = this;
    for (const auto& slot : ShopSlotsData::All()) {
        _partsSlots.push_back(Layout::Create("parts/ShopSlot", _shelves.Get())->GetComponent<ShopSlotView>());
        // The Id is given before OnStart asks the views to draw themselves for the first time.
        _partsSlots.back()->Id = slot.Id;
    }
}

void ShopController::OnStart() {
    StartAnim();
    _closeBtn->OnClick.Add(this, [this] {
        // The next call of Open makes a new window while this one is leaving.
        _instance = nullptr;
        // Called as the window begins to leave, not when its animation is over. As _instance is
        // already empty, a callback may open the shop again.
        _onClose();
        EndAnim([this] { DestroyMySelf(); });
    });
    _refreshBtn->OnClick.Add(this, &ShopController::RefreshManually);
    _catalogueBtn->OnClick.Add(this, &ShopCatalogue::Open);
    // The first fill is done by hand, since the events below report later changes only.
    RefreshAll();

    ShopManager& shop = Shop();
    shop.OnManualRefreshesReset.Add(this, &ShopController::RefreshAll);
    shop.OnItemsRefreshed.Add(this, &ShopController::RefreshAll);
    shop.OnBuySlot.Add(this, &ShopController::RefreshAllViews);
    // Items and resources are answered alike, with a line from the dialog. A bought slot renews
    // the views without one.
    for (Event<>* bought : {&shop.OnBuyItem, &shop.OnBuyResources}) {
        bought->Add(this, [this] {
            _shopDialog->ShowRandomBuyDialog();
            RefreshAllViews();
        });
    }
    ThreadedLogger::ActionViaTryCatch([] { EventLogsAdapter::LogEvent(ItemsShopTag::Open); });
}

void ShopController::RefreshAll() {
    RefreshAllViews();
    UpdateRefreshBtnUI();
    SetupOrRestartTimer();
}

void ShopController::RefreshAllViews() {
    for (const auto& slot : _partsSlots) slot->RefreshView();
    for (const auto& slot : _resourcesSlots) slot->RefreshView();
    // What can be bought stands first.
    std::vector<Ref<ShopSlotView>> order = _partsSlots;
    // A copy is sorted, so _partsSlots keeps the order of ShopSlotsData. Lower states come first,
    // and slots of equal state keep their order: if A and C have a higher state than B and D, the
    // shelf reads B, D, A, C.
    std::ranges::stable_sort(order, {}, [](const auto& slot) { return slot->State(); });
    for (std::size_t i = 0; i < order.size(); ++i) order[i]->Object()->SetIndex(i);
    _pasteCount->SetText(QuelvoLocalization::Translate("SHOP/thermal_paste",
                                                       {Readable(Shop().CountThermalPaste()), Readable(ShopManager::ThermalPasteLimit)}));
}

void ShopController::UpdateRefreshBtnUI() {
    _refreshCost->SetCost(*Shop().GetNextManualRefreshCost());
    // The clamp keeps the text between 0 and the limit. A value of -1 becomes 0, and the key is
    // then hidden.
    const int left = std::clamp(Shop().ManualRefreshesLeft(), 0, ShopManager::ManualRefreshLimitPerCycle);
    _refreshCountValue->SetText(Format("{0:N0}/{1:N0}", left, ShopManager::ManualRefreshLimitPerCycle));
    _refreshBtn->Object()->SetActive(left > 0);
}

void ShopController::SetupOrRestartTimer() {
    // The time left is asked of ShopManager at each call, so a call after new goods starts the
    // countdown to the next refresh.
    _timerUIController->StartTimer(&TimeSpanConverters::TotalTime, TimeSpan::FromSeconds(1), Shop().GetTimeLeftToAutoRefresh(), {}, true);
}

void ShopController::RefreshManually() {
    const auto cost = Shop().GetNextManualRefreshCost();
    if (!ShopPayment::CanPayOrHelp(*cost, this)) return;
    // The price is copied now and compared when this runs, which may be much later if a question
    // is open. Agreed at 20 and now 10, it ends without a refresh.
    const auto refresh = [this, price = cost->Target()] {
        // At midnight other goods come by themselves, and the prices begin anew. Whoever was still thinking then has nothing to pay for.
        if (Shop().GetNextManualRefreshCost()->Target() != price || !Shop().TryRefreshItemsManual()) return;
        RefreshAllViews();
        UpdateRefreshBtnUI();
    };
    // Any other currency is spent at once, without a question.
    if (cost->CurrencyTransaction().CurrencyName != NameOf(CurrencyType::HARD)) return refresh();
    // The first time costs coins, so a second press would take gems that nobody meant to pay.
    ShopConfirmPopUp::Ask({.Question = QuelvoLocalization::Translate("SHOP/refresh_header"),
                           .Name = QuelvoLocalization::Translate("SHOP/refresh_description"),
                           .Picture = "shop-case-sold"},
                          cost, this, refresh);
}

}
