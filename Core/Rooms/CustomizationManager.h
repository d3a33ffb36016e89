#pragma once

#include "Core/Locks/Locks.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Rooms/InteriorItemsDb.h"
#include "Core/Rooms/RoomSlots.h"
#include "Core/Rooms/RoomsInfo.h"

namespace Wirecat::Core::Rooms {

using Databases::Interior::Room;

// The rules over the rooms and what stands in them. A room gets its plain furniture as soon as it is open to the player; from
// then on they have a record of it. The shelf decides how many computers it holds.
class CustomizationManager : public Managers::ManagerBase, public Listener {
public:
    using Furniture = UserSystem::RoomInfo::Furniture;

    // A room that the player has never entered is locked until its quest is done.
    CustomizationManager(Managers::Session session, Managers::ComputerManager& computers,
                         const std::vector<RoomLockInfo>& locks = RoomLocks());

    // 0 for a room that has never been open.
    static int GetRoomPCsCapacity(const UserSystem::User& user, Room room);

    // The system that has to be unlocked for the room; empty where there is none.
    static std::string LockSystemName(Room room) { return room == Room::Office ? "office" : ""; }
    bool IsRoomOpened(Room room) const { return User().UnlockedSystemsData->IsUnlocked(LockSystemName(room)); }

    // Puts furniture in its slots, as far as the player owns it, and clears those without any, as far as they can be empty. The
    // room's computers stay in it as long as the shelf holds them.
    void SetNewItems(Room room, const Furniture& furniture);
    // Pays for a piece of furniture and makes it the player's.
    bool BuyItem(Room room, const Databases::Interior::InteriorItem& item);
    bool IsItemBought(Room room, const Databases::Interior::InteriorItem& item) const;
    // Whether a place can be furnished yet.
    bool IsSlotUnlocked(const FurnitureSlot& slot) const { return slot.UnlockConditions.Check(*User().QuestsData); }

private:
    void SyncLock(const RoomLockInfo& lock);
    void CheckDefaultRoomInfo(Room room);

    Managers::ComputerManager& _computers;
};

}
