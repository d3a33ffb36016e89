#pragma once

#include "Core/Catalogue/ItemReference.h"
#include "Core/Catalogue/ResourceReference.h"
#include "Core/Computer/Computer.h"
#include "Core/LootBoxes/LootBoxInfo.h"
#include "backend-data/core/UpgradableCappedCollection.h"
#include "engine/collections/OrderedSet.h"

namespace Wirecat::Core::UserSystem {

// What the player owns. Kinds of parts are known by their IDs in the catalogue.
struct Inventory {
    static constexpr int UsedComputerItemsCapacity = 100;

    Inventory() { UsedComputerItems.SetCapacity(UsedComputerItemsCapacity); }

    // Those that stand in the rooms, one for each place there: the places of one room after those of the other. Null where none stands.
    QUELVOAPI::Data::RangeObservableCollection<std::shared_ptr<ComputerSystem::Computer>> Computers;

    using ComputerItemsCollection = QUELVOAPI::Data::UpgradableCappedCollection<std::shared_ptr<ComputerItemReference>>;
    // Parts that lie loose. The rules give them a capacity by their level.
    ComputerItemsCollection ComputerItems;
    // Parts that came out of computers.
    ComputerItemsCollection UsedComputerItems;
    // Where a part belongs when it lies loose.
    ComputerItemsCollection& DrawerOf(const ComputerItemReference& part) {
        return part.IsOrderPart() || part.IsPartUsed() ? UsedComputerItems : ComputerItems;
    }
    // The kinds of parts that were tested.
    OrderedSet<std::string> BenchmarkedItems;
    QUELVOAPI::Data::CappedObservableCollection<std::shared_ptr<Databases::UpgradeResources::ResourceReference>> UpgradeResources{30};
    QUELVOAPI::Data::RangeObservableCollection<std::shared_ptr<LootBoxInfo>> LootBoxes;
    // The kinds of parts that the player doesn't want to sell.
    OrderedSet<std::string> LockedItems;
    // Computers that wait for a place in a room.
    QUELVOAPI::Data::RangeObservableCollection<std::shared_ptr<ComputerSystem::Computer>> ComputerBoxes;

    static void Members(auto& type) {
        type.Field("computers", &Inventory::Computers)
            .Field("computerItems", &Inventory::ComputerItems)
            .Field("usedComputerItems", &Inventory::UsedComputerItems)
            .Field("benchmarkedItems", &Inventory::BenchmarkedItems)
            .Field("upgradeResources", &Inventory::UpgradeResources)
            .Field("lootBoxes", &Inventory::LootBoxes)
            .Field("lockedItems", &Inventory::LockedItems)
            .Field("computerBoxes", &Inventory::ComputerBoxes);
    }
};

}
