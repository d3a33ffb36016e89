#pragma once

#include "engine/collections/OrderedMap.h"
#include "engine/values/Exception.h"
#include "foundation/Names.h"

namespace Wirecat {

// A table that people write by hand in data files: a list of pairs, in which the first one of several with the same key
// counts. A key that isn't there has an empty value.
template <class Key, class Value> struct CustomDictionary {
    struct Pair {
        Key key{};
        Value value{};
        static void Members(auto& type) { type.Field("key", &Pair::key).Field("value", &Pair::value); }
    };
    std::vector<Pair> dictionary;

    int Count() const { return static_cast<int>(dictionary.size()); }
    void Add(Key key, Value value) { dictionary.push_back({std::move(key), std::move(value)}); }
    Value operator[](const Key& key) const {
        const auto pair = std::ranges::find(dictionary, key, &Pair::key);
        return pair == dictionary.end() ? Value() : pair->value;
    }
    // Changes nothing where there is no such key.
    void Set(const Key& key, Value value) {
        const auto pair = std::ranges::find(dictionary, key, &Pair::key);
        if (pair != dictionary.end()) pair->value = std::move(value);
    }

    // A copy that is quick to search. Throws an ArgumentException when a key stands there twice.
    OrderedMap<Key, Value> ReturnOrdenaryDictionary() const {
        OrderedMap<Key, Value> map;
        for (const auto& [key, value] : dictionary) {
            if (!map.Add(key, value)) throw ArgumentException("An item with the same key has already been added.");
        }
        return map;
    }

    static void Members(auto& type) { type.Field("dictionary", &CustomDictionary::dictionary); }
};

}
