#pragma once

#include "Core/Catalogue/Units.h"
#include "Core/Forward.h"

namespace Wirecat::Core::Databases {
class ComputerItemsDb;
class SoftwareDb;
}

namespace Wirecat::Core::ComputerSystem::Software {

using Databases::ComputerItems::ItemsDetails::MemorySize;

// What the drives of a computer hold, all of them together.
struct DriveSpace {
    MemorySize Total;
    // The operating system is among them.
    MemorySize Programs;
    // What the programs have left behind, and what a virus has.
    MemorySize Cache;
    MemorySize Viruses;

    MemorySize Used() const { return Programs + Cache + Viruses; }
    MemorySize Free() const { return Total - Used(); }

    static DriveSpace Of(const Computer& computer, const Databases::ComputerItemsDb& parts, const Databases::SoftwareDb& software);
};

}
