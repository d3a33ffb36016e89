/*
 * Turns texts of rarities into enum values or sorting numbers. Spaces become underscores first, as
 * enum names can't hold spaces.
 */
#include "Core/Catalogue/Rarity.h"

#include "engine/values/Exception.h"
#include "engine/values/Text.h"

namespace Wirecat::Core::Databases::ComputerItems {

Rarity RarityExtensions::GetRarity(std::string_view text) {
    const std::string name = Text::Replace(text, " ", "_");
    const std::optional<Rarity> rarity = ParseEnum<Rarity>(name);
    // Comparing the name again refuses any other spelling that ParseEnum may accept, such as
    // different case.
    if (!rarity || NameOf(*rarity) != name) throw ArgumentException("There is no such rarity: " + std::string(text));
    return *rarity;
}

int RarityExtensions::GetPriority(std::string_view text) {
    const std::optional<Rarity> rarity = ParseEnum<Rarity>(Text::Replace(text, " ", "_"));
    // A single bit means a tier; "Epic" has three and is no tier. The text is compared with
    // spaces, so "epic ii" gives 13 + 1 = 14, but "Epic_II" comes last.
    const bool isTier = rarity && std::has_single_bit(static_cast<std::uint32_t>(*rarity)) &&
                        Text::EqualIgnoringCase(Text::Replace(NameOf(*rarity), "_", " "), text);
    return isTier ? RarityOrder(*rarity) + 1 : std::numeric_limits<int>::max();
}

}
