#pragma once

#include "backend-data/core/Identifier.h"
#include "foundation/Names.h"

namespace Wirecat::Core::Databases::UpgradeResources {

// One piece of a resource. Its identifier tells which resource it is, and tells it from all other pieces.
struct ResourceReference {
    QUELVOAPI::Data::Identifier Identifier;

    static void Members(auto& type) { type.Field("Identifier", &ResourceReference::Identifier).LeaveOutNull(); }
};

}
