/*
 * Turns the player's copies into stacks for a list, narrowed by category and filter. New and used
 * parts come from separate lists of the inventory and pass through the same Make. Used stacks also
 * get a key of their own, since one part can appear there in several stacks.
 */
#include "screens/catalogue/TransferItems.h"

#include "Core/Inventory/Inventory.h"
#include "Core/User/User.h"

namespace Wirecat {

using Core::Databases::ItemCategory;
using Core::Filters::ItemFilter;
using Core::UserSystem::User;

namespace {

TransferItems::Stacks Make(const auto& references, bool areUsed, ItemCategory categories, const ItemFilter& filter) {
    return TransferItems::MakeStacks<InventoryItemKeeper>(references, areUsed, [&](const TransferItems::Item& item) {
        // Categories are bit flags, and this asks whether the part's bits all lie within the
        // wanted ones: 0100 fits into 0110, but 1000 would make it 1110 and fails.
        const bool isWanted = (item->Category() | categories) == categories && filter.Passes(*item);
        return isWanted ? std::make_shared<InventoryItemKeeper>(item) : nullptr;
    });
}

}

std::string TransferItems::GetGroup(const Core::ComputerItemReference& reference, bool isAmongUsed) {
    std::string group(reference.DatabaseID());
    // Among used parts, those that are used themselves still group by part alone.
    if (!isAmongUsed || reference.IsPartUsed()) return group;
    // The others group by part and order if they belong to one; a copy of the player's own stands
    // alone under its ID.
    return reference.IsOrderPart() ? group + " " + reference.GetOrderId() : reference.ID;
}

TransferItems::Stacks TransferItems::GetInventoryItems(ItemCategory activeCategory, const ItemFilter& filter) {
    return Make(User::Instance->Inventory->ComputerItems, false, activeCategory, filter);
}

TransferItems::Stacks TransferItems::GetUsedInventoryItems(ItemCategory activeCategory, const ItemFilter& filter) {
    Stacks stacks = Make(User::Instance->Inventory->UsedComputerItems, true,
                         activeCategory == ItemCategory::None ? ItemCategory::All : activeCategory, filter);
    // Replaces the default key, the part's ID, which several of these stacks may share. Each stack
    // needs at least one copy here.
    for (const auto& stack : stacks) stack->Key = GetGroup(*stack->ItemsReferences().front(), true);
    return stacks;
}

}
