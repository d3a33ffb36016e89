#pragma once

#include "engine/collections/OrderedTable.h"

namespace Engine {

// A dictionary that is walked in the order in which its entries were added: `for (auto& [key, value] : map)`.
// See OrderedTable for what happens when entries are removed.
template <class Key, class Value> class OrderedMap : public OrderedTable<Key, std::pair<const Key, Value>> {
    using Table = OrderedTable<Key, std::pair<const Key, Value>>;
    using typename Table::Wanted;

public:
    using key_type = Key;
    using mapped_type = Value;
    using iterator = typename Table::template Walk<std::pair<const Key, Value>&>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<std::pair<const Key, Value>> entries) {
        for (const auto& [key, value] : entries) Add(key, value);
    }

    // The value of the key, made anew where there is none.
    Value& operator[](Wanted key) {
        if (Value* value = Find(key)) return *value;
        return Table::AddEntry(std::piecewise_construct, std::forward_as_tuple(key), std::tuple<>()).first->second;
    }
    // Says whether it was added; a value that is there already stays.
    bool Add(Key key, Value value) { return Table::AddEntry(std::move(key), std::move(value)).second; }

    // None where there is no such key.
    Value* Find(Wanted key) {
        auto* entry = Table::FindEntry(key);
        return entry ? &entry->second : nullptr;
    }
    const Value* Find(Wanted key) const { return const_cast<OrderedMap*>(this)->Find(key); }

    using Table::begin;
    using Table::end;
    iterator begin() { return {Table::_places, 0}; }
    iterator end() { return {Table::_places, Table::NoPlace}; }
};

}
