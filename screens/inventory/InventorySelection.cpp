/*
 * Keeps the stacks picked in the inventory, each with the number of its copies to sell, and finds
 * them by the key of the stack. Whether copies can be sold comes from ForSale, which looks at the
 * stack afresh at each call: Pick takes its first count from there and SetSaleCount its upper
 * limit. TotalPrice and PartsToSell then work from the same counts, so the sum shown and the parts
 * handed over belong together.
 */
#include "screens/inventory/InventorySelection.h"

#include "Core/Inventory/ComputerItemsManager.h"

namespace Wirecat {

using Core::Managers::ComputerItemsManager;

void InventorySelection::SetMode(Mode mode) {
    _mode = mode;
    // The picks go even if the mode stays the same.
    Clear();
}

void InventorySelection::Pick(const Stack& stack) {
    // A second pick of the same key is ignored, which keeps a count already set by the player. A
    // stack without anything for sale can still be picked, with a count of 0, so it adds nothing
    // to the price.
    if (!IsSelected(stack->Key)) _picks.push_back({stack, static_cast<int>(ForSale(*stack).size())});
}

void InventorySelection::Unpick(std::string_view key) {
    std::erase_if(_picks, [=](const PickedStack& pick) { return pick.Keeper->Key == key; });
}

int InventorySelection::SaleCount(std::string_view key) const {
    const PickedStack* pick = Find(key);
    return pick ? pick->Count : 0;
}

void InventorySelection::SetSaleCount(std::string_view key, int count) {
    for (PickedStack& pick : _picks) {
        // With 5 copies for sale, 9 becomes 5 and 0 becomes 1: to sell none, the stack has to be
        // unpicked.
        if (pick.Keeper->Key == key) pick.Count = std::clamp(count, 1, static_cast<int>(ForSale(*pick.Keeper).size()));
    }
}

int InventorySelection::TotalPrice() const {
    int total = 0;
    for (const PickedStack& pick : _picks) total += pick.Count * ComputerItemsManager::GetSaleGold(*pick.Keeper->Item);
    return total;
}

std::vector<InventorySelection::Reference> InventorySelection::PartsToSell() const {
    std::vector<Reference> parts;
    for (const PickedStack& pick : _picks) {
        const std::vector<Reference> forSale = ForSale(*pick.Keeper);
        // The first ones are taken in the order of the stack: a count of 2 out of 5 gives the
        // first two.
        std::copy_n(forSale.begin(), pick.Count, std::back_inserter(parts));
    }
    return parts;
}

std::vector<InventorySelection::Stack> InventorySelection::PickedStacks() const {
    std::vector<Stack> stacks;
    for (const PickedStack& pick : _picks) stacks.push_back(pick.Keeper);
    return stacks;
}

std::vector<InventoryItemKeeper::ItemPointer> InventorySelection::ItemsToLock(bool isLocked) const {
    std::vector<InventoryItemKeeper::ItemPointer> items;
    for (const PickedStack& pick : _picks) {
        // The argument is the state wanted, so stacks already in it are left out: true gathers
        // just the unlocked ones.
        if (pick.Keeper->IsLocked() != isLocked) items.push_back(pick.Keeper->Item);
    }
    return items;
}

std::vector<InventorySelection::Reference> InventorySelection::ForSale(const InventoryItemKeeper& stack) {
    std::vector<Reference> forSale;
    // A price of 0 rules out the whole stack before a single copy is looked at.
    if (ComputerItemsManager::GetSaleGold(*stack.Item) == 0) return forSale;
    std::ranges::copy_if(stack.ItemsReferences(), std::back_inserter(forSale),
                         [](const Reference& part) { return InventoryItemKeeper::CanBeSold(*part); });
    return forSale;
}

const InventorySelection::PickedStack* InventorySelection::Find(std::string_view key) const {
    const auto found = std::ranges::find_if(_picks, [=](const PickedStack& pick) { return pick.Keeper->Key == key; });
    // The pointer leads into _picks, so it holds only until the next pick is added or removed.
    return found == _picks.end() ? nullptr : &*found;
}

}
