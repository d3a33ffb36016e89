/*
 * Registers every kind of reward under its base class Reward, the simple ones first and then the
 * items. A new kind has to be added to one of the two lists.
 */
#include "Core/Rewards/RegisterTypes.h"

#include "Core/Catalogue/StrongTypeConverter.h"
#include "Core/Rewards/ItemRewards.h"
#include "Core/Rewards/RewardKinds.h"

namespace Wirecat::Core::RewardsSystem {

namespace {

// The fold over the comma makes one call for each class, from left to right.
template <class... Kinds> void Register() { (JsonConverters::StrongTypeConverter::Register<Kinds, Reward>(), ...); }

}

void RegisterTypes() {
    Register<CurrencyReward, EnergyReward, AllFlowGameBonuses, FlowGameBonus, FlowGameHintPuzzle, FloppyReward, RemoveAdsReward,
             ReputationReward, SystemUnlockReward>();
    Register<ComputerItemsReward, RandomComputerItemByRarityReward, ComputerReward, InteriorItemsReward, LootBoxReward,
             UpgradeResourceReward>();
}

}
