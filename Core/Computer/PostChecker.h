#pragma once

#include "Core/Catalogue/ItemCategory.h"
#include "Core/Forward.h"

namespace Wirecat::Core::Databases {
class ComputerItemsDb;
}

namespace Wirecat::Core::ComputerSystem::Software {

// What a computer finds out about itself before it starts. Only one that lacks nothing can be switched on.
struct PostChecker {
    struct PostFailure {
        // Nothing else can be tested after a critical one.
        enum class Severity { Critical, NonCritical };
        enum class Type { Motherboard, CPU, RAM, NoGraphics, NoDrives, PowerSupply };

        PostFailure::Severity Severity = Severity::Critical;
        PostFailure::Type Type = Type::Motherboard;

        // The part that would mend it.
        Databases::ItemCategory Part() const;

        bool operator==(const PostFailure&) const = default;
    };

    static std::vector<PostFailure> RunPOST(const Computer& computer, const Databases::ComputerItemsDb& db);
};

}
