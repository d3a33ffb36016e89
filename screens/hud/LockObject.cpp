/*
 * Asks the player's record at the start and after both events, so one method serves for opening
 * and for closing.
 */
#include "screens/hud/LockObject.h"

#include "Core/Locks/Locks.h"
#include "Core/User/User.h"

namespace Wirecat {

using Core::UserSystem::User;

void LockObject::OnStart() {
    auto& locks = *User::Instance->UnlockedSystemsData;
    for (auto* change : {&locks.OnSystemUnlock, &locks.OnSystemLocked}) change->Add(this, &LockObject::Refresh);
    Refresh();
}

void LockObject::Refresh() { Object()->SetActive(User::Instance->UnlockedSystemsData->IsUnlocked(_systemId)); }

}
