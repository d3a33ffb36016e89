/*
 * Describes a power supply by its wattage, which is read from data, shown to the player and
 * compared with what the installed parts take. The comparison needs the whole computer and so
 * happens in FitsInto, not in IsCompatibleWith.
 */
#pragma once

#include "Core/Catalogue/ComputerItem.h"

namespace Wirecat::Core::Databases::ComputerItems {

class PowerSupply : public ComputerItem {
public:
    static constexpr ItemCategory Kind = ItemCategory::PowerSupply;

    ItemsDetails::WattUnit Wattage;

    ItemCategory Category() const override { return Kind; }
    // Goes by the category alone: every case is accepted, anything else is refused without an
    // error text.
    FitResult IsCompatibleWith(const ComputerItem& item) const override { return {item.Category() == ItemCategory::Case}; }
    OrderedMap<std::string, std::string> VisualizeFields() const override;
    std::vector<std::pair<int, std::string>> GetSpecialTexts() const override { return {{3, Readable(Wattage)}}; }

    static void Members(auto& type) {
        ComputerItem::Members(type);
        type.Field("Wattage", &PowerSupply::Wattage);
    }

protected:
    // One that is too weak goes in with a warning.
    FitResult FitsInto(const IComputerItemsGetter& computer, int slot) const override;
};

}
