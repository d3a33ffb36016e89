#pragma once

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Computer/Computer.h"

namespace Wirecat::Core::ComputerSystem::Software {

// The parts of a computer by their kinds, each with what the catalogue says of it: for rules that need more than what is where.
// What the catalogue no longer has is left out. It is as the computer was when this was made.
class InstalledComponents {
public:
    // Both are missing when there is no part.
    template <class T> struct InstalledItem {
        Computer::Reference Reference;
        std::shared_ptr<const T> Item;

        explicit operator bool() const { return Item != nullptr; }
    };

    explicit InstalledComponents(const Computer& computer, const Databases::ComputerItemsDb& db = *Databases::ComputerItemsDb::Instance);

    InstalledItem<Databases::ComputerItems::PCCase> PCCase;
    InstalledItem<Databases::ComputerItems::Motherboard> Motherboard;
    InstalledItem<Databases::ComputerItems::CPU> CPU;
    std::vector<InstalledItem<Databases::ComputerItems::RAM>> RAMs;
    std::vector<InstalledItem<Databases::ComputerItems::GPU>> GPUs;
    std::vector<InstalledItem<Databases::ComputerItems::SATA>> SATAs;
    std::vector<InstalledItem<Databases::ComputerItems::M2>> M2s;
    InstalledItem<Databases::ComputerItems::Cooler> Cooler;
    InstalledItem<Databases::ComputerItems::PowerSupply> PowerSupply;
    // The two kinds of them together, those of SATA first.
    std::vector<InstalledItem<Databases::ComputerItems::Drive>> Drives;
    // They stand in the order of the computer; thermal grease is spread, not installed, and left out.
    std::vector<InstalledItem<Databases::ComputerItems::ComputerItem>> AllItems;
};

}
