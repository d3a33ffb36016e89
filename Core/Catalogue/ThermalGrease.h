#pragma once

#include "Core/Catalogue/ComputerItem.h"

namespace Wirecat::Core::Databases::ComputerItems {

// Is spread on a processor, so that its heat gets to the cooler. It comes in tubes; how much is left in one is told by its
// reference.
class ThermalGrease : public ComputerItem {
public:
    static constexpr ItemCategory Kind = ItemCategory::ThermalGrease;

    // How well it carries heat, in W/mK.
    double Conduction = 0;
    // What a full tube holds, in grams.
    double Capacity = 0;

    ItemCategory Category() const override { return Kind; }
    FitResult IsCompatibleWith(const ComputerItem&) const override { return {}; }
    OrderedMap<std::string, std::string> VisualizeFields() const override;
    OrderedMap<std::string, std::string> GetSpecifications() const override;

    static void Members(auto& type) {
        ComputerItem::Members(type);
        type.Field("Conduction", &ThermalGrease::Conduction).Field("Capacity", &ThermalGrease::Capacity);
    }

protected:
    FitResult FitsInto(const IComputerItemsGetter&, int) const override { return {}; }
};

}
