#pragma once

#include "Core/Rooms/Room.h"
#include "engine/collections/OrderedMap.h"
#include "engine/collections/OrderedSet.h"
#include "engine/objects/Event.h"

namespace Wirecat::Core::UserSystem {

// What the player has made of one room. Places, furniture and trash are known by their IDs.
class RoomInfo {
public:
    // Which furniture stands at each place; an empty ID where there is none.
    using Furniture = OrderedMap<std::string, std::string>;

    // The place and what stands there now.
    Event<const std::string&, const std::string&> OnFurnitureChanged;
    Event<const std::string&> OnItemBought;
    Event<const std::string&> OnTrashCleaned;

    const Furniture& ItemToPlace() const { return _itemToPlace; }
    // Puts furniture in its places, and clears those whose furniture isn't the player's. Tells of every place.
    void SetDefaults(const Furniture& furniture);
    void SetNewItems(const Furniture& furniture);
    // An empty ID clears the place. Only what was bought can be placed.
    void SetNewItem(const std::string& place, const std::string& furnitureId);

    const OrderedSet<std::string>& BoughtItems() const { return _boughtItems; }
    void AddBoughtItem(const std::string& itemId);
    bool IsItemBought(const std::string& itemId) const { return _boughtItems.Contains(itemId); }

    const OrderedSet<std::string>& CleanedTrash() const { return _cleanedTrash; }
    void SetTrashCleaned(const std::string& trashId);
    bool IsTrashCleaned(const std::string& trashId) const { return _cleanedTrash.Contains(trashId); }

    static void Members(auto& type) {
        type.Field("places", &RoomInfo::_itemToPlace).Field("bought", &RoomInfo::_boughtItems).Field("trash", &RoomInfo::_cleanedTrash);
    }

private:
    Furniture _itemToPlace;
    OrderedSet<std::string> _boughtItems;
    OrderedSet<std::string> _cleanedTrash;
};

// The rooms that the player has entered.
struct RoomsInfo {
    OrderedMap<Databases::Interior::Room, RoomInfo> Rooms;

    bool ContainsKey(Databases::Interior::Room room) const { return Rooms.Contains(room); }
    // Throws an ArgumentException for a room that was never entered.
    RoomInfo& operator[](Databases::Interior::Room room);

    static void Members(auto& type) { type.Field("rooms", &RoomsInfo::Rooms); }
};

}
