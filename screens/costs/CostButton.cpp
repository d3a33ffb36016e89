/*
 * Takes a payment from the press of a button to its result. SetCost must come first; Click then
 * disables the button and chooses by the kind of cost between a film, the store and the player's
 * own wallet. Each of these ways ends in Finish, which enables the button again and tells the
 * outcome. With the store that happens later, through the listeners that ListenToStore added.
 */
#include "screens/costs/CostButton.h"

#include "Core/Costs/CostKinds.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/ExceptionPanel.h"
#include "screens/ads/AdsService.h"
#include "screens/costs/CostElement.h"
#include "screens/costs/PriceQuestion.h"
#include "screens/purchasing/IAPService.h"
#include "screens/shop/ShopPayment.h"

namespace Wirecat {

using namespace Core::CostSystem;
using Core::UserSystem::User;

void CostButton::OnCreate() {
    _btn = GetComponent<Button>();
    _btn->OnClick.Add(this, &CostButton::Click);
}

void CostButton::SetCost(Price cost, std::string source, PaymentInfo paymentInfo) {
    _cost = std::move(cost);
    _source = std::move(source);
    _paymentInfo = std::move(paymentInfo);
    DisplayCost();
    ListenToStore();
}

void CostButton::ListenToStore() {
    if (!IAPService::Instance) return;
    DetailedStoreListener& store = IAPService::Instance->StoreController();
    // SetCost may be called again and again; without the removal each call would leave another
    // pair of listeners, and one purchase would be reported several times.
    store.OnPurchaseComplete.RemoveAll(this);
    store.OnPurchaseFailed.RemoveAll(this);
    if (!dynamic_cast<const RealPayment*>(_cost.get())) return;
    store.OnPurchaseComplete.Add(this, [this](const StoreProduct& product) {
        if (IsPaidInStore(product.Id)) Finish(true);
    });
    store.OnPurchaseFailed.Add(this, [this](const StoreProduct& product, const PurchaseFailure&) {
        if (IsPaidInStore(product.Id)) Finish(false);
    });
}

bool CostButton::IsPaidInStore(const std::string& productId) const {
    const auto* payment = dynamic_cast<const RealPayment*>(_cost.get());
    return payment && payment->ProductId() == productId;
}

void CostButton::DisplayCost() const {
    if (auto* element = Object()->GetComponentInChildren<CostElement>(true)) element->SetCost(*_cost);
}

void CostButton::Click() {
    if (!_cost) return;
    SetInteractable(false);
    OnPurchaseStart();
    if (const auto* ads = dynamic_cast<const AdsCost*>(_cost.get()))
        WatchAd(ads->Id());
    else if (const auto* payment = dynamic_cast<const RealPayment*>(_cost.get()))
        PayInStore(payment->ProductId());
    else
        Pay();
}

void CostButton::WatchAd(const std::string& counter) {
    RewardedManager* ads = AdsService::Instance ? AdsService::Instance->Rewarded() : nullptr;
    if (!ads || !ads->CanShow()) {
        Finish(false);
        return ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("ADS/none"));
    }
    ads->ShowAd([self = Ref<CostButton>(this), counter](bool earnedReward) {
        // A film that was watched counts, even if this button is gone by now.
        if (earnedReward) User::Instance->Change([&](auto& user) { user.Wallet->Add({counter, 1}, true, "", "", false); });
        if (!self) return;
        // Films are counted one by one: at a price of three, starting from none, the first two end
        // in Finish(false) with the counter kept, and the third withdraws.
        if (self->_cost->CanWithdraw(*User::Instance))
            self->Withdraw(*self->_cost);
        else
            self->Finish(false);
    });
}

void CostButton::PayInStore(const std::string& productId) {
    if (IAPService::Instance && IAPService::Instance->StoreController().GetProduct(productId)) {
        // This only begins the purchase. The button stays disabled until a store event with this
        // product's id calls Finish.
        _cost->Withdraw(*User::Instance, _source, _paymentInfo);
        return;
    }
    Finish(false);
    ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("POPUP/store_closed"));
}

void CostButton::Pay() {
    // Checked before the question, so that nobody confirms a price they can't pay. Withdraw can
    // still fail afterwards, as the balance may change while the question is open.
    if (!_cost->CanWithdraw(*User::Instance)) {
        Finish(false);
        ShopPayment::CanPayOrHelp(*_cost, this);
        return;
    }
    // It ends with the key: nobody pays when there is nobody left who gives what was bought. And it takes what it named, even if the key
    // has got another price meanwhile.
    if (auto* question =
            PriceQuestion::AskOrPay(this, *_cost, What, [this, cost = _cost] { Withdraw(*cost); }, {.IsAlwaysAsked = AsksAlways}))
        question->OnDecline.Add(this, [this] { Finish(false); });
}

void CostButton::Withdraw(const Cost& cost) {
    bool isPaid = false;
    User::Instance->Change([&](auto& user) {
        isPaid = cost.Withdraw(user, _source, _paymentInfo);
        if (isPaid) Finish(true);
    });
    // Success was told inside the change already; failure waits until the change is over. So one
    // Finish is reached either way.
    if (!isPaid) Finish(false);
}

void CostButton::Finish(bool isPaid) {
    // Before the events, so that a handler may disable the key for good.
    SetInteractable(true);
    if (isPaid)
        OnPurchaseSuccess();
    else
        OnPurchaseFailed();
}

}
