#include "screens/hud/MainUIButtons.h"

#include "economy/ads/AdTimer.h"
#include "engine/motion/Tween.h"
#include "foundation/ui/PrefabsService.h"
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
    _map->OnClick.Add(this, [] { MainCameraFocus::Instance->Focus(RoomOfPlayer().MapFocusData()); });
    _home->OnClick.Add(this, [] { MainCameraFocus::Instance->Focus(ActiveRoomHandler::Instance->GetRoom(Room::Attic)->FocusData()); });
    if (MainCameraFocus* camera = MainCameraFocus::Instance.Get()) camera->OnOrtoSizeChange.Add(this, &MainUIButtons::OnZoom);
}

void MainUIButtons::OnZoom() {
    const bool isInRoom = RoomOfPlayer().IsRoomOpen();
    _sideKeys->SetActive(isInRoom);
    GameObject *come = _roomKeys.Get(), *go = _cityKeys.Get();
    if (!isInRoom) std::swap(come, go);
    go->SetActive(false);
    if (come->IsActive()) return;
    come->SetActive(true);
    come->Transform.SetScale({});
    Tween::Scale(come, 1, GrowSeconds).Ease(Easing::OutBack);
}

RoomController& MainUIButtons::RoomOfPlayer() {
    const ActiveRoomHandler& rooms = *ActiveRoomHandler::Instance;
    if (RoomController* active = rooms.ActiveRoom()) return *active;
    if (RoomController* last = rooms.LastActiveRoom()) return *last;
    return *rooms.GetRoom(Room::Attic);
}

}
