#pragma once

#include "engine/data/MemberPath.h"
#include "foundation/Names.h"

namespace Wirecat::Core::Filters {

// How a member is compared with the values of a condition. A member that is a list is In them when one of its elements is. A range includes
// both its ends.
enum class Comparison { Equals, NotEquals, In, NotIn, Range, GreaterThan, GreaterThanOrEqual, LessThan, LessThanOrEqual };

// One condition on parts, or on any other records. It looks at the member to which a path leads, and compares it with values of its own:
//
//     FilterCriterion("Slots.GPU", Comparison::GreaterThanOrEqual, 2)
//     FilterCriterion("Rarity", Comparison::In, "Epic I", "Epic II")
//     FilterCriterion("FormFactor", Comparison::In, pcCase.FormFactor)
//     FilterCriterion("Category", Comparison::Equals, ItemCategory::SATA)
//
// A part without such a member never passes, whatever the comparison.
class FilterCriterion {
public:
    template <class... Value>
    FilterCriterion(std::string fieldPath, Comparison comparison, const Value&... values)
        : _fieldPath(std::move(fieldPath)), _path(_fieldPath), _comparison(comparison) {
        (Add(values), ...);
    }

    const std::string& FieldPath() const { return _fieldPath; }
    const std::vector<AnyValue>& Values() const { return _values; }

    template <class Item> bool Passes(const Item& item) const {
        bool passes = false;
        _path.Read(item, [&](const AnyValue& member) { passes = Accepts(member); });
        return passes;
    }
    // Only developers read it.
    std::string ToText() const;
    // The order of the values makes no difference.
    bool operator==(const FilterCriterion& other) const;

private:
    template <class T> void Add(const T& value) {
        if constexpr (std::same_as<T, AnyValue>)
            _values.push_back(value);
        else if constexpr (std::convertible_to<const T&, std::string_view>)
            _values.emplace_back(std::string(std::string_view(value)));
        else if constexpr (std::ranges::range<T>)
            for (const auto& element : value) Add(element);
        else
            _values.emplace_back(value);
    }
    bool Accepts(const AnyValue& member) const;
    bool IsIn(const AnyValue& member) const;

    std::string _fieldPath;
    MemberPath _path;
    Comparison _comparison;
    std::vector<AnyValue> _values;
};

}
