/*
 * Checks a power supply against the parts already installed, and adds its wattage to the displayed
 * fields.
 */
#include "Core/Catalogue/PowerSupply.h"

#include "Core/Catalogue/IComputerItemsGetter.h"
#include "Core/Catalogue/PCCase.h"

namespace Wirecat::Core::Databases::ComputerItems {

using ComputerSystem::ComputerError;

FitResult PowerSupply::FitsInto(const IComputerItemsGetter& computer, int) const {
    if (computer.HasItem<PowerSupply>())
        return FitResult::Refused(ComputerError::Physical("Power supply is already inserted", "power_supply_is_inserted"));
    FitResult fit;
    // Doesn't return here, so a missing case and a lack of power can be reported together.
    if (!computer.HasItem<PCCase>()) fit.Refuse(ComputerError::NoCase());

    ItemsDetails::WattUnit needed;
    // The supply itself isn't in this sum, as a computer that has one was turned away above. A
    // case with 3 fan slots adds 6 W.
    computer.EachItem(ItemCategory::All, [&](const ComputerItemReference&, const auto& item) { needed += item->PowerConsumption(); });
    // Needing exactly the full wattage is still enough: 450 W of parts on a 450 W supply gives no
    // warning.
    if (needed > Wattage) {
        fit.Warn(ComputerError::Logical("Not enough power. Needed: " + needed.ToText() + ". Got: " + Wattage.ToText(), "not_enough_power"));
    }
    return fit;
}

OrderedMap<std::string, std::string> PowerSupply::VisualizeFields() const {
    auto fields = ComputerItem::VisualizeFields();
    fields.Add("ITEMS_INFO/wattage", Readable(Wattage));
    return fields;
}

}
