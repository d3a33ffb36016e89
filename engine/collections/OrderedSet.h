#pragma once

#include "engine/collections/OrderedTable.h"

namespace Engine {

// Elements that are there once each, walked in the order in which they were added. See OrderedTable for what happens
// when some are removed.
template <class T> class OrderedSet : public OrderedTable<T, T> {
public:
    OrderedSet() = default;
    OrderedSet(std::initializer_list<T> elements) {
        for (const T& element : elements) Add(element);
    }

    // Says whether it is new.
    bool Add(T element) { return OrderedTable<T, T>::AddEntry(std::move(element)).second; }
};

}
