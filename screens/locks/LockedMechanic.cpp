/*
 * Drives the padlock from the player's record of unlocked mechanics. OnStart subscribes to both
 * changes, shows the price and handles a mechanic that is already unlocked. A click only opens the
 * offer; the padlock leaves when the unlock event comes back.
 */
#include "screens/locks/LockedMechanic.h"

#include "Core/Locks/Locks.h"
#include "Core/Locks/UnlockMechanincsManager.h"
#include "Core/User/User.h"
#include "engine/values/Random.h"
#include "screens/locks/LockedMechanicPopUp.h"

namespace Wirecat {

using Core::UserSystem::User;

void LockedMechanic::OnStart() {
    auto& mechanics = *User::Instance->UnlockedMechanicsData;
    mechanics.OnMechanicUnlocked.Add(this, [this](const std::string& name) {
        // A padlock that is already hidden has nothing to play, so the animation starts only on an
        // active object.
        if (name == _mechanicId && Object()->IsActive()) StartRoutine(JumpOff());
    });
    mechanics.OnMechanicLocked.Add(this, [this](const std::string& name) {
        if (name == _mechanicId) Object()->SetActive(true);
    });
    if (const auto* info = Core::UnLockMechanics::UnlockMechanincsManager::GetMechanicInfo(_mechanicId))
        _unlockPrice->Init(info->UnlockCost);
    _unlockBtn->OnClick.Add(this, &LockedMechanic::OnClicked);
    if (mechanics.IsUnlocked(_mechanicId)) StartRoutine(JumpOff());
}

void LockedMechanic::OnEnable() { StartRoutine(Rattle()); }

void LockedMechanic::OnClicked() {
    if (!User::Instance->UnlockedMechanicsData->IsUnlocked(_mechanicId)) LockedMechanicPopUp::Open(_mechanicId);
}

Routine LockedMechanic::JumpOff() {
    _unlockAnimation->Play();
    // Hiding the object waits for the animation to end, or the player would not see it through.
    co_await Until([this] { return !_unlockAnimation->IsPlaying(); });
    Object()->SetActive(false);
}

Routine LockedMechanic::Rattle() {
    // The loop has no end of its own. Each round draws a new pause, from 3 to 6 seconds by
    // default.
    for (;;) {
        co_await Seconds(Random::Global().Float(_shortestRest, _longestRest));
        _lockShakeAnimation->Play();
    }
}

}
