#pragma once

#include "engine/data/EnumNames.h"
#include "foundation/Names.h"

namespace Wirecat::Core::Databases::ComputerItems {

// How rare a part is: six groups of three tiers. A value may stand for several of them. Parts carry the text of their tier,
// "Epic II".
enum class Rarity : std::int32_t {
    Basic_I = 1 << 0,
    Basic_II = 1 << 1,
    Basic_III = 1 << 2,
    Common_I = 1 << 3,
    Common_II = 1 << 4,
    Common_III = 1 << 5,
    Rare_I = 1 << 6,
    Rare_II = 1 << 7,
    Rare_III = 1 << 8,
    Unique_I = 1 << 9,
    Unique_II = 1 << 10,
    Unique_III = 1 << 11,
    Epic_I = 1 << 12,
    Epic_II = 1 << 13,
    Epic_III = 1 << 14,
    Legendary_I = 1 << 15,
    Legendary_II = 1 << 16,
    Legendary_III = 1 << 17,

    Basic = Basic_I | Basic_II | Basic_III,
    Common = Common_I | Common_II | Common_III,
    Rare = Rare_I | Rare_II | Rare_III,
    Unique = Unique_I | Unique_II | Unique_III,
    Epic = Epic_I | Epic_II | Epic_III,
    Legendary = Legendary_I | Legendary_II | Legendary_III,
};

constexpr Rarity operator|(Rarity left, Rarity right) {
    return static_cast<Rarity>(static_cast<std::int32_t>(left) | static_cast<std::int32_t>(right));
}
constexpr auto NamedSums(Rarity) {
    return std::array{Rarity::Basic, Rarity::Common, Rarity::Rare, Rarity::Unique, Rarity::Epic, Rarity::Legendary};
}

namespace RarityExtensions {

// Reads the text of a tier, or the name of a group. Throws an ArgumentException for anything else.
Rarity GetRarity(std::string_view text);
// For sorting by the text of a tier, whatever its case: 1 for Basic I up to 18 for Legendary III. Anything else comes last.
int GetPriority(std::string_view text);
// 0 for Basic I up to 17 for Legendary III.
constexpr int RarityOrder(Rarity tier) { return std::countr_zero(static_cast<std::uint32_t>(tier)); }

}

}
