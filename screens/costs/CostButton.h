#pragma once

#include "Core/Costs/Cost.h"
#include "engine/ui/Button.h"
#include "foundation/telemetry/PaymentInfo.h"

namespace Wirecat {

// The one key through which the player pays, whatever the price is: money of the game, films that have to be watched, or the
// store's money. It only takes the price; whoever owns the key gives what was bought:
//
//     _buy->SetCost(slot.Cost, "shop", {slot.Id, "slot"});
//     _buy->OnPurchaseSuccess.Add(this, &Shop::OpenSlot);
//
// In a layout it is <CostKey name="Buy" localized="GLOBAL_UI/buy"/>, or a <Key component="CostButton"> with a <CostChip/> in it.
class CostButton : public Component {
public:
    using Price = std::shared_ptr<const Core::CostSystem::Cost>;

    // A press begins a payment, which ends in one of the other two. While it lasts the key doesn't work.
    Event<> OnPurchaseStart;
    // It is paid. Of all but the store's money this is told within the change that takes it, so that what a handler gives the
    // player is saved together with the price.
    Event<> OnPurchaseSuccess;
    // Nothing was taken: the player declined, has too little or has more films to watch, or the store refused.
    Event<> OnPurchaseFailed;
    // What is bought, as a translated text: whoever is asked for gems reads it.
    std::string What;
    // Whether it asks for coins and keys as well. For one that stands where something was free a moment ago, or that looks after the
    // payment as it did before.
    bool AsksAlways = false;

    // `source` and `paymentInfo` tell the reports what is bought. Another price may follow at any time.
    void SetCost(Price cost, std::string source, PaymentInfo paymentInfo = {});
    void DisplayCost() const;
    // Does what a press of the player would do.
    void ManualClick() { _btn->Press(); }

    bool IsInteractable() const { return _btn->IsInteractable(); }
    void SetInteractable(bool interactable) { _btn->SetInteractable(interactable); }

    static void Members(auto&) {}

protected:
    void OnCreate() override;

private:
    void Click();
    void WatchAd(const std::string& counter);
    // Asks first where the price is in gems.
    void Pay();
    // The store takes its time, and tells everybody who waits for the product how it ended.
    void PayInStore(const std::string& productId);
    void ListenToStore();
    bool IsPaidInStore(const std::string& productId) const;
    void Withdraw(const Core::CostSystem::Cost& cost);
    void Finish(bool isPaid);

    Ref<Button> _btn;
    Price _cost;
    std::string _source;
    PaymentInfo _paymentInfo;
};

}
