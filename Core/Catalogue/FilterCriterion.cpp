/*
 * Tests one member against the values of a condition. Accepts picks the test, and IsIn serves the
 * four comparisons that ask for membership. Equals is the same test as In, and NotEquals the same
 * as NotIn, so Equals with several values accepts any one of them.
 */
#include "Core/Catalogue/FilterCriterion.h"

#include "engine/values/Text.h"

namespace Wirecat::Core::Filters {

bool FilterCriterion::Accepts(const AnyValue& member) const {
    switch (_comparison) {
    case Comparison::Equals:
    case Comparison::In:
        return IsIn(member);
    case Comparison::NotEquals:
    case Comparison::NotIn:
        return !IsIn(member);
    case Comparison::Range:
        // The lower end must be given first, and values between the first and the last are
        // ignored. This case and those below need at least one value, since front() of an empty
        // vector is undefined.
        return member >= _values.front() && member <= _values.back();
    case Comparison::GreaterThan:
        return member > _values.front();
    case Comparison::GreaterThanOrEqual:
        return member >= _values.front();
    case Comparison::LessThan:
        return member < _values.front();
    case Comparison::LessThanOrEqual:
        return member <= _values.front();
    }
    return false;
}

bool FilterCriterion::IsIn(const AnyValue& member) const {
    const Type& type = member.GetType();
    if (type.Kind != TypeKind::List) return std::ranges::find(_values, member) != _values.end();
    bool isIn = false;
    // Goes down into lists within lists. An empty list is in nothing, so NotIn accepts it.
    type.Each(member.Get(), [&](const void*, const void* element) { isIn = isIn || IsIn(AnyValue::At(element, *type.Element)); });
    return isIn;
}

std::string FilterCriterion::ToText() const {
    std::vector<std::string> values;
    for (const AnyValue& value : _values) values.push_back(value.ToText());
    return _fieldPath + " " + NameOf(_comparison) + " " + Text::Join(values, ", ");
}

bool FilterCriterion::operator==(const FilterCriterion& other) const {
    // Looking both ways compares the values as sets, so {1, 1, 2} equals {1, 2}.
    const auto hasAll = [](const std::vector<AnyValue>& values, const std::vector<AnyValue>& wanted) {
        return std::ranges::all_of(wanted, [&](const AnyValue& value) { return std::ranges::find(values, value) != values.end(); });
    };
    return _fieldPath == other._fieldPath && _comparison == other._comparison && hasAll(_values, other._values) &&
           hasAll(other._values, _values);
}

}
