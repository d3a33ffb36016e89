/*
 * Holds what a board offers to other parts and the limits it sets them. Its own check looks
 * towards the case, while a memory module reads MemoryType, MemoryMax and Slots from the board
 * when it is put in. A change to these fields therefore alters which modules are accepted, not
 * just what is displayed.
 */
#pragma once

#include "Core/Catalogue/ComputerItem.h"

namespace Wirecat::Core::Databases::ComputerItems {

// Decides what else a computer can have.
class Motherboard : public ComputerItem {
public:
    static constexpr ItemCategory Kind = ItemCategory::Motherboard;

    // How many parts of each sort the board has room for. The counts start at 0, and a board left
    // with 0 for RAM refuses every module as having not enough slots.
    struct MotherboardSlots {
        std::uint16_t RAM = 0;
        std::uint16_t GPU = 0;
        std::uint16_t SATA = 0;
        std::uint16_t M2 = 0;

        bool operator==(const MotherboardSlots&) const = default;

        static void Members(auto& type) {
            type.Field("RAM", &MotherboardSlots::RAM).Field("GPU", &MotherboardSlots::GPU);
            type.Field("SATA", &MotherboardSlots::SATA).Field("M2", &MotherboardSlots::M2);
        }
    };

    // Compared letter by letter with the entries in PCCase::FormFactor, so both must use the same
    // spelling.
    std::string FormFactor;
    // A module's own MemoryType has to equal this text exactly.
    std::string MemoryType;
    std::string Socket;
    std::string Chipset;
    // All memory together may have this size.
    ItemsDetails::MemorySize MemoryMax;
    MotherboardSlots Slots;

    ItemCategory Category() const override { return Kind; }
    FitResult IsCompatibleWith(const ComputerItem& item) const override;
    OrderedMap<std::string, std::string> VisualizeFields() const override;
    std::vector<std::pair<int, std::string>> GetSpecialTexts() const override;
    OrderedMap<std::string, std::string> GetSpecifications() const override;

    static void Members(auto& type) {
        // Adds the fields that all parts share before the board's own.
        ComputerItem::Members(type);
        type.Field("FormFactor", &Motherboard::FormFactor)
            .Field("MemoryType", &Motherboard::MemoryType)
            .Field("Socket", &Motherboard::Socket)
            .Field("Chipset", &Motherboard::Chipset)
            .Field("MemoryMax", &Motherboard::MemoryMax)
            .Field("Slots", &Motherboard::Slots);
    }

protected:
    FitResult FitsInto(const IComputerItemsGetter& computer, int slot) const override;
};

}
