#pragma once

#include "foundation/Names.h"

namespace Wirecat {

// Sorts parts by the texts of their tiers.
struct RarityOrder {
    // 1 for "Basic I" up to 18 for "Legendary III", in whatever case it is written. What is no tier comes after them all.
    static int GetPriority(std::string_view rarity);
};

}
