/*
 * Gives the rewards that change a value of the user rather than add an item: each Give passes its
 * amount or name to the part of User that keeps it. Money does more than the others, as it can be
 * drawn at random, is checked for a currency and is multiplied by the origin's factor.
 */
#include "Core/Rewards/RewardKinds.h"

#include "Core/FlowGame/EnergyData.h"
#include "Core/Locks/Locks.h"
#include "Core/Purchasing/PurchaseData.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Story/EncryptedStory.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "engine/values/Number.h"
#include "engine/values/Random.h"
#include "engine/values/Text.h"

namespace Wirecat::Core::RewardsSystem {

using FlowGame::BonusType;
using UserSystem::User;

void CurrencyReward::SetRandomCurrencyReward(const std::string& currencyType, float minValue, float maxValue) {
    constexpr float Step = 5;
    // Counts in steps of five, rounded inwards so that the amount stays within the limits. From 12
    // to 33 the steps are 3 to 6, which gives 15, 20, 25 or 30.
    const int least = static_cast<int>(std::ceil(minValue / Step)), most = static_cast<int>(std::floor(maxValue / Step));
    CurrencyTransaction = {currencyType, Step * static_cast<float>(Random::Global().Int(least, most + 1))};
}

std::string CurrencyReward::GetDescription() const { return "GLOBAL_UI/" + Text::Lower(CurrencyTransaction.CurrencyName) + "_reward"; }

std::string CurrencyReward::GetQuantity(const std::string& formatString) const {
    return Format(formatString, Readable(CurrencyTransaction.Amount, 0));
}

void CurrencyReward::AddFromSameType(const Reward& other) {
    // The cast holds because Reward::Merge only brings together rewards of the same class.
    CurrencyTransaction.Amount += static_cast<const CurrencyReward&>(other).CurrencyTransaction.Amount;
}

void CurrencyReward::Check() const {
    if (CurrencyTransaction.CurrencyName.empty()) throw Exception("A reward of money doesn't say of which.");
}

float CurrencyReward::GetAmount(float multiplier) const {
    // Comes out whole: 25 with a multiplier of 1.25 is 31.25 and gives 31.
    return static_cast<float>(Number::RoundToEven(CurrencyTransaction.Amount * multiplier));
}

void CurrencyReward::Give(User& user, const Origin& origin) const {
    // GetAmount is used here as well, so an amount shown with the same multiplier is the one that
    // the wallet gets.
    user.Wallet->Add({CurrencyTransaction.CurrencyName, GetAmount(origin.Multiplier)}, origin.Earned, origin.Source, origin.Args);
}

void EnergyReward::Give(User& user, const Origin&) const { user.EnergyData->SetValue(user.EnergyData->Value() + Count); }

void AllFlowGameBonuses::Give(User& user, const Origin&) const {
    // The full count goes to each type and isn't shared out: a count of 2 makes six bonuses.
    for (const BonusType type : {BonusType::AdditionalTime, BonusType::AdditionalMoves, BonusType::PathHint})
        user.FlowGameData->BonusesData.AddBonus(type, Count);
}

void FlowGameBonus::Give(User& user, const Origin&) const { user.FlowGameData->BonusesData.AddBonus(BonusType, Count); }

void FlowGameHintPuzzle::Give(User& user, const Origin&) const { user.FlowGameData->ActivitiesData.HintPuzzles.Add(Count); }

void FloppyReward::Give(User& user, const Origin&) const { user.EncryptedStory->Add(Id); }

// A flag and not a number, so giving it again changes nothing.
void RemoveAdsReward::Give(User& user, const Origin&) const { user.NonConsumablePurchases->RemoveAds = true; }

// `true` marks the experience as the player's own, which lets it be reported under the source. The
// level data must have its experience table by now.
void ReputationReward::Give(User& user, const Origin& origin) const { user.LevelData->AddExperience(Count, origin.Source, true); }

void SystemUnlockReward::Give(User& user, const Origin&) const { user.UnlockedSystemsData->Unlock(System); }

}
