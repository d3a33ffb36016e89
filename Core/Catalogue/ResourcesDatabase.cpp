/*
 * Loads the upgrade resources and finds one by its identifier.
 */
#include "Core/Catalogue/ResourcesDatabase.h"

#include "Core/Catalogue/CatalogueFile.h"

namespace Wirecat::Core::Databases::UpgradeResources {

std::shared_ptr<const ResourcesDatabase> ResourcesDatabase::Load(const std::filesystem::path& file) {
    return CatalogueFile::Load<ResourcesDatabase>(file);
}

const Resource* ResourcesDatabase::GetResourceByIdentifier(const QUELVOAPI::Data::Identifier& identifier) const {
    // Compares the base on both sides, so the random part of a piece's identifier doesn't matter.
    // The pointer returned leads into MapResources and is valid only as long as this database
    // lives.
    const auto resource = std::ranges::find(MapResources, identifier.Base(), [](const Resource& one) { return one.Identifier.Base(); });
    return resource == MapResources.end() ? nullptr : &*resource;
}

}
