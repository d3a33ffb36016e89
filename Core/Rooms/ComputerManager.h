#pragma once

#include "Core/Inventory/Inventory.h"
#include "Core/Orders/Order.h"
#include "Core/Rooms/Room.h"
#include "Core/Session/ManagerBase.h"

namespace Wirecat::Core::Managers {

// The rules over the player's computers. They stand in the rooms, each of which has as many places as the shelf in it; what finds
// no place waits in a box. When a computer leaves its place, those behind it in the room move up.
//
// A computer is known by its ID and its source, so a copy of it will do wherever one is asked for.
class ComputerManager : public ManagerBase {
public:
    using Room = Databases::Interior::Room;
    using Pointer = std::shared_ptr<ComputerSystem::Computer>;

    // The session's refusals are meant for the player. The function says how many places for computers a room has now.
    ComputerManager(Session session, std::function<int(Room)> getRoomPCsCapacity)
        : ManagerBase(std::move(session)), _getRoomPCsCapacity(std::move(getRoomPCsCapacity)) {}

    // All that stand in rooms, in the order of their places.
    std::vector<Pointer> Computers() const;
    // The places of a room; null for a free one.
    std::vector<Pointer> operator[](Room room) const;
    int GetTotalPCsCapacity() const;
    // Whether any room has one.
    bool HasFreePlaces() const { return std::ssize(Computers()) < GetTotalPCsCapacity(); }
    // One in a room, or null.
    Pointer GetComputerById(std::string_view id) const;
    Pointer GetComputerByOrder(const Orders::Order& order) const { return GetComputerById(order.TargetPcId()); }

    // Puts it into the first free place of the room, else of any room, else into a box. One in a box is unpacked by it.
    void AddPC(Pointer computer, Room room = Room::Attic);
    // Raised when a computer found no place in its room. The player may be at the bench, where nobody could tell them.
    Event<> OnElsewhere;
    // The key of the text that says where it is instead: once, and then it is empty.
    std::string TakeWhereabouts() { return std::exchange(_whereabouts, {}); }
    // Puts a changed copy in the place of the original; says whether there was one.
    bool Change(const Pointer& computer);
    // Says whether it was there.
    bool Remove(const Pointer& computer);
    // Turns it into the parts that it is made of, if they all fit into the inventory.
    bool Disassemble(const Pointer& computer);
    // Says whether there was a free place. Throws for a computer that stands in no room.
    bool MovePC(const Pointer& computer, Room targetRoom);
    // Boxes stay.
    void Clear();

    // Runs what may give a room more or fewer places. The computers stay in their rooms as far as these can still hold them.
    void ChangeRooms(const std::function<void()>& change);

private:
    using Places = std::vector<Pointer>;
    // The places from the first one to before the last.
    using Run = std::pair<int, int>;

    Run RunOf(Room room) const;
    Places GetPlaces() const;
    void SetPlaces(Places places) const;
    void TakeOut(Places& places, int index) const;
    // -1 when there is none.
    int IndexOf(const Pointer& computer) const { return computer ? User().Inventory->Computers.IndexOf(computer) : -1; }

    std::function<int(Room)> _getRoomPCsCapacity;
    std::string _whereabouts;
};

}
