#pragma once

#include "Core/Catalogue/ComputerItemsDb.h"
#include "screens/catalogue/InventoryItemKeeper.h"

namespace Wirecat {

// Makes stacks of the single parts that the player owns. Like ones lie together, in the order in which they come.
struct TransferItems {
    using ItemCategory = Core::Databases::ItemCategory;
    using Item = InventoryItemKeeper::ItemPointer;
    using Stacks = std::vector<std::shared_ptr<InventoryItemKeeper>>;

    // The player's new parts of these kinds.
    static Stacks GetInventoryItems(ItemCategory activeCategory, const Core::Filters::ItemFilter& filter = {});
    // Returns stacks of parts that came out of computers; no kind stands for all.
    static Stacks GetUsedInventoryItems(ItemCategory activeCategory, const Core::Filters::ItemFilter& filter = {});

    // What lies together has the same group. Among used parts those of each customer lie apart, and what is neither used nor a
    // customer's lies alone.
    static std::string GetGroup(const Core::ComputerItemReference& reference, bool isAmongUsed);
    // Takes whatever parts, and makes stacks of whatever kind. `begin` is asked for a new one each time that a group begins; null
    // leaves the whole group out.
    template <class Stack>
    static std::vector<std::shared_ptr<Stack>> MakeStacks(const auto& references, bool areUsed,
                                                          const std::function<std::shared_ptr<Stack>(const Item&)>& begin) {
        std::vector<std::shared_ptr<Stack>> stacks;
        std::unordered_map<std::string, std::shared_ptr<Stack>> known;
        for (const auto& reference : references) {
            const auto [group, isNew] = known.try_emplace(GetGroup(*reference, areUsed));
            if (isNew) {
                group->second = begin(Core::Databases::ComputerItemsDb::Instance->GetItem(*reference));
                if (group->second) stacks.push_back(group->second);
            }
            if (group->second) group->second->Add(reference);
        }
        return stacks;
    }
};

}
