/*
 * Connects the main screen's keys and swaps two sets of them as the camera zooms. Nothing happens
 * until Subscribe is called, which MainUIController does at its start. From then on OnZoom asks
 * whether the player's room is open, and shows the keys of the rooms or of the city accordingly.
 */
#include "screens/hud/MainUIButtons.h"

#include "engine/motion/Tween.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/ads/AdTimer.h"
#include "screens/city/MainCameraFocus.h"
#include "screens/rooms/ActiveRoomHandler.h"
#include "screens/rooms/ComputerWork.h"

namespace Wirecat {

namespace {

constexpr float GrowSeconds = 0.2f;

}

void MainUIButtons::Subscribe() {
    _settingsBtn->OnClick.Add(this, [] { PrefabsService::OpenUI("MainSettingsPanel", PrefabType::Global); });
    _buildingBtn->OnClick.Add(this, [] {
        // A film that is about to begin is over for now; whoever still wants to build presses again.
        if (RoomController::HasFreePCPlace() && AdTimer::IsAdPending())
            AdTimer::OnAdFreeSystemOpened();
        else
            ComputerWork::BuildNew();
    });
    _map->OnClick.Add(this, [] { MainCameraFocus::Instance->Focus(ActiveRoomHandler::Instance->RoomOfPlayer().MapFocusData()); });
    _home->OnClick.Add(this, [] { MainCameraFocus::Instance->Focus(ActiveRoomHandler::Instance->GetRoom(Room::Attic)->FocusData()); });
    // Without a camera at this moment, the two sets stay as they are.
    if (MainCameraFocus* camera = MainCameraFocus::Instance.Get()) camera->OnOrtoSizeChange.Add(this, &MainUIButtons::OnZoom);
}

void MainUIButtons::OnZoom() {
    const bool isInRoom = ActiveRoomHandler::Instance->RoomOfPlayer().IsRoomOpen();
    for (const auto& key : isInRoom ? _cityKeys : _roomKeys) key->SetActive(false);
    for (const auto& key : isInRoom ? _roomKeys : _cityKeys) {
        // A key that is already there is left alone; otherwise it would shrink to nothing and grow
        // again at each change of zoom.
        if (key->IsActive()) continue;
        key->SetActive(true);
        key->Transform.SetScale({});
        Tween::Scale(key.Get(), 1, GrowSeconds).Ease(Easing::OutBack);
    }
}

}
