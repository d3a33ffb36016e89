/*
 * Shows how many gems are missing and offers the smallest pack that covers them. Open creates the
 * window and Init fills it once, choosing between the view with a pack and the empty one. The
 * purchase itself runs through the cost button, and the window closes whether it succeeds or
 * fails.
 */
#include "screens/purchasing/NotEnoughMoneyPanel.h"

#include "Core/Rewards/RewardKinds.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

using namespace Core::Purchasing;

namespace {

// Adds up the HARD currency among the rewards. Other kinds fail the cast and count for nothing, so
// a pack without gems gives 0.
float CountGems(const PurchaseElement& element) {
    float gems = 0;
    for (const auto& reward : element.Rewards) {
        const auto* money = dynamic_cast<const Core::RewardsSystem::CurrencyReward*>(reward.get());
        if (money && money->CurrencyTransaction.CurrencyName == "HARD") gems += money->CurrencyTransaction.Amount;
    }
    return gems;
}

// Null when none is large enough. Looks only at packs that are paid in the store, because the store also gives out what was bought.
const PurchaseElement* FindSmallestPack(double gems) {
    const PurchaseElement* smallest = nullptr;
    for (const PurchaseElement& element : PurchaseElementsDb::Instance->Elements()) {
        const float amount = CountGems(element);
        // For 70 missing gems and paid packs of 60, 120 and 300, this picks 120. Of two equal
        // packs the first stays.
        if (amount > 0 && amount >= gems && element.IsPaidInStore() && (!smallest || amount < CountGems(*smallest))) smallest = &element;
    }
    return smallest;
}

}

void NotEnoughMoneyPanel::Open(double shortfall) {
    PrefabsService::OpenUI<NotEnoughMoneyPanel>("NotEnoughMoneyPanel", PrefabType::Global)->Init(shortfall);
}

void NotEnoughMoneyPanel::Init(double value) {
    // Rounded up, so a shortfall of 12.3 asks for 13 and the pack surely covers it.
    const double required = std::ceil(value);
    _titleText->SetText(QuelvoLocalization::Translate("POPUP/gems_short", {Format("{0:N0}", required)}));
    gotItBtn->OnClick.Add(this, &NotEnoughMoneyPanel::Close);
    const PurchaseElement* pack = FindSmallestPack(required);
    _pack->SetActive(pack != nullptr);
    _empty->SetActive(pack == nullptr);
    _costButton->Object()->SetActive(pack != nullptr);
    // The cost button is hidden by now, so it needs neither a price nor handlers.
    if (!pack) return _noteText->SetText(QuelvoLocalization::Translate("POPUP/no_bowl"));
    const float gems = CountGems(*pack);
    valueText->SetText(Format("{0:N0}", gems));
    _noteText->SetText(QuelvoLocalization::Translate("POPUP/smallest_bowl", {Format("{0:N0}", gems - required)}));
    _picture->SetSprite(pack->Icon);
    _costButton->SetCost(pack->Cost, "iap", {pack->Name, "iap"});
    _costButton->OnPurchaseSuccess.Add(this, &NotEnoughMoneyPanel::Close);
    _costButton->OnPurchaseFailed.Add(this, &NotEnoughMoneyPanel::Close);
}

void NotEnoughMoneyPanel::Close() {
    // Destroyed only when the closing animation has ended.
    EndAnim([this] { DestroyMySelf(); });
}

}
