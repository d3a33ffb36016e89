/*
 * Describes a graphics card and ties it to the rules for parts. Its clocks, memory and heat are
 * plain fields that Members registers by name, after those of ComputerItem. GetItem<GPU>() asks
 * for Kind and casts what it gets without a check, so no other class may use that category.
 */
#pragma once

#include "Core/Catalogue/ComputerItem.h"

namespace Wirecat::Core::Databases::ComputerItems {

// A graphics card.
class GPU : public ComputerItem {
public:
    static constexpr ItemCategory Kind = ItemCategory::GPU;
    // What the voltage settings start from.
    static constexpr float BaseVoltage = 1;

    // Shown to the player as it stands, without going through Readable.
    std::string Chipset;
    ItemsDetails::MemorySize Memory;
    ItemsDetails::Frequency CoreClock;
    ItemsDetails::Frequency BoostClock;
    ItemsDetails::Frequency MemoryClock;
    ItemsDetails::Frequency MemoryBoostClock;
    // How much heat it gives off.
    ItemsDetails::WattUnit TDP;

    ItemCategory Category() const override { return Kind; }
    FitResult IsCompatibleWith(const ComputerItem& item) const override;
    OrderedMap<std::string, std::string> VisualizeFields() const override;
    // Gives the memory under 3, the number under which drives give their capacity.
    std::vector<std::pair<int, std::string>> GetSpecialTexts() const override { return {{3, Readable(Memory)}}; }
    OrderedMap<std::string, std::string> GetSpecifications() const override;

    static void Members(auto& type) {
        ComputerItem::Members(type);
        type.Field("Chipset", &GPU::Chipset)
            .Field("Memory", &GPU::Memory)
            .Field("CoreClock", &GPU::CoreClock)
            .Field("BoostClock", &GPU::BoostClock)
            .Field("MemoryClock", &GPU::MemoryClock)
            .Field("MemoryBoostClock", &GPU::MemoryBoostClock)
            .Field("TDP", &GPU::TDP);
    }

protected:
    FitResult FitsInto(const IComputerItemsGetter& computer, int slot) const override;
};

}
