#include "screens/rooms/ActiveRoomHandler.h"

#include "Core/Rooms/ComputerManager.h"
#include "Core/Rooms/CustomizationManager.h"
#include "Core/Session/UserService.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/ExceptionPanel.h"
#include "screens/city/MainCameraFocus.h"

namespace Wirecat {

void ActiveRoomHandler::OnStart() {
    StartRoutine(Return(Room));
    Core::UserService::Managers().ComputerManager->OnElsewhere.Add(this, &ActiveRoomHandler::TellWhereabouts);
    TellWhereabouts();
}

// Nobody should have to look for a computer.
void ActiveRoomHandler::TellWhereabouts() {
    const std::string text = Core::UserService::Managers().ComputerManager->TakeWhereabouts();
    if (!text.empty()) ExceptionPanel::SpawnGoodNews(QuelvoLocalization::Translate(text));
}

Routine ActiveRoomHandler::Return(Wirecat::Room last) {
    // All rooms have made themselves known by then, and the one in view has become the player's.
    co_await EndOfFrame();
    // Whoever played before may have been in a room that is locked for this player.
    if (!Core::UserService::Managers().CustomizationManager->IsRoomOpened(last)) last = Wirecat::Room::Attic;
    if (const RoomController* room = GetRoom(last)) MainCameraFocus::Instance->Focus(room->FocusData(), false, 0);
}

RoomController* ActiveRoomHandler::GetRoom(Wirecat::Room room) const {
    const auto found = std::ranges::find_if(_rooms, [&](const auto& known) { return known && known->GetRoom() == room; });
    return found == _rooms.end() ? nullptr : found->Get();
}

RoomController& ActiveRoomHandler::RoomOfPlayer() const {
    return _activeRoom ? *_activeRoom : _lastActiveRoom ? *_lastActiveRoom : *GetRoom(Wirecat::Room::Attic);
}

void ActiveRoomHandler::SetActiveRoom(RoomController* room, bool isVisible) {
    std::erase(_seen, room);
    if (isVisible) _seen.emplace_back(room);
    // When none is in view, the player is still in the last one.
    if (!_seen.empty()) Activate(_seen.back().Get());
}

void ActiveRoomHandler::SetRoomLocked(RoomController* room, bool isLocked) {
    if (!isLocked) return;
    std::erase(_seen, room);
    if (_activeRoom != room) return;
    _activeRoom = nullptr;
    if (Room == room->GetRoom()) Room = Room == Wirecat::Room::Attic ? Wirecat::Room::Office : Wirecat::Room::Attic;
    ActiveRoomChanged(nullptr);
}

void ActiveRoomHandler::Activate(RoomController* room) {
    if (_activeRoom == room) return;
    if (_activeRoom) _lastActiveRoom = _activeRoom;
    if (!_lastActiveRoom) _lastActiveRoom = room;
    _activeRoom = room;
    Room = room->GetRoom();
    ActiveRoomChanged(room);
}

}
