/*
 * Shows the merged rewards of both rows and sells first class for the season's price. Open hands
 * out the one shared panel, so a caller can subscribe to OnPurchaseSuccessful on it. Buy checks
 * the purse, lets PriceQuestion ask, and only after a successful purchase swaps the keys and
 * raises the event, which makes the season's window refresh its stops.
 */
#include "screens/season/UpgradePassPanel.h"

#include "Core/Season/TechPassService.h"
#include "engine/scene/Layout.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/costs/PriceQuestion.h"
#include "screens/season/RewardSample.h"

namespace Wirecat::TechPass {

using Core::RewardsSystem::Reward;
using Core::UserSystem::User;

UpgradePassPanel* UpgradePassPanel::Open() {
    if (!_instance) _instance = PrefabsService::OpenUI<UpgradePassPanel>("UpgradePassPanel", PrefabType::Local);
    return _instance.Get();
}

void UpgradePassPanel::OnStart() {
    StartAnim();
    // The panel is destroyed only once its closing animation has ended.
    const auto leave = [this] { EndAnim([this] { DestroyMySelf(); }); };
    _closeBtn->OnClick.Add(this, leave);
    // What it shows is no longer for sale then.
    TechPassService::Instance->OnSeasonChanged.Add(this, leave);
    _advanced->OnClick.Add(this, &UpgradePassPanel::Buy);
    _advancedBuyed->OnClick.Add(this, leave);
    ShowKeys();

    const auto season = TechPassService::CurrenTechPass();
    Reward::List free, advanced;
    // Steps may lack a reward on either side, so null pointers can get into these lists and on to
    // Reward::Merge.
    for (const PassStep& step : season->Steps) {
        free.push_back(step.Free.Reward);
        advanced.push_back(step.Advanced.Reward);
    }
    ShowRewards(free, "parts/SeasonSample", _freeContent.Get());
    ShowRewards(advanced, "parts/SeasonPrize", _advancedContent.Get());
    _note->SetText(QuelvoLocalization::Translate("TECH_PASS/on_top", {Readable(season->Steps.size())}));
    // The panel needs a current season that has a price. The season's window keeps to this by
    // offering the upgrade only when PremiumPrice is set.
    _price->SetCost(*season->PremiumPrice);
    EventLogsAdapter::LogEvent(TechPassTag::UpgradeOpened);
}

void UpgradePassPanel::ShowRewards(const Reward::List& rewards, const char* part, GameObject* parent) const {
    // Merging comes first, so there is one sample for each merged reward and not one for each
    // step.
    for (const auto& reward : Reward::Merge(rewards)) Layout::Create(part, parent)->GetComponent<RewardSample>()->Set(reward);
}

void UpgradePassPanel::ShowKeys() {
    const bool isBought = TechPassService::Manager()->IsAdvancedPassActive();
    _advanced->Object()->SetActive(!isBought);
    _advancedBuyed->Object()->SetActive(isBought);
}

void UpgradePassPanel::Buy() {
    const auto price = TechPassService::CurrenTechPass()->PremiumPrice;
    // Too little money is reported before any question is asked, in words that depend on the
    // currency of the price.
    if (!price->CanWithdraw(*User::Instance)) {
        const bool isInGems = price->GetSpriteInfo().second == "HARD";
        return ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate(isInGems ? "ORDERS_MENU/not_enough_gems" : "POPUP/popup_nomoney"));
    }
    PriceQuestion::AskOrPay(this, *price, QuelvoLocalization::Translate("TECH_PASS/first_class"), [this] {
        // The purchase can still fail at this point. The keys then stay as they are, and no
        // listener is told of a success.
        if (!TechPassService::Manager()->TryBuyAdvanced()) return;
        AudioService::PlaySound("legreward");
        ShowKeys();
        OnPurchaseSuccessful();
    });
}

}
