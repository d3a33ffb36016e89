/*
 * Declares the panel that offers one mining place for sale, which the caller opens, fills with
 * Init and listens to through OnBuy.
 */
#pragma once

#include "Core/Mining/MiningManager.h"
#include "engine/ui/Button.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/catalogue/CurrencyTransactionView.h"

namespace Wirecat {

// Whether the player wants to pay for the next mining place.
class BuyMiningSlotPanel : public CBehaviour {
public:
    // Raised only after a successful purchase, and before the panel starts to close.
    Event<> OnBuy;

    // Call it once the panel is open: it sets both the price shown and the place that the buy key
    // pays for.
    void Init(Core::MiningSystem::MiningManager::Place place);

    AnimationClips Clips() const override { return {"ShowWithRectMask", "HideWithRectMask"}; }

    static void Members(auto& type) {
        type.Field("_closeBtn", &BuyMiningSlotPanel::_closeBtn)
            .Field("_buyBtn", &BuyMiningSlotPanel::_buyBtn)
            .Field("_price", &BuyMiningSlotPanel::_price);
    }

protected:
    void OnStart() override;

private:
    void Buy();
    void Close();

    Ref<Button> _closeBtn, _buyBtn;
    Ref<CurrencyTransactionView> _price;
    Core::MiningSystem::MiningManager::Place _place;
};

}
