#pragma once

#include "Core/User/LootBoxInfo.h"
#include "backend-data/core/CappedObservableCollection.h"

namespace Wirecat::Core::Databases::UpgradeResources {

// One piece of a resource. Its identifier tells which resource it is, and tells it from all other pieces.
struct ResourceReference {
    QUELVOAPI::Data::Identifier Identifier;

    static void Members(auto& type) { type.Field("Identifier", &ResourceReference::Identifier); }
};

}

namespace Wirecat::Core::UserSystem {

// What the player owns.
struct Inventory {
    QUELVOAPI::Data::CappedObservableCollection<std::shared_ptr<Databases::UpgradeResources::ResourceReference>> UpgradeResources{30};
    QUELVOAPI::Data::RangeObservableCollection<std::shared_ptr<LootBoxInfo>> LootBoxes;

    static void Members(auto& type) {
        type.Field("upgradeResources", &Inventory::UpgradeResources, "UpgradeResources")
            .Field("lootBoxes", &Inventory::LootBoxes, "LootBoxes");
    }
};

}
