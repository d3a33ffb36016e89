#pragma once

#include "Core/Catalogue/ItemReference.h"

namespace Wirecat::Core::ComputerSystem {

// The parts that are built into a computer, in the order of their kinds: each stands behind the one that it is mounted on. No
// part is there twice. A copy has copies of the parts.
class ComputerItemSet {
public:
    using value_type = std::shared_ptr<ComputerItemReference>;

    ComputerItemSet() = default;
    ComputerItemSet(const ComputerItemSet& other);
    ComputerItemSet(ComputerItemSet&&) = default;
    ComputerItemSet& operator=(ComputerItemSet other) {
        _items.swap(other._items);
        return *this;
    }

    int Count() const { return static_cast<int>(_items.size()); }
    auto begin() const { return _items.begin(); }
    auto end() const { return _items.end(); }

    // Says whether it is new. What is no part of a computer throws.
    bool Add(value_type item);
    // Says whether there was one of that ID.
    bool Remove(std::string_view id);

private:
    std::vector<value_type> _items;
};

}
