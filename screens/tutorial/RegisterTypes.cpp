/*
 * Registers what the tutorial is built from: its pointers and steps first, then the service, and
 * by name the finders, triggers and actions under their base classes.
 */
#include "screens/tutorial/RegisterTypes.h"

#include "engine/data/Types.h"
#include "engine/scene/Layout.h"
#include "screens/tutorial/ActionKinds.h"
#include "screens/tutorial/TriggerKinds.h"
#include "screens/tutorial/TutorialService.h"

namespace Wirecat {

void RegisterTutorialTypes() {
    RegisterPointerTypes();
    Layout::Register<TutorialService>();
    // The finders are registered under both bases, because fields ask for either: CameraFocusState
    // holds an IFindable, ObjectFind::SubObject an ObjectFind.
    Types::RegisterByName<IFindable, TransformFind, RectTransformFind, InventoryRURItemFinder, OrderFind>();
    Types::RegisterByName<ObjectFind, TransformFind, RectTransformFind, InventoryRURItemFinder, OrderFind>();
    Types::RegisterByName<Core::Tutorial::Trigger, ActivePanelTrigger, PrefabServiceSpawnTrigger, DelayTrigger, DialogPanelInstanceTrigger,
                          LevelUpInstanceTrigger, OrderReadyTrigger, ObjectSearchTrigger, WaitInteractableTrigger, SceneTrigger,
                          BuildingCategoryOpenTrigger, InventoryRURViewsChanged>();
    Types::RegisterByName<Action, CompleteStep, CameraFocusState, EventSystemToggle, PinPanelHide, SpawnPrefab, FogsActive>();
}

}
