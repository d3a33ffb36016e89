#pragma once

#include "Core/Catalogue/ItemCategory.h"
#include "Core/Forward.h"

namespace Wirecat::Core::Databases {
class ComputerItemsDb;
class SoftwareDb;
}

namespace Wirecat::Core::Databases::Software {

using ComputerSystem::Computer;

// Something that a title demands of the computer on which it is to run.
class Requirement {
public:
    virtual ~Requirement() = default;

    // The kind of part that it is about.
    virtual ItemCategory Category() const = 0;
    // The key under which its name is translated.
    virtual std::string_view NameKey() const = 0;
    // What it takes, put into the format.
    virtual std::string Description(const std::string& format = "{0}") const = 0;

    // As the parts came from the factory, and not as the player has set them.
    virtual bool IsMet(const Computer& computer, const ComputerItemsDb& computerItemsDb, const SoftwareDb& softwareDb) const = 0;

    static void Members(auto&) {}
};

}
