#pragma once

#include "foundation/Names.h"

namespace Wirecat::TechPass {

// How a season is called and which sign it has. Both come from the first part of its ID, as in "lantern-2026"; one that this version of
// the game doesn't know is just a season.
struct SeasonLook {
    static std::string NameOf(const std::string& seasonId);
    static std::string SignOf(const std::string& seasonId);
};

}
