#include "Core/Catalogue/IComputerItemsGetter.h"

namespace Wirecat::Core::ComputerSystem {

int IComputerItemsGetter::Count(Databases::ItemCategory category) const {
    int count = 0;
    EachItem([&](const ComputerItemReference&, const Item& item) { count += item->Category() & category; });
    return count;
}

bool IComputerItemsGetter::IsSlotBusy(Databases::ItemCategory category, int slot) const {
    bool isBusy = false;
    EachItem([&](const ComputerItemReference& reference, const Item& item) {
        isBusy = isBusy || (reference.Slot == slot && item->Category() & category);
    });
    return isBusy;
}

std::vector<IComputerItemsGetter::Item> IComputerItemsGetter::GetItems(Databases::ItemCategory category) const {
    std::vector<Item> items;
    EachItem([&](const ComputerItemReference&, const Item& item) {
        if (item->Category() & category) items.push_back(item);
    });
    return items;
}

}
