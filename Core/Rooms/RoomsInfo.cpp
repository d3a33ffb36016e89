/*
 * Changes the player's record of a room and announces each change after it is stored, so listeners
 * already find the new state. Furniture has to be bought before it can be placed.
 */
#include "Core/Rooms/RoomsInfo.h"

#include "engine/data/EnumNames.h"
#include "engine/values/Exception.h"

namespace Wirecat::Core::UserSystem {

void RoomInfo::SetDefaults(const Furniture& furniture) {
    for (const auto& [place, furnitureId] : furniture) {
        const std::string placed = IsItemBought(furnitureId) ? furnitureId : "";
        _itemToPlace[place] = placed;
        OnFurnitureChanged(place, placed);
    }
}

void RoomInfo::SetNewItems(const Furniture& furniture) {
    for (const auto& [place, furnitureId] : furniture) SetNewItem(place, furnitureId);
}

void RoomInfo::SetNewItem(const std::string& place, const std::string& furnitureId) {
    if (place.empty() || (!furnitureId.empty() && !IsItemBought(furnitureId))) return;
    // Find tells a place without an entry from one that was cleared: an empty ID for an unknown
    // place is stored and announced, a second one is not.
    const std::string* old = _itemToPlace.Find(place);
    if (old && *old == furnitureId) return;
    _itemToPlace[place] = furnitureId;
    OnFurnitureChanged(place, furnitureId);
}

void RoomInfo::AddBoughtItem(const std::string& itemId) {
    _boughtItems.Add(itemId);
    OnItemBought(itemId);
}

void RoomInfo::SetTrashCleaned(const std::string& trashId) {
    _cleanedTrash.Add(trashId);
    OnTrashCleaned(trashId);
}

RoomInfo& RoomsInfo::operator[](Databases::Interior::Room room) {
    RoomInfo* info = Rooms.Find(room);
    // Rooms are not created on access, so callers ask ContainsKey first.
    if (!info) throw ArgumentException("The player has never been in this room: " + NameOf(room));
    return *info;
}

}
