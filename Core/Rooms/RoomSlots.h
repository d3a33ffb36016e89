#pragma once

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
};

const std::vector<FurnitureSlot>& RoomSlots(Databases::Interior::Room room);

}
