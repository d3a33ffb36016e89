/*
 * Ties a room's roof, visibility, lights, cleaning and furnishing together. A change of visibility
 * goes to ActiveRoomHandler, whose ActiveRoomChanged comes back to each room and turns its lights
 * on or off. Locking and unlocking run through SetRoomUnlocked, both at the start and when the
 * room's system changes later.
 */
#include "screens/rooms/RoomController.h"

#include "Core/Locks/Locks.h"
#include "Core/Rooms/CleaningManager.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "screens/city/CityLights.h"
#include "screens/city/MainCameraFocus.h"
#include "screens/rooms/ActiveRoomHandler.h"
#include "screens/rooms/CleaningController.h"
#include "screens/rooms/CustomizationController.h"

namespace Wirecat {

using Core::Rooms::CustomizationManager;

namespace {

constexpr float LightSeconds = 0.5f;

}

void RoomController::OnCreate() {
    _roofHandler->OnClicked.Add(this, [this] { MainCameraFocus::Instance->Focus(FocusData()); });
    _visibilityChange->OnVisibilityChanged.Add(this, &RoomController::OnVisibilityChanged);
}

void RoomController::OnStart() {
    ActiveRoomHandler::Instance->AddRoom(this);
    // The events below tell only of later changes, so the present state has to be fetched once.
    SetRoomUnlocked(Core::UserService::Managers().CustomizationManager->IsRoomOpened(_room));
    auto& systems = Core::UserSystem::User::Instance->UnlockedSystemsData;
    const auto follow = [this](bool unlocked) {
        return [this, unlocked](const std::string& system) {
            // The events carry the name of whichever system changed, and each room picks out its
            // own.
            if (system == CustomizationManager::LockSystemName(_room)) SetRoomUnlocked(unlocked);
        };
    };
    systems->OnSystemUnlock.Add(this, follow(true));
    systems->OnSystemLocked.Add(this, follow(false));
    ActiveRoomHandler::Instance->ActiveRoomChanged.Add(this, [this](const RoomController* active) { Light(active == this); });
}

void RoomController::Light(bool on) {
    _lighting.Kill();
    // Starts from the present darkness, so a change halfway through goes on from there without a
    // jump.
    _lighting = Tween::To(this, _darkness, on ? 0 : 1, LightSeconds, [this](float darkness) {
        _darkness = darkness;
        Sprite& inside = _roofHandler->Inside();
        // The roof hides the room through this sprite's alpha, so the tint has to keep it.
        inside.SetTint(CityLights::Dusk(darkness).WithAlpha(inside.Alpha()));
    });
}

void RoomController::OnVisibilityChanged(bool visible) { ActiveRoomHandler::Instance->SetActiveRoom(this, visible); }

void RoomController::SetRoomUnlocked(bool unlocked) {
    // Switching this off makes it forget that the room was seen, so after unlocking it tells again
    // if the room is in view.
    _visibilityChange->SetEnabled(unlocked);
    _roofHandler->LockRoof(!unlocked);
    if (unlocked) {
        // Cleaning comes first: furniture can't stand where rubbish still lies.
        GetComponent<CleaningController>()->Init(_room);
        GetComponent<CustomizationController>()->Init(_room);
    }
    ActiveRoomHandler::Instance->SetRoomLocked(this, !unlocked);
}

bool RoomController::HasFreePCPlace() { return Core::UserService::Managers().ComputerManager->HasFreePlaces(); }

void RoomController::EnableCustomization(bool enable) { GetComponent<CustomizationController>()->SetActiveCustomization(enable); }

void RoomController::EnableCleaning(bool enabled) {
    // Only switching on is refused for a cleaned room; switching off goes through in any case.
    if (enabled && Core::UserService::Managers().CleaningManager->IsRoomCleaned(_room)) {
        Log::Error("Room </b>\"" + NameOf(_room) + "\"</b> is already cleaned");
        return;
    }
    GetComponent<CleaningController>()->EnableCleaning(enabled);
}

}
