#pragma once

#include "Core/Catalogue/ComputerItem.h"
#include "engine/data/CallRef.h"

namespace Wirecat::Core::ComputerSystem {

// A computer that is being put together, as the rules of its parts see it.
class IComputerItemsGetter {
public:
    using Item = std::shared_ptr<const Databases::ComputerItems::ComputerItem>;

    virtual ~IComputerItemsGetter() = default;

    // Hands over each installed part, in the computer's order, and what the catalogue says of it: null for one that it doesn't know.
    virtual void EachItem(CallRef<const ComputerItemReference&, const Item&> use) const = 0;

    int Count(Databases::ItemCategory category) const;
    bool IsSlotBusy(Databases::ItemCategory category, int slot) const;

    template <class T> bool HasItem() const { return Count(T::Kind) > 0; }
    template <class T> std::vector<std::shared_ptr<const T>> GetItems() const {
        std::vector<std::shared_ptr<const T>> items;
        EachItem([&](const ComputerItemReference&, const Item& item) {
            if (auto found = std::dynamic_pointer_cast<const T>(item)) items.push_back(std::move(found));
        });
        return items;
    }
    // The first one, or null.
    template <class T> std::shared_ptr<const T> GetItem() const {
        const auto items = GetItems<T>();
        return items.empty() ? nullptr : items.front();
    }
};

}
