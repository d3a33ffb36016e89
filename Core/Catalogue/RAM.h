/*
 * Holds the data of a memory module and declares its checks against the board. MemoryType and
 * Capacity decide whether it fits; the clocks and the radiator don't enter into those checks.
 */
#pragma once

#include "Core/Catalogue/ComputerItem.h"

namespace Wirecat::Core::Databases::ComputerItems {

// A module of memory.
class RAM : public ComputerItem {
public:
    static constexpr ItemCategory Kind = ItemCategory::RAM;
    // What the voltage settings start from.
    static constexpr float BaseVoltage = 1;

    // Must be spelled exactly like the MemoryType of the board.
    std::string MemoryType;
    // Counts twice: alone against the board's MemoryMax, and in the sum with the modules already
    // installed.
    ItemsDetails::MemorySize Capacity;
    ItemsDetails::Frequency MemoryClock;
    ItemsDetails::Frequency MemoryBoostClock;
    bool HasRadiator = false;

    ItemCategory Category() const override { return Kind; }
    FitResult IsCompatibleWith(const ComputerItem& item) const override;
    OrderedMap<std::string, std::string> VisualizeFields() const override;
    std::vector<std::pair<int, std::string>> GetSpecialTexts() const override;
    OrderedMap<std::string, std::string> GetSpecifications() const override;

    static void Members(auto& type) {
        ComputerItem::Members(type);
        type.Field("MemoryType", &RAM::MemoryType)
            .Field("Capacity", &RAM::Capacity)
            .Field("MemoryClock", &RAM::MemoryClock)
            .Field("MemoryBoostClock", &RAM::MemoryBoostClock)
            .Field("HasRadiator", &RAM::HasRadiator);
    }

protected:
    // Unlike for the case, the board and the power supply, the slot matters here: one that is
    // taken leads to a refusal.
    FitResult FitsInto(const IComputerItemsGetter& computer, int slot) const override;
};

}
