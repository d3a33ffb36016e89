#pragma once

#include "Core/Catalogue/ItemDatabase.h"
#include "Core/Rooms/InteriorItem.h"
#include "Core/Rooms/Room.h"
#include "engine/collections/OrderedMap.h"

namespace Wirecat::Core::Databases::Interior {

struct SetupBoosterInfo {
    // How many pieces of a set have to stand in the room.
    int RequiredItems = 0;

    static void Members(auto& type) { type.Field("RequiredItems", &SetupBoosterInfo::RequiredItems); }
};

// All furniture, room by room. The program loads it at its start; from then on it never changes.
class InteriorItemsDb {
public:
    // Null until the catalogue is loaded.
    static inline std::shared_ptr<const InteriorItemsDb> Instance;
    // See CatalogueFile for what happens to entries with errors.
    static std::shared_ptr<const InteriorItemsDb> Load(const std::filesystem::path& file);

    ItemDatabase<InteriorItem> Attic;
    ItemDatabase<InteriorItem> Office;
    // What makes a set complete, by its name.
    OrderedMap<Room, OrderedMap<std::string, SetupBoosterInfo>> SetBoost;

    const ItemDatabase<InteriorItem>& operator[](Room room) const { return room == Room::Attic ? Attic : Office; }
    // Throws for what is no furniture.
    static Room GetRoomById(std::string_view id);

    static void Members(auto& type) {
        type.Field("attic", &InteriorItemsDb::Attic).Field("office", &InteriorItemsDb::Office).Field("boosts", &InteriorItemsDb::SetBoost);
    }
};

}
