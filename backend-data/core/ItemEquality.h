#pragma once

#include "backend-data/Names.h"

namespace QUELVOAPI::Data {

// How collections tell their items apart: by the equality of the items' own type. A shared record counts as what it points
// to; one whose type has no equality is equal only to itself. For the hash, a record with an equality needs a std::hash.
template <class T> struct ItemEquality {
    bool operator()(const T& left, const T& right) const { return left == right; }
    std::size_t operator()(const T& item) const { return std::hash<T>()(item); }
};

template <class T> struct ItemEquality<std::shared_ptr<T>> {
    static constexpr bool IsByValue() {
        static_assert(sizeof(T) > 0, "Include the header of the record.");
        return std::equality_comparable<T>;
    }

    bool operator()(const std::shared_ptr<T>& left, const std::shared_ptr<T>& right) const {
        if constexpr (IsByValue()) {
            if (left && right) return *left == *right;
        }
        return left == right;
    }

    std::size_t operator()(const std::shared_ptr<T>& item) const {
        if constexpr (IsByValue())
            return item ? std::hash<T>()(*item) : 0;
        else
            return std::hash<std::shared_ptr<T>>()(item);
    }
};

}
