#pragma once

#include "engine/values/Exception.h"
#include "foundation/Names.h"

namespace Wirecat::Core::Helpers {

// All values from one to another, both included. Ranges are ordered by where they begin, then by where they end.
template <class T> struct Range {
    T From{};
    T To{};

    constexpr Range() = default;
    constexpr Range(T from, T to) : From(std::move(from)), To(std::move(to)) {
        if (To < From) throw ArgumentException("`from` must be less than or equal to `to`");
    }

    constexpr bool IsInRange(const T& value) const { return !(value < From) && !(To < value); }

    constexpr auto operator<=>(const Range&) const = default;

    static void Members(auto& type) { type.Field("From", &Range::From).Field("To", &Range::To); }
};

using IntRange = Range<int>;

}

// So that a range can be the key of a map.
template <class T> struct std::hash<Wirecat::Core::Helpers::Range<T>> {
    std::size_t operator()(const Wirecat::Core::Helpers::Range<T>& range) const {
        return std::hash<T>()(range.From) * 31 + std::hash<T>()(range.To);
    }
};
