#pragma once

#include "engine/data/Json.h"
#include "foundation/Names.h"

namespace Wirecat::Core::Databases {

// All items of one kind, in the order of their file, where they are a plain list. The items are shared and never change, so any
// thread may read them, and whoever holds one keeps it when another takes its place.
template <class T> class ItemDatabase {
public:
    using Pointer = std::shared_ptr<const T>;

    ItemDatabase() = default;
    // The last of several items with one ID is found by it.
    explicit ItemDatabase(std::vector<Pointer> items) : _items(std::move(items)) {
        for (const Pointer& item : _items) _itemsById.insert_or_assign(item->ID, item);
    }

    int Count() const { return static_cast<int>(_items.size()); }
    auto begin() const { return _items.begin(); }
    auto end() const { return _items.end(); }

    // Null when there is none.
    Pointer operator[](std::string_view id) const {
        const auto item = _itemsById.find(id);
        return item == _itemsById.end() ? nullptr : item->second;
    }

    // Takes the place of the first item with this ID, or comes last where there is none.
    void Set(std::string_view id, Pointer item) {
        std::vector<Pointer> items = _items;
        const auto old = std::ranges::find_if(items, [&](const Pointer& present) { return present->ID == id; });
        *(old == items.end() ? items.insert(old, nullptr) : old) = std::move(item);
        *this = ItemDatabase(std::move(items));
    }

    void WriteJson(JsonWriter& writer) const {
        writer.BeginList();
        for (const Pointer& item : _items) writer.Write(*item);
        writer.EndList();
    }
    void ReadJson(const JsonView& json) {
        std::vector<Pointer> items;
        for (const JsonView entry : json) {
            if (entry.IsNull()) continue;
            // The JSON names the class of each item only where there are several classes.
            if constexpr (std::is_abstract_v<T>) {
                items.push_back(entry.As<std::shared_ptr<T>>());
            } else {
                items.push_back(std::make_shared<T>(entry.As<T>()));
            }
        }
        *this = ItemDatabase(std::move(items));
    }

private:
    std::vector<Pointer> _items;
    // The keys are the IDs that the items themselves hold.
    std::unordered_map<std::string_view, Pointer> _itemsById;
};

}
