/*
 * Keeps a list of conditions, and compares and prints it. AddCriterion is what holds the list to
 * one condition for each path, and Contains and RemoveCriterion search by that same path.
 */
#include "Core/Catalogue/ItemFilter.h"

#include "engine/values/Text.h"

namespace Wirecat::Core::Filters {

ItemFilter& ItemFilter::AddCriterion(FilterCriterion criterion) {
    const auto old = std::ranges::find(_criteria, criterion.FieldPath(), &FilterCriterion::FieldPath);
    // A new path goes to the end, while a known one is replaced in place, so the others keep their
    // order.
    if (old == _criteria.end())
        _criteria.push_back(std::move(criterion));
    else
        *old = std::move(criterion);
    return *this;
}

void ItemFilter::RemoveCriterion(std::string_view fieldPath) {
    // Conditions are moved while this runs, so `fieldPath` must not point into the path of one
    // held here.
    std::erase_if(_criteria, [&](const FilterCriterion& criterion) { return criterion.FieldPath() == fieldPath; });
}

bool ItemFilter::Contains(std::string_view fieldPath) const {
    return std::ranges::find(_criteria, fieldPath, &FilterCriterion::FieldPath) != _criteria.end();
}

std::string ItemFilter::ToText() const {
    std::vector<std::string> lines;
    for (const FilterCriterion& criterion : _criteria) lines.push_back(criterion.ToText());
    return Text::Join(lines, "\n");
}

bool ItemFilter::operator==(const ItemFilter& other) const { return std::ranges::is_permutation(_criteria, other._criteria); }

}
