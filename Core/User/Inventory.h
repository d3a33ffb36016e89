/*
 * Keeps the player's upgrade resources in a collection created with a cap of 30, and names the
 * field under which they are stored.
 */
#pragma once

#include "Core/Catalogue/ResourceReference.h"
#include "backend-data/core/CappedObservableCollection.h"

namespace Wirecat::Core::UserSystem {

// What the player owns.
struct Inventory {
    QUELVOAPI::Data::CappedObservableCollection<std::shared_ptr<Databases::UpgradeResources::ResourceReference>> UpgradeResources{30};

    static void Members(auto& type) { type.Field("upgradeResources", &Inventory::UpgradeResources, "UpgradeResources"); }
};

}
