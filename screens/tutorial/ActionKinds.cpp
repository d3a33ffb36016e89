/*
 * Carries out the tutorial's actions on the scene as it is at that moment. Targets are looked up
 * when Execute runs, and an action whose target is absent ends without effect; FogsActive also
 * logs a warning then.
 */
#include "screens/tutorial/ActionKinds.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/values/Log.h"
#include "screens/building/PinController.h"
#include "screens/city/MainCameraFocus.h"
#include "screens/rooms/ActiveRoomHandler.h"
#include "screens/tutorial/TutorialService.h"

namespace Wirecat {

void CompleteStep::Execute() const {
    if (TutorialService* service = TutorialService::GetInstance()) service->Manager()->SetStepCompleted(StageId, StepId);
}

void CameraFocusState::Execute() const {
    const auto& camera = MainCameraFocus::Instance;
    if (!camera) return;
    // Map data shuts out the finder: without an active room the camera isn't moved, even when
    // Findable is set.
    if (UseMapData) {
        const RoomController* room = ActiveRoomHandler::Instance ? ActiveRoomHandler::Instance->ActiveRoom() : nullptr;
        if (room) camera->Focus(room->MapFocusData(), ForceFocus);
        return;
    }
    const GameObject* found = Findable ? Findable->Find() : nullptr;
    // An object without an IFocusable can be found and still leave the camera where it is.
    const auto* focusable = found ? found->GetComponent<IFocusable>() : nullptr;
    if (focusable) camera->Focus(focusable->FocusData(), ForceFocus);
}

void EventSystemToggle::Execute() const {
    GameObject* found = EventSystemPath ? EventSystemPath->Find() : nullptr;
    if (!found) return;
    auto* group = found->GetComponent<CanvasGroup>();
    // The added group stays on the object, so the next toggle finds it and changes the same one.
    if (!group) group = found->AddComponent<CanvasGroup>();
    group->Interactable = Enabled;
}

void PinPanelHide::Execute() const {
    // Takes the first PinController below the scene's root.
    if (auto* pin = World::SceneRoot()->GetComponentInChildren<PinController>()) pin->HideBigPanel();
}

void SpawnPrefab::Execute() const { PrefabsService::OpenUI(PrefabName, PrefabType); }

void FogsActive::Execute() const {
    if (!FogFinder) return Log::Warning("Missing fogFinder.");
    GameObject* fog = FogFinder->Find();
    if (!fog) return Log::Warning("NotFind IFindable (fogFinder).");
    fog->SetActive(SetActive);
}

}
