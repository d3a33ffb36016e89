#pragma once

#include "Core/Catalogue/ComputerItem.h"
#include "engine/data/CallRef.h"

namespace Wirecat::Core::ComputerSystem {

// A computer that is being put together, as the rules of its parts see it.
class IComputerItemsGetter {
public:
    using Item = std::shared_ptr<const Databases::ComputerItems::ComputerItem>;

    virtual ~IComputerItemsGetter() = default;

    // Hands over each installed part of those kinds, in the computer's order, and what the catalogue says of it.
    virtual void EachItem(Databases::ItemCategory category, CallRef<const ComputerItemReference&, const Item&> use) const = 0;

    int Count(Databases::ItemCategory category) const;
    bool IsSlotBusy(Databases::ItemCategory category, int slot) const;
    // One for each part of those kinds, so there may be the same several times.
    std::vector<Item> GetItems(Databases::ItemCategory category) const;

    template <class T> bool HasItem() const { return Count(T::Kind) > 0; }
    template <class T> std::vector<std::shared_ptr<const T>> GetItems() const {
        std::vector<std::shared_ptr<const T>> items;
        EachItem(T::Kind,
                 [&](const ComputerItemReference&, const Item& item) { items.push_back(std::static_pointer_cast<const T>(item)); });
        return items;
    }
    // The first one, or null.
    template <class T> std::shared_ptr<const T> GetItem() const {
        std::shared_ptr<const T> first;
        EachItem(T::Kind, [&](const ComputerItemReference&, const Item& item) {
            if (!first) first = std::static_pointer_cast<const T>(item);
        });
        return first;
    }
};

}
