/*
 * Decides which facts the filter panel offers for a kind of part. A fixed table lists the
 * candidates of each kind, and PropertiesOf keeps those that can tell parts apart, in the order of
 * the table.
 */
#include "screens/inventory/first/FiltersController.h"

#include "Core/Catalogue/ComputerItemsDb.h"

namespace Wirecat {

using Core::Databases::ItemCategory;

namespace {

// The ways to them, which are the keys of their names too.
const std::map<ItemCategory, std::vector<std::string_view>> FieldPaths{
    {ItemCategory::Case, {"RGB", "Manufacturer", "Rarity", "Color", "FormFactor", "PowerSupply"}},
    {ItemCategory::Motherboard,
     {"RGB", "Manufacturer", "Rarity", "Color", "FormFactor", "MemoryType", "Socket", "Chipset", "MemoryMax", "Slots.RAM", "Slots.GPU",
      "Slots.SATA", "Slots.M2"}},
    {ItemCategory::CPU,
     {"RGB", "Manufacturer", "Rarity", "Color", "Socket", "CoreCount", "ThreadCount", "CoreClock", "BoostClock", "IntegratedGraphics",
      "TDP"}},
    {ItemCategory::RAM, {"RGB", "Manufacturer", "Rarity", "Color", "MemoryType", "Capacity", "MemoryClock", "MemoryBoostClock"}},
    {ItemCategory::GPU,
     {"RGB", "Manufacturer", "Rarity", "Color", "Chipset", "Memory", "CoreClock", "BoostClock", "MemoryClock", "MemoryBoostClock", "TDP"}},
    {ItemCategory::Cooler, {"RGB", "Manufacturer", "Rarity", "Color", "Type", "Socket", "FanCount", "TDP"}},
    {ItemCategory::PowerSupply, {"RGB", "Manufacturer", "Rarity", "Color", "Wattage"}},
    {ItemCategory::ThermalGrease, {"Manufacturer", "Rarity", "Color", "Conduction", "Capacity"}},
    {ItemCategory::Drive, {"RGB", "Manufacturer", "Rarity", "Color", "Capacity", "Category"}}};

}

std::vector<FiltersPanelController::Property> FiltersController::PropertiesOf(ItemCategory category) const {
    std::vector<Property> properties;
    // A category that isn't in the table, such as None, makes at() throw. The first inventory
    // turns its filter key off for None.
    for (const std::string_view path : FieldPaths.at(category)) {
        // The values come from the database of parts, not from what the player owns, so the choice
        // doesn't shrink with the inventory. A fact with the values 4 and 6 is offered, one with
        // just 4 isn't.
        if (Core::Databases::ComputerItemsDb::Instance->GetDistinctFieldValues(category, std::string(path)).size() > 1)
            properties.push_back({path == "Category" ? "Type" : path, path});
    }
    return properties;
}

}
