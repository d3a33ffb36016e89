#pragma once

#include "foundation/Names.h"

namespace Wirecat::Core::Helpers {

// Names a picture in data: "currency", "SOFT".
struct SpriteInfo {
    std::string Group;
    std::string Name;

    bool operator==(const SpriteInfo&) const = default;

    static void Members(auto& type) { type.Field("Group", &SpriteInfo::Group).Field("Name", &SpriteInfo::Name); }
};

}
