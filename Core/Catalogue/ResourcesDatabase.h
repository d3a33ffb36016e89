#pragma once

#include "Core/Catalogue/ResourceReference.h"
#include "Core/Wallet/CurrencyTransaction.h"

namespace Wirecat::Core::Databases::UpgradeResources {

// A material for upgrades, as the catalogue tells of it. The player owns single pieces of it.
struct Resource {
    QUELVOAPI::Data::Identifier Identifier;
    // The key under which its name is translated.
    std::string NameKey;
    // The text of its tier, "Epic II".
    std::string Rarity;
    // What one piece costs.
    UserSystem::CurrencyTransaction Price;

    // A new piece to be owned.
    std::shared_ptr<ResourceReference> CreateReference() const {
        return std::make_shared<ResourceReference>(Identifier.CreateRandomized());
    }

    static void Members(auto& type) {
        type.Field("ID", &Resource::Identifier, "Identifier")
            .Field("nameKey", &Resource::NameKey, "NameKey")
            .Field("rarity", &Resource::Rarity, "Rarity")
            .Field("price", &Resource::Price, "Price");
    }
};

// All upgrade resources. The program loads them at its start; from then on they never change.
struct ResourcesDatabase {
    // Null until the catalogue is loaded.
    static inline std::shared_ptr<const ResourcesDatabase> Instance;
    // See CatalogueFile for what happens to entries with errors.
    static std::shared_ptr<const ResourcesDatabase> Load(const std::filesystem::path& file);

    std::vector<Resource> MapResources;

    // The identifier may be that of a resource or of any piece of it. Null when there is none.
    const Resource* GetResourceByIdentifier(const QUELVOAPI::Data::Identifier& identifier) const;

    static void Members(auto& type) { type.Field("mapResources", &ResourcesDatabase::MapResources, "MapResources"); }
};

}
