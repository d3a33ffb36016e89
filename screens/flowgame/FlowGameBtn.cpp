/*
 * Makes new bonuses and larger gains of energy fly to this object through the RewardsController.
 * It only listens to the user's data from its start on, and does nothing while there is no
 * controller.
 */
#include "screens/flowgame/FlowGameBtn.h"

#include "Core/FlowGame/EnergyData.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/User/User.h"
#include "screens/hud/RewardsController.h"

namespace Wirecat {

using namespace Core::RewardsSystem;
using Core::UserSystem::User;

void FlowGameBtn::OnStart() {
    const auto fly = [this](const Reward& reward) {
        if (RewardsController::Instance) RewardsController::Instance->SpawnOtherReward(Object(), reward);
    };
    User::Instance->FlowGameData->BonusesData.OnBonusAdded.Add(
        this, [fly](Core::FlowGame::BonusType type, int count) { fly(FlowGameBonus(type, count)); });
    // Energy that grows back comes one by one.
    User::Instance->EnergyData->OnEnergyChanged.Add(this, [fly](int old, int now) {
        // From 4 to 5 nothing flies; from 4 to 7 a reward of 3 does.
        if (now > old + 1) fly(EnergyReward(now - old));
    });
}

}
