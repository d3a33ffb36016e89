/*
 * Keeps the furniture of the rooms, their locks and the places for computers in step. The
 * constructor settles the locks, furnishes open rooms and then listens for the office's unlocking
 * to furnish it too. Changes of furniture run inside ComputerManager's ChangeRooms, because a new
 * shelf can alter how many computers a room holds; buying only records ownership and places
 * nothing.
 */
#include "Core/Rooms/CustomizationManager.h"

#include "Core/Locks/Locks.h"
#include "Core/Rooms/RoomsInfo.h"
#include "Core/Session/Reasons.h"

namespace Wirecat::Core::Rooms {

using Databases::Interior::InteriorItem;
using Databases::Interior::InteriorItemsDb;

CustomizationManager::CustomizationManager(Managers::Session session, Managers::ComputerManager& computers,
                                           const std::vector<RoomLockInfo>& locks)
    : ManagerBase(std::move(session)), _computers(computers) {
    // Locks come first, since IsRoomOpened reads them in the next loop.
    for (const RoomLockInfo& lock : locks) SyncLock(lock);
    for (const Room room : {Room::Attic, Room::Office}) {
        if (IsRoomOpened(room)) CheckDefaultRoomInfo(room);
    }
    User().UnlockedSystemsData->OnSystemUnlock.Add(this, [this](const std::string& system) {
        if (system == LockSystemName(Room::Office)) CheckDefaultRoomInfo(Room::Office);
    });
}

void CustomizationManager::SyncLock(const RoomLockInfo& lock) {
    // A room that the player has once entered stays open.
    const bool isDone = User().QuestsData->IsCollected(lock.ChapterId, lock.QuestId) || User().RoomsData->ContainsKey(lock.Room);
    // Works in both directions: an unlocked room whose quest isn't done and that has no record is
    // locked again.
    if (isDone == User().UnlockedSystemsData->IsUnlocked(lock.RoomLockName)) return;
    User().Change([&](auto& user) {
        if (isDone)
            user.UnlockedSystemsData->Unlock(lock.RoomLockName);
        else
            user.UnlockedSystemsData->Lock(lock.RoomLockName);
    });
}

int CustomizationManager::GetRoomPCsCapacity(const UserSystem::User& user, Room room) {
    // Each room has to have a slot with this PlaceModel, as the search result is dereferenced at
    // once.
    const FurnitureSlot& slot = *std::ranges::find(RoomSlots(room), "PCShelf", &FurnitureSlot::PlaceModel);
    const UserSystem::RoomInfo* info = user.RoomsData->Rooms.Find(room);
    const std::string* placed = info ? info->ItemToPlace().Find(slot.SlotId) : nullptr;
    if (!placed) return 0;
    // One that is no longer made counts as the plain one, so that nobody's computers lose their places.
    const auto& furniture = (*InteriorItemsDb::Instance)[room];
    const auto shelf = furniture[*placed], plain = furniture[slot.DefaultFurniture];
    // The placed shelf decides, then the slot's default, and 0 remains if the catalogue knows
    // neither.
    return shelf ? shelf->Capacity : plain ? plain->Capacity : 0;
}

void CustomizationManager::SetNewItems(Room room, const Furniture& furniture) {
    _computers.ChangeRooms([&] {
        UserSystem::RoomInfo& info = (*User().RoomsData)[room];
        for (const FurnitureSlot& slot : RoomSlots(room)) {
            const std::string* chosen = furniture.Find(slot.SlotId);
            // A slot that isn't named in the furniture keeps what it has; an empty name is passed
            // on only where CanBeEmpty allows it.
            if (chosen && (slot.CanBeEmpty || !chosen->empty())) info.SetNewItem(slot.SlotId, *chosen);
        }
    });
}

bool CustomizationManager::BuyItem(Room room, const InteriorItem& item) {
    if (IsItemBought(room, item)) return Refuse("already_bought");
    // An item without a price gets the same refusal as too little money.
    if (!item.Price || !item.Price->CanWithdraw(User())) return Refuse(Managers::Reasons::NotEnoughMoney);
    User().Change([&](auto& user) {
        item.Price->Withdraw(user, "customization_" + item.ID, {item.ID, "customization"});
        (*user.RoomsData)[room].AddBoughtItem(item.ID);
    });
    return true;
}

bool CustomizationManager::IsItemBought(Room room, const InteriorItem& item) const {
    const UserSystem::RoomInfo* info = User().RoomsData->Rooms.Find(room);
    return info && info->IsItemBought(item.ID);
}

void CustomizationManager::CheckDefaultRoomInfo(Room room) {
    const UserSystem::RoomInfo* known = User().RoomsData->Rooms.Find(room);
    Furniture missing;
    for (const FurnitureSlot& slot : RoomSlots(room)) {
        if (!known || !known->ItemToPlace().Contains(slot.SlotId)) missing[slot.SlotId] = slot.DefaultFurniture;
    }
    if (missing.Count() == 0) return;
    // isNew is fixed before the callback creates the record, so default items are given only with
    // a new record; an existing one just gets its missing slots filled.
    _computers.ChangeRooms([&, isNew = !known] {
        UserSystem::RoomInfo& info = User().RoomsData->Rooms[room];
        for (const auto& item : (*InteriorItemsDb::Instance)[room]) {
            if (isNew && item->IsDefault) info.AddBoughtItem(item->ID);
        }
        info.SetNewItems(missing);
    });
}

}
