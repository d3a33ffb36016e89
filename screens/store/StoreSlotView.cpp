/*
 * Shows one thing for sale and keeps its slot in step with what can still be had. The base class
 * finds its element by ID, binds the price in Sell and redraws in OnSlotLogicUpdate after a
 * purchase or when the timer ends. The loot box slot overrides Sell and IsFree, which the base
 * start-up already calls, and adds a key that opens boxes the player owns.
 */
#include "screens/store/StoreSlotView.h"

#include "Core/Inventory/Inventory.h"
#include "Core/LootBoxes/LootBoxesManager.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/widgets/TimeSpanConverters.h"
#include "screens/costs/PriceQuestion.h"
#include "screens/lootboxes/LootBoxInfoPanel.h"
#include "screens/lootboxes/LootBoxSale.h"
#include "screens/lootboxes/LootBoxes2.h"
#include "screens/store/IAPStoreController.h"

namespace Wirecat {

using Core::Purchasing::PurchaseElementsDb;
using Core::UserSystem::CurrencyType;
using Core::UserSystem::User;

namespace {

// A payment may end after the store was closed, and then there is no blocker to set.
void SetBlockerActive(bool active) {
    if (IAPStoreController::Instance) IAPStoreController::Instance->SetActiveBlocker(active);
}

}

void StoreSlotView::OnStart() {
    _purchaseElement = (*PurchaseElementsDb::Instance)[_elementId];
    // An unknown ID hides the slot and leaves the element null, which the later steps here and in
    // LootboxSlotView check for.
    if (!_purchaseElement) return Object()->SetActive(false);
    _icon->SetSprite(_purchaseElement->Icon);
    _icon->UseNativeSize();
    if (_count) _count->SetText(_purchaseElement->Rewards.front()->GetQuantity());
    // Sell adds its success handler ahead of the one below, so that the purchase is counted before
    // the redraw reads the count. Keep this order.
    Sell();
    _costBtn->OnPurchaseStart.Add(this, [] { SetBlockerActive(true); });
    _costBtn->OnPurchaseFailed.Add(this, [] { SetBlockerActive(false); });
    _costBtn->OnPurchaseSuccess.Add(this, [this] {
        SetBlockerActive(false);
        OnSlotLogicUpdate();
    });
    OnSlotLogicUpdate();
}

void StoreSlotView::Sell() {
    _costBtn->What = PriceQuestion::TextOf(*_purchaseElement->Rewards.front());
    // The key stays as it is, and a second press would buy the same once more.
    _costBtn->AsksAlways = true;
    _costBtn->SetCost(_purchaseElement->Cost, "iap", {_purchaseElement->Name, "iap"});
    _costBtn->OnPurchaseSuccess.Add(this, [this] {
        User::Instance->Change([this](auto& user) {
            // Counted before the early return, so that limits also hold for what is paid in the
            // store.
            _purchaseElement->IncrementLogic(user);
            // What the store was paid for it gives out itself.
            if (_purchaseElement->IsPaidInStore()) return;
            Core::RewardsSystem::Reward::Apply(_purchaseElement->Rewards, user, {.Source = "slot", .Earned = false});
        });
    });
}

void StoreSlotView::OnSlotLogicUpdate() {
    if (!_purchaseElement) return;
    User& user = *User::Instance;
    const bool isAvailable = _purchaseElement->IsAvailable(user);
    const auto total = _purchaseElement->TotalAvailable(user);
    // One of three things shows: the price when it can be bought, the wait when it can't, and
    // neither when the player has it free.
    _costBtn->Object()->SetActive(isAvailable && !IsFree());
    // There is nothing to count where only one can be had at a time.
    _usage->SetActive(isAvailable && total > 1);
    if (total) _additionalData->SetText(Format("{0:N0}/{1:N0}", *_purchaseElement->UsedCount(user), *total));
    _wait->SetActive(!isAvailable && !IsFree());
    if (const auto next = _purchaseElement->TimeToNext(user)) {
        // This method runs at each redraw, so the handlers of the last start are dropped first and
        // can't pile up.
        _timer->OnTimerEnd.Clear();
        _timer->StartTimer(&TimeSpanConverters::TotalTime, TimeSpan::FromSeconds(1), next, [this] { OnSlotLogicUpdate(); });
    }
}

void LootboxSlotView::OnStart() {
    StoreSlotView::OnStart();
    if (!PurchaseElement()) return;
    _infoBtn->OnClick.Add(this, [this] { LootBoxInfoPanel::Open(_lootBoxType); });
    _freeOpenBtn->OnClick.Add(this, &LootboxSlotView::SpawnLootBoxPanel);
    User::Instance->Inventory->LootBoxes.CollectionChanged.Add(this, &LootboxSlotView::RefreshUI);
    User::Instance->Wallet->Get(NameOf(CurrencyType::SparkKey)).OnValueChanged.Add(this, [this] {
        // It may be the price that is being paid.
        SkipFrames([this] { LootBoxSale::ShowPrice(Price(), _lootBoxType); });
    });
    RefreshUI();
}

bool LootboxSlotView::IsFree() const { return Core::UserService::Managers().LootBoxesManager->CountFreeLootBoxes(_lootBoxType) > 0; }

// Replaces the base version entirely, so the handler that counts and gives rewards there isn't
// added for loot boxes.
void LootboxSlotView::Sell() {
    LootBoxSale::Bind(Price(), _lootBoxType, this, [this] { SpawnLootBoxPanel(); });
}

void LootboxSlotView::RefreshUI() {
    const int count = Core::UserService::Managers().LootBoxesManager->CountFreeLootBoxes(_lootBoxType);
    _freeOpenBtn->Object()->SetActive(count > 0);
    // With one box the open key says enough; the number appears from two on.
    _have->SetActive(count > 1);
    _youHave->SetText(QuelvoLocalization::Translate("CHEST/you_have", {Readable(count)}));
    // The count decides IsFree, so the price and the wait have to be set again after it changes.
    OnSlotLogicUpdate();
}

void LootboxSlotView::SpawnLootBoxPanel() {
    // Asked for at the moment of the press; when no box is left nothing opens.
    const auto box = Core::UserService::Managers().LootBoxesManager->GetFreeLootBox(_lootBoxType);
    if (box) LootBoxes2::Open(box, PurchaseElement());
}

}
