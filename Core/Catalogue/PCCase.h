#pragma once

#include "Core/Catalogue/ComputerItem.h"

namespace Wirecat::Core::Databases::ComputerItems {

// The first part of every computer.
class PCCase : public ComputerItem {
public:
    static constexpr ItemCategory Kind = ItemCategory::Case;

    // The boards that it takes, such as "ATX".
    std::vector<std::string> FormFactor;
    // The form of supply that it takes, and what its side is made of. Both stand behind the key "ITEMS_INFO/".
    std::string PowerSupply;
    std::string Glass;
    int FanSlots = 0;

    std::string FormFactorsDisplay() const;

    ItemCategory Category() const override { return Kind; }
    // Only its fans take power.
    ItemsDetails::WattUnit PowerConsumption() const override { return ItemsDetails::WattUnit{2} * FanSlots; }
    FitResult IsCompatibleWith(const ComputerItem&) const override { return {}; }
    OrderedMap<std::string, std::string> VisualizeFields() const override;
    std::vector<std::pair<int, std::string>> GetSpecialTexts() const override;
    OrderedMap<std::string, std::string> GetSpecifications() const override { return {PowerSpecification()}; }

    static void Members(auto& type) {
        ComputerItem::Members(type);
        type.Field("FormFactors", &PCCase::FormFactor, "FormFactor")
            .Field("PowerSupply", &PCCase::PowerSupply)
            .Field("Glass", &PCCase::Glass)
            .Field("FanSlots", &PCCase::FanSlots);
    }

protected:
    FitResult FitsInto(const IComputerItemsGetter& computer, int slot) const override;
};

}
