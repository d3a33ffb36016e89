/*
 * Runs a gate's actions when the thing it is named after is closed or opened. Each kind of gate
 * sets its first state on creation, then follows the events for its name.
 */
#include "screens/locks/LockObject.h"

#include "Core/Locks/Locks.h"
#include "Core/User/User.h"

namespace Wirecat {

using Core::UserSystem::User;

void LockGate::Follow(const std::string& name, Event<const std::string&>& onLocked, Event<const std::string&>& onUnlocked) {
    // The handler outlives this call, so it holds its own copy of the name. The event tells of
    // other names too, which are passed over.
    onLocked.Add(this, [this, name](const std::string& changed) {
        if (changed == name) Apply(true);
    });
    onUnlocked.Add(this, [this, name](const std::string& changed) {
        if (changed == name) Apply(false);
    });
}

void LockGate::Apply(bool isLocked) {
    for (const auto& action : isLocked ? _lockActions : _unlockActions) action->Apply(isLocked);
}

void LockObject::OnCreate() {
    auto& systems = *User::Instance->UnlockedSystemsData;
    // An open part needs no action here, since the layout already shows it open.
    // MechanicLockObject applies either state.
    if (!systems.IsUnlocked(_systemId)) Apply(true);
    Follow(_systemId, systems.OnSystemLocked, systems.OnSystemUnlock);
}

void MechanicLockObject::OnCreate() {
    auto& mechanics = *User::Instance->UnlockedMechanicsData;
    Apply(!mechanics.IsUnlocked(_mechanicId));
    Follow(_mechanicId, mechanics.OnMechanicLocked, mechanics.OnMechanicUnlocked);
}

}
