#pragma once

#include "Core/Computer/BuilderBase.h"
#include "Core/Rooms/Room.h"
#include "backend-data/core/CappedObservableCollection.h"

namespace Wirecat::Core::UserSystem {
class User;
}

namespace Wirecat::Core::Managers {
class ComputerManager;
}

namespace Wirecat::Core::ComputerSystem {

// What the building screen works with: a computer of the player's, or a new one, and their loose parts, all of them copies until
// `Build`. A part that leaves the computer goes to the others, and must find room there. Whoever ends it without building has
// changed nothing.
//
//     BuildingManager manager(computer, *User::Instance, *UserService::Managers().ComputerManager);
//     manager.TryChangeItem(manager.Items()[0], 0);
//     manager.Build(room);
class BuildingManager : public BuilderBase, public Listener {
public:
    using Stock = QUELVOAPI::Data::CappedObservableCollection<Reference>;

    BuildingManager(const ComputerSystem::Computer& computer, UserSystem::User& user, Managers::ComputerManager& computers,
                    std::shared_ptr<const Databases::ComputerItemsDb> db = Databases::ComputerItemsDb::Instance);
    BuildingManager(const BuildingManager&) = delete;

    // The player's own parts, and those that are used or belong to an order. Both tell of their changes, also of those that
    // happen to the player's inventory in the meantime.
    Stock& Items() { return _items.Parts; }
    Stock& UsedItems() { return _usedItems.Parts; }

    // Gives the player the computer, if it would run: in the place of the old one, or a new one in the room or wherever there is
    // room. It is the last thing to do here.
    FitResult Build(Databases::Interior::Room room = Databases::Interior::Room::Attic);

protected:
    Reference Find(const Reference& part) const override;
    FitResult CanTakeOut(const std::vector<Reference>& parts) const override;
    void OnChanged(const ChangeResult& result, FormerPlaces) override;

private:
    using Inventory = QUELVOAPI::Data::CappedObservableCollection<Reference>;

    // A copy of one of the player's lists.
    struct StockCopy {
        Inventory& Original;
        Stock Parts;
        // The parts that the original had when we last looked.
        std::unordered_set<std::string> KnownIds;
    };

    bool BelongsToUsed(const ComputerItemReference& part) const;
    void Follow(StockCopy& stock);
    // Repeats here what was added to the player's list or taken from it elsewhere.
    void Update(StockCopy& stock);
    void Commit(StockCopy& stock);

    UserSystem::User& _user;
    Managers::ComputerManager& _computers;
    StockCopy _items;
    StockCopy _usedItems;
};

}
