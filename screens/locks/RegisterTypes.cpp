/*
 * Registers the gates, their actions, the padlock and its window with Layout. LockAction is absent
 * because it is abstract and cannot be created; LockGate is only the base that the two gates
 * share.
 */
#include "screens/locks/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/locks/LockObject.h"
#include "screens/locks/LockedMechanic.h"
#include "screens/locks/LockedMechanicPopUp.h"

namespace Wirecat {

void RegisterLocksTypes() {
    Layout::Register<LockObject>();
    Layout::Register<MechanicLockObject>();
    Layout::Register<BehaviourEnableAction>();
    Layout::Register<CanvasValueAction>();
    Layout::Register<ChangeBoolMarkerInteraction>();
    Layout::Register<ChangeBoolPointInteraction>();
    Layout::Register<ObjectActiveAction>();
    Layout::Register<SelectableInteractableAction>();
    Layout::Register<SpriteRendererSpriteChangeAction>();
    Layout::Register<LockedMechanic>();
    Layout::Register<LockedMechanicPopUp>();
}

}
