#pragma once

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Software/SoftwareDb.h"

namespace Wirecat::Core::Orders {

// What there is to build in and to install. Work on another thread takes its own along, so that it keeps them whatever the program
// loads in the meantime.
struct Catalogues {
    std::shared_ptr<const Databases::ComputerItemsDb> Parts;
    std::shared_ptr<const Databases::SoftwareDb> Software;

    static Catalogues Loaded() { return {Databases::ComputerItemsDb::Instance, Databases::SoftwareDb::Instance}; }
    // With no other parts than the shop sells at that level.
    static Catalogues SoldAt(int level) { return Loaded().UpTo(level); }
    Catalogues UpTo(int level) const;
};

}
