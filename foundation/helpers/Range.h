#pragma once

#include "engine/values/Exception.h"
#include "engine/values/Format.h"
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

    // Below zero for a value before the range, above zero for one behind it.
    constexpr int CompareToValue(const T& value) const { return value < From ? -1 : To < value ? 1 : 0; }
    constexpr bool IsInRange(const T& value) const { return CompareToValue(value) == 0; }
    // One value in common is enough.
    constexpr bool Overlaps(const Range& other) const { return !(To < other.From) && !(other.To < From); }

    constexpr auto operator<=>(const Range&) const = default;

    // "[3..7]"
    std::string ToText() const { return Format("[{0}..{1}]", From, To); }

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
