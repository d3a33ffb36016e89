/*
 * Shows the player's energy as a number, as a row of batteries and as two countdowns. Once
 * started, the panel refreshes itself on a short interval, so it follows energy that grows or is
 * bought while it is open. Both ways out, the close button and the one to the store, end in Close.
 */
#include "screens/flowgame/NotEnoughtEnergy.h"

#include "Core/FlowGame/EnergyData.h"
#include "Core/FlowGame/EnergyManager.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/store/IAPStoreController.h"

namespace Wirecat {

using Core::Managers::EnergyManager;
using Core::UserSystem::User;

namespace {

constexpr float SecondsBetweenLooks = 0.2f;
// Where in the store energy is sold.
constexpr const char* SuppliesPage = "5328";

}

void NotEnoughtEnergy::Open() { PrefabsService::OpenUI("NotEnoughtEnergy", PrefabType::Local); }

void NotEnoughtEnergy::OnStart() {
    StartAnim();
    closeBtn->OnClick.Add(this, &NotEnoughtEnergy::Close);
    buyMore->OnClick.Add(this, [this] {
        IAPStoreController::Open()->ScrollToPage(SuppliesPage);
        Close();
    });
    Interval(
        SecondsBetweenLooks, [this] { Refresh(); }, true);
}

void NotEnoughtEnergy::Close() {
    // The object is destroyed from the callback, so that the closing animation still has something
    // to move.
    EndAnim([this] { DestroyMySelf(); });
}

void NotEnoughtEnergy::Refresh() {
    const int energy = User::Instance->EnergyData->Value();
    // Having more than the limit counts as full too.
    const bool isFull = energy >= EnergyManager::EnergyLimit;
    energyValueTxt->SetText(Format("{0:N0}/{1:N0}", energy, EnergyManager::EnergyLimit));
    const std::vector<Image*> batteries = _rack->GetComponentsInChildren<Image>();
    // With an energy of 2, batteries 0 and 1 are full, battery 2 is the one charging, and those
    // from 3 on are empty.
    for (int i = 0; i < static_cast<int>(batteries.size()); ++i)
        batteries[i]->SetSprite(i < energy ? "energy-energy" : i == energy ? "flow-charge-1" : "flow-charge-0");

    for (const Ref<GameObject>& fact : _whileGrowing) fact->SetActive(!isFull);
    const EnergyManager& manager = *Core::UserService::Managers().EnergyManager;
    // Hours are a total cut to a whole number and minutes are the rest: 90 minutes are shown as 1
    // and 30.
    const TimeSpan next = manager.TimeToNextEnergy(), all = manager.TimeToFullRecharge();
    nextEnergyTimer->SetText(Format("{0:00}:{1:00}", next.Minutes(), next.Seconds()));
    fullRechargeEnergyTimer->SetText(QuelvoLocalization::Translate(
        "FLOW_GAME/hours_minutes", {Readable(static_cast<int>(all.TotalHours())), Format("{0:00}", all.Minutes())}));
}

}
