#pragma once

#include "screens/rooms/RoomController.h"

namespace Wirecat {

// Knows in which room the player is: the one that came into view last, as long as it is in view. Other screens ask for it
// after the scene has gone.
class ActiveRoomHandler : public Component {
public:
    // Null when the loaded scene has none.
    static inline Ref<ActiveRoomHandler> Instance;
    static inline Wirecat::Room Room = Wirecat::Room::Attic;

    // Tells the room that is active now, or null.
    Event<RoomController*> ActiveRoomChanged;

    RoomController* ActiveRoom() const { return _activeRoom.Get(); }
    RoomController* LastActiveRoom() const { return _lastActiveRoom.Get(); }

    // The room in which the player is, or was before they went to the city.
    RoomController& RoomOfPlayer() const;

    void AddRoom(RoomController* room) { _rooms.emplace_back(room); }
    // Null when there is none.
    RoomController* GetRoom(Wirecat::Room room) const;
    void SetActiveRoom(RoomController* room, bool isVisible);
    void SetRoomLocked(RoomController* room, bool isLocked);

    static void Members(auto&) {}

protected:
    void OnCreate() override { Instance = this; }
    void OnStart() override;

private:
    static void TellWhereabouts();
    // To where the player was before they left the scene.
    Routine Return(Wirecat::Room last);
    void Activate(RoomController* room);

    std::vector<Ref<RoomController>> _rooms;
    // The rooms in view, the newest last.
    std::vector<Ref<RoomController>> _seen;
    Ref<RoomController> _activeRoom;
    Ref<RoomController> _lastActiveRoom;
};

}
