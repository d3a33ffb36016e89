#include "Core/Computer/ComputerItemSet.h"

#include "engine/values/Exception.h"

namespace Wirecat::Core::ComputerSystem {

ComputerItemSet::ComputerItemSet(const ComputerItemSet& other) {
    _items.reserve(other._items.size());
    for (const value_type& item : other) _items.push_back(std::make_shared<ComputerItemReference>(*item));
}

bool ComputerItemSet::Add(value_type item) {
    if (!item) throw ArgumentException("There is no part to add.");
    // Throws when the ID isn't one of a part.
    item->DatabaseID();
    const auto place = std::ranges::partition_point(_items, [&](const value_type& other) { return *other < *item; });
    if (place != _items.end() && **place == *item) return false;
    _items.insert(place, std::move(item));
    return true;
}

bool ComputerItemSet::Remove(std::string_view id) {
    // Nothing is compared after it: the ID may be the part's own, and go with it.
    const auto found = std::ranges::find(_items, id, [](const value_type& item) { return std::string_view(item->ID); });
    if (found == _items.end()) return false;
    _items.erase(found);
    return true;
}

}
