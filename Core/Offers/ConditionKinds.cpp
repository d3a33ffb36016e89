/*
 * Ties each kind of condition to its source in the game. On subscribing, most compare the present
 * value and attach a handler for later changes; others wait in a routine or for an event only.
 * Handlers belong to Attached(), so they end with the subscription. The purchase condition also
 * carries a surplus over to later conditions through the numbers that its offer shares.
 */
#include "Core/Offers/ConditionKinds.h"

#include "Core/FlowGame/EnergyData.h"
#include "Core/FlowGame/FlowGameManager.h"
#include "Core/Mining/MiningData.h"
#include "Core/Purchasing/ProductsDb.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "engine/objects/World.h"
#include "foundation/telemetry/AnalyticsRemoteConfigService.h"

namespace Wirecat::Core::Offers::Conditions {

using FlowGame::FlowGameManager;

void CurrencyCondition::OnSubscribe() {
    const auto& balance = (*Progress().User().Wallet)[_currency.CurrencyName];
    // Copied into the handler, which outlives this call.
    const auto compare = [this](float value) { SetCompleted(_op.Evaluate(value, _currency.Amount)); };
    balance.OnValueChanged.Add(Attached(), [compare](float, float now) { compare(now); });
    compare(balance.Value());
}

Routine DelayCondition::Wait(int seconds) {
    co_await Seconds(seconds);
    SetCompleted(true);
}

void EnergyCondition::OnSubscribe() {
    // The present energy isn't compared, so a condition stays as it was until the energy changes.
    Progress().User().EnergyData->OnEnergyChanged.Add(Attached(), [this](int, int now) { Compare(now); });
}

void MiningCollectsCondition::OnSubscribe() {
    auto& statistics = Progress().User().MiningData->Stats;
    statistics.OnMiningCollectChanged.Add(Attached(), [this](int total) { Compare(total); });
    Compare(statistics.MiningCollects());
}

// Read once with no handler, so a later change counts only after subscribing again.
void SessionsCondition::OnSubscribe() { Compare(Progress().User().Statistics->Sessions); }

bool FlowGameEndCondition::BonusUseInfo::IsUsed(const std::map<FlowGame::BonusType, int>& usedBonuses) const {
    const auto used = usedBonuses.find(BonusType);
    // A bonus without an entry fails even where the comparison would accept zero.
    return used != usedBonuses.end() && Op.Evaluate(used->second, UsedCount);
}

void FlowGameEndCondition::OnSubscribe() {
    FlowGameManager::OnGameEnded.Add(Attached(), [this](bool isWin, const FlowGameManager::UsedBonuses& used) {
        // Judged anew after each game, so another result can take the state back.
        SetCompleted(isWin == _isWin && std::ranges::all_of(_usedBonuses, [&](const auto& rule) { return rule.IsUsed(used); }));
    });
}

void SceneCondition::OnSubscribe() {
    SceneService::OnSceneEnter.Add(Attached(), [this](Scene scene) { SetCompleted(NameOf(scene) == _scene); });
    SetCompleted(World::SceneName() == _scene);
}

Routine TutorialFinishCondition::Wait() {
    const auto& statistics = *Progress().User().Statistics;
    // Doesn't wait at all when the tutorial is already behind the player.
    if (!statistics.IsTutorialFinished()) co_await Until([&statistics] { return statistics.IsTutorialFinished(); });
    SetCompleted(true);
}

}

namespace Wirecat::Core::Offers::Conditions::InAppPurchases {

namespace {

// Under this key lies what was bought beyond the targets so far.
constexpr const char* Bank = "PurchasedGems";

}

void CurrencyPurchaseCondition::OnSubscribe() {
    Progress().OnProductPurchased.Add(Attached(), [this](const auto& product) { OnProductPurchased(product); });
    // With the setting off, the surplus stays where it is and only new purchases are looked at.
    if (!AnalyticsRemoteConfigService::GetRCBool(RemoteConfig::RemoteConfigKeys::DailyTopUpCumulative)) return;
    // No more than is still missing: with 300 put by and 200 missing, it takes 200 and leaves 100.
    const double taken = std::min(Progress().Get(Bank), Target() - CurrentValue());
    if (taken > 0) {
        Progress().User().Change([&](auto&) {
            Progress().Set(Bank, Progress().Get(Bank) - taken);
            SetProgress(CurrentValue() + taken);
        });
    }
    Test();
}

void CurrencyPurchaseCondition::OnProductPurchased(const Purchasing::QuelvoProduct& product) {
    double bought = 0;
    for (const auto& reward : product.Rewards) {
        const auto* money = dynamic_cast<const RewardsSystem::CurrencyReward*>(reward.get());
        if (money && money->CurrencyTransaction.CurrencyName == _currency.CurrencyName) bought += money->CurrencyTransaction.Amount;
    }
    // Products without this currency change neither the progress nor the surplus.
    if (bought <= 0) return;
    Progress().User().Change([&](auto&) {
        // Has to be read before SetProgress, which changes CurrentValue. With a target of 500 and
        // 400 reached, buying 300 leaves 100 missing, so progress stops at 500 and 200 is put by.
        const double missing = Target() - CurrentValue();
        SetProgress(CurrentValue() + bought);
        Progress().Set(Bank, Progress().Get(Bank) + std::max(0.0, bought - missing));
        // The whole purchase goes in here, not just the part that fitted the target.
        Progress().AddToTotal(bought);
    });
    Test();
}

void CurrencyPurchaseCondition::Test() {
    if (CurrentValue() >= Target()) SetCompleted(true);
}

}
