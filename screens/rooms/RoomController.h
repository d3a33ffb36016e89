#pragma once

#include "Core/Rooms/Room.h"
#include "screens/rooms/RendererVisibilityChange.h"
#include "screens/rooms/RoofHandler.h"

namespace Wirecat {

using Core::Databases::Interior::Room;

// A room of the workshop: tells when the player is in it, and brings the camera into it when its roof is tapped.
class RoomController : public Component, public IFocusable {
public:
    Room GetRoom() const { return _room; }
    Wirecat::FocusData FocusData() const override { return _focusData->FocusData(); }
    // While the room is furnished, and from above the whole city.
    Wirecat::FocusData CustomizationFocusData() const { return _customizationFocusData->FocusData(); }
    Wirecat::FocusData MapFocusData() const { return _mapFocus->FocusData(); }
    bool IsRoomOpen() const { return _roofHandler->IsOpened(); }
    // A locked room stays under its roof, and the player is never in it.
    void SetRoomUnlocked(bool unlocked);
    // Any free place for a computer, in any room.
    static bool HasFreePCPlace();
    void EnableCustomization(bool enable);
    void EnableCleaning(bool enabled);

    static void Members(auto& type) {
        type.Field("_room", &RoomController::_room)
            .Field("_roofHandler", &RoomController::_roofHandler)
            .Field("_visibilityChange", &RoomController::_visibilityChange)
            .Field("_focusData", &RoomController::_focusData)
            .Field("_customizationFocusData", &RoomController::_customizationFocusData)
            .Field("_mapFocus", &RoomController::_mapFocus);
    }

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void OnVisibilityChanged(bool visible);
    // Only the room in which the player is has its lights on.
    void Light(bool on);

    Room _room = Room::Attic;
    Ref<RoofHandler> _roofHandler;
    Ref<RendererVisibilityChange> _visibilityChange;
    Ref<FocusHandler> _focusData;
    Ref<FocusHandler> _customizationFocusData;
    Ref<FocusHandler> _mapFocus;
    float _darkness = 0;
    Tween _lighting;
};

}
