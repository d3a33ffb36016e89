/*
 * Loads the furniture catalogue and tells the room of a piece from its ID.
 */
#include "Core/Rooms/InteriorItemsDb.h"

#include "Core/Catalogue/CatalogueFile.h"

namespace Wirecat::Core::Databases::Interior {

std::shared_ptr<const InteriorItemsDb> InteriorItemsDb::Load(const std::filesystem::path& file) {
    return CatalogueFile::Load<InteriorItemsDb>(file);
}

// The prefix is case-sensitive: "OR-005" belongs to the attic, "Of-005" to the office.
Room InteriorItemsDb::GetRoomById(std::string_view id) {
    if (id.starts_with("OR")) return Room::Attic;
    if (id.starts_with("Of")) return Room::Office;
    throw ArgumentException("Room not found: " + std::string(id));
}

}
