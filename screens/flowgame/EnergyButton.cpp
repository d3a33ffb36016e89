/*
 * Shows the player's energy against its limit with the time until the next one, and lets rewards
 * fly to the button when energy comes in a lump. The numbers come from looking again at an
 * interval that starts whenever the button is enabled; the change event only sets off the
 * animation.
 */
#include "screens/flowgame/EnergyButton.h"

#include "Core/FlowGame/EnergyData.h"
#include "Core/FlowGame/EnergyManager.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/widgets/TimeSpanConverters.h"
#include "screens/flowgame/NotEnoughtEnergy.h"
#include "screens/hud/RewardsController.h"

namespace Wirecat {

using Core::Managers::EnergyManager;

namespace {

constexpr float SecondsBetweenLooks = 0.2f;

}

void EnergyButton::OnStart() {
    addBtn->OnClick.Add(this, &NotEnoughtEnergy::Open);
    // Energy that grows back comes one by one: no animation for that.
    Core::UserSystem::User::Instance->EnergyData->OnEnergyChanged.Add(this, [this](int before, int now) {
        // A step from 3 to 4 stays still, one from 3 to 6 spawns a reward of 3.
        if (now - before > 1 && RewardsController::Instance) RewardsController::Instance->SpawnEnergyReward(Object(), now - before);
    });
}

void EnergyButton::OnEnable() {
    Interval(
        SecondsBetweenLooks, [this] { Refresh(); }, true);
}

void EnergyButton::Refresh() {
    const int energy = Core::UserSystem::User::Instance->EnergyData->Value();
    value->SetText(Format("{0:N0}/{1:N0}", energy, EnergyManager::EnergyLimit));
    const std::string left = TimeSpanConverters::TotalTime(Core::UserService::Managers().EnergyManager->TimeToNextEnergy());
    // A stock above the limit reads as full too.
    _timerTxt->SetText(energy >= EnergyManager::EnergyLimit ? QuelvoLocalization::Translate("FLOW_GAME/energy_full")
                                                            : QuelvoLocalization::Translate("FLOW_GAME/energy_next", {left}));
}

}
