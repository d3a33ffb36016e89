#pragma once

#include "Core/Costs/CostKinds.h"
#include "Core/Rooms/Room.h"

namespace Wirecat::Core::Rooms {

// A piece of rubbish in a room, which the player can have cleared away.
struct DirtyItem {
    // The player's record knows it by this, so it never changes. It is also told to the player.
    std::string Id;
    // Its picture and texts bear this name.
    std::string Name;
    CostSystem::CurrencyCost CurrencyCost;
    // The furniture that comes to light in the place where it lay; empty for none.
    std::string ReplacementFurnitureId;
    // What has to go first.
    std::vector<std::string> BlockedBy;
};

const std::vector<DirtyItem>& DirtyItems(Databases::Interior::Room room);

}
