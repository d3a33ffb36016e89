/*
 * Makes the power supply's filter depend on the other parts, and turns a valid set of parts into a
 * new computer.
 */
#include "Core/Computer/ComputerBuilder.h"

namespace Wirecat::Core::ComputerSystem {

using Databases::ItemCategory;
using Databases::ComputerItems::ItemsDetails::WattUnit;
using Filters::Comparison;
using Filters::FilterCriterion;

std::vector<FilterCriterion> ComputerBuilder::GetFilters(ItemCategory category) const {
    if (category != ItemCategory::PowerSupply) return BuilderBase::GetFilters(category);
    WattUnit needed;
    // Counts only parts already in, so the supply is best chosen last: 300 W and 150 W ask for at
    // least 450 W.
    for (const Item& item : GetItems(ItemCategory::All)) needed += item->PowerConsumption();
    return {{"Wattage", Comparison::GreaterThanOrEqual, needed}};
}

FitResult ComputerBuilder::Assemble() {
    const FitResult result = IsValid();
    if (result) Computer()->MakeNew(*Db());
    return result;
}

}
