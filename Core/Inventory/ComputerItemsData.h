#pragma once

#include "engine/collections/OrderedSet.h"
#include "engine/objects/Event.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

// The kinds of parts that the player has ever had, by their IDs in the catalogue.
class FoundItemsData {
public:
    Event<const std::string&> OnItemAdded;
    Event<const std::string&> OnItemRemoved;
    // Raised after each of these, and when all are forgotten.
    Event<> OnItemsChanged;

    int Count() const { return _items.Count(); }
    bool Contains(const std::string& itemId) const { return _items.Contains(itemId); }
    // Says whether it is new.
    bool Add(const std::string& itemId) {
        if (!_items.Add(itemId)) return false;
        OnItemAdded(itemId);
        OnItemsChanged();
        return true;
    }
    // Says whether it was there.
    bool Remove(const std::string& itemId) {
        if (!_items.Remove(itemId)) return false;
        OnItemRemoved(itemId);
        OnItemsChanged();
        return true;
    }
    void Clear() {
        _items.Clear();
        OnItemsChanged();
    }

    static void Members(auto& type) { type.Field("items", &FoundItemsData::_items); }

private:
    OrderedSet<std::string> _items;
};

struct ComputerItemsData {
    FoundItemsData FoundItems;

    static void Members(auto& type) { type.Field("foundItemsData", &ComputerItemsData::FoundItems); }
};

}
