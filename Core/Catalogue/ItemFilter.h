#pragma once

#include "Core/Catalogue/FilterCriterion.h"

namespace Wirecat::Core::Filters {

// Chooses parts that meet all of its conditions, of which there is at most one for each path. Without any, all parts pass.
class ItemFilter {
public:
    // In the place of the one with the same path, if there is one.
    ItemFilter& AddCriterion(FilterCriterion criterion);
    void RemoveCriterion(std::string_view fieldPath);
    void Clear() { _criteria.clear(); }

    bool Contains(std::string_view fieldPath) const;
    const std::vector<FilterCriterion>& Criteria() const { return _criteria; }

    template <class Item> bool Passes(const Item& item) const {
        return std::ranges::all_of(_criteria, [&](const FilterCriterion& criterion) { return criterion.Passes(item); });
    }
    // Returns the items that pass, in their order.
    template <class Items> auto Apply(const Items& items) const {
        std::vector<std::ranges::range_value_t<Items>> passing;
        std::ranges::copy_if(items, std::back_inserter(passing), [&](const auto& item) { return Passes(*item); });
        return passing;
    }

    // Developers read it, a line for each condition.
    std::string ToText() const;
    // The order of the conditions makes no difference.
    bool operator==(const ItemFilter& other) const;

private:
    std::vector<FilterCriterion> _criteria;
};

}
