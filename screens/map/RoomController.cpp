/*
 * Ties one room to what the rooms share: a click on its roof moves the camera there, and its
 * visibility is reported to ActiveRoomHandler. The handler's event then tells which room is
 * active, and each room lights or darkens itself.
 */
#include "screens/map/RoomController.h"

#include "screens/map/ActiveRoomHandler.h"
#include "screens/map/CityLights.h"
#include "screens/map/MainCameraFocus.h"

namespace Wirecat {

namespace {

constexpr float LightSeconds = 0.5f;

}

void RoomController::OnCreate() {
    _roofHandler->OnClicked.Add(this, [this] { MainCameraFocus::Instance()->Focus(FocusData()); });
    _visibilityChange->OnVisibilityChanged.Add(this, &RoomController::OnVisibilityChanged);
}

void RoomController::OnStart() {
    ActiveRoomHandler::Instance()->AddRoom(this);
    // Each room compares the active one with itself, so the same event lights one and darkens the
    // one before.
    ActiveRoomHandler::Instance()->ActiveRoomChanged.Add(this, [this](const RoomController* active) { Light(active == this); });
}

void RoomController::Light(bool on) {
    // The new fade starts from the present _darkness, so a change halfway does not jump: stopped
    // at 0.4, it goes from 0.4 to 1 or 0.
    _lighting.Kill();
    _lighting = Tween::To(this, _darkness, on ? 0 : 1, LightSeconds, [this](float darkness) {
        _darkness = darkness;
        Sprite& inside = _roofHandler->Inside();
        // The tint carries the alpha as well, so the present one is put back to leave the room's
        // transparency as it was.
        inside.SetTint(CityLights::Dusk(darkness).WithAlpha(inside.Alpha()));
    });
}

void RoomController::OnVisibilityChanged(bool visible) { ActiveRoomHandler::Instance()->SetActiveRoom(this, visible); }

void RoomController::SetRoomUnlocked(bool unlocked) {
    _visibilityChange->SetEnabled(unlocked);
    _roofHandler->LockRoof(!unlocked);
    ActiveRoomHandler::Instance()->SetRoomLocked(this, !unlocked);
}

}
