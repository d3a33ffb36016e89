#pragma once

#include "Core/Rooms/Conditions.h"
#include "Core/Rooms/Room.h"

namespace Wirecat::Core::Rooms {

// A place in a room for one piece of furniture.
struct FurnitureSlot {
    // The player's record knows it by this, so it never changes.
    std::string SlotId;
    // The type of the furniture that fits: "PCShelf".
    std::string PlaceModel;
    // What stands there until the player chooses something else; empty for nothing.
    std::string DefaultFurniture;
    bool CanBeEmpty = true;
    // What has to be done before it can be furnished.
    Conditions::ConditionsProcessor UnlockConditions = {};
};

// A room that opens when a quest is done. The rest of the game knows it by the name of a system that is locked until then.
struct RoomLockInfo {
    Databases::Interior::Room Room = Databases::Interior::Room::Office;
    std::string ChapterId;
    std::string QuestId;
    std::string RoomLockName;
};

const std::vector<RoomLockInfo>& RoomLocks();
const std::vector<FurnitureSlot>& RoomSlots(Databases::Interior::Room room);

}
