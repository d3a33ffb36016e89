/*
 * Answers questions about the installed parts by walking them with EachItem. Nothing is kept
 * between calls, so each answer costs a walk of its own.
 */
#include "Core/Catalogue/IComputerItemsGetter.h"

namespace Wirecat::Core::ComputerSystem {

int IComputerItemsGetter::Count(Databases::ItemCategory category) const {
    int count = 0;
    EachItem(category, [&](const ComputerItemReference&, const Item&) { ++count; });
    return count;
}

bool IComputerItemsGetter::IsSlotBusy(Databases::ItemCategory category, int slot) const {
    bool isBusy = false;
    // Only parts of the given category are looked at, so a SATA drive in slot 0 doesn't make slot
    // 0 busy for M.2.
    EachItem(category, [&](const ComputerItemReference& reference, const Item&) { isBusy = isBusy || reference.Slot == slot; });
    return isBusy;
}

std::vector<IComputerItemsGetter::Item> IComputerItemsGetter::GetItems(Databases::ItemCategory category) const {
    std::vector<Item> items;
    EachItem(category, [&](const ComputerItemReference&, const Item& item) { items.push_back(item); });
    return items;
}

}
