/*
 * Describes a processor as a part of the catalogue: its own facts, the rules for where it fits and
 * the texts that show it. Members makes the facts known by name to the code that reads catalogues
 * and looks up members by path.
 */
#pragma once

#include "Core/Catalogue/ComputerItem.h"

namespace Wirecat::Core::Databases::ComputerItems {

class CPU : public ComputerItem {
public:
    static constexpr ItemCategory Kind = ItemCategory::CPU;
    // What the voltage settings start from.
    static constexpr float BaseVoltage = 1;

    // Compared letter by letter with the board's socket and with the list of a cooler, so all
    // three must spell it alike.
    std::string Socket;
    std::uint16_t CoreCount = 0;
    std::uint16_t ThreadCount = 0;
    ItemsDetails::Frequency CoreClock;
    ItemsDetails::Frequency BoostClock;
    // "None" for one that needs a graphics card.
    std::string IntegratedGraphics;
    // How much heat it gives off.
    ItemsDetails::WattUnit TDP;

    ItemCategory Category() const override { return Kind; }
    FitResult IsCompatibleWith(const ComputerItem& item) const override;
    OrderedMap<std::string, std::string> VisualizeFields() const override;
    std::vector<std::pair<int, std::string>> GetSpecialTexts() const override;
    OrderedMap<std::string, std::string> GetSpecifications() const override;

    static void Members(auto& type) {
        // Without this call the members that all parts share, such as HardPrice and Color, would
        // be missing from a processor's description.
        ComputerItem::Members(type);
        type.Field("Socket", &CPU::Socket)
            .Field("CoreCount", &CPU::CoreCount)
            .Field("ThreadCount", &CPU::ThreadCount)
            .Field("CoreClock", &CPU::CoreClock)
            .Field("BoostClock", &CPU::BoostClock)
            .Field("IntegratedGraphics", &CPU::IntegratedGraphics)
            .Field("TDP", &CPU::TDP);
    }

protected:
    FitResult FitsInto(const IComputerItemsGetter& computer, int slot) const override;
};

}
