/*
 * Looks up the sorting number of a tier in a table that is built on the first call and kept from
 * then on.
 */
#include "Core/Catalogue/RarityOrder.h"

#include "Core/Catalogue/Rarity.h"
#include "engine/values/Text.h"

namespace Wirecat {

using namespace Core::Databases::ComputerItems;

int RarityOrder::GetPriority(std::string_view rarity) {
    static const std::unordered_map<std::string, int> priorities = [] {
        std::unordered_map<std::string, int> made;
        // Each bit from 0 to 17 has to be a named tier. Bit 13 is Epic_II, which is stored as
        // "epic ii" with 14.
        for (int tier = 0; tier <= RarityExtensions::RarityOrder(Rarity::Legendary_III); tier++)
            made.emplace(Text::Lower(Text::Replace(NameOf(static_cast<Rarity>(1 << tier)), "_", " ")), tier + 1);
        return made;
    }();
    const auto priority = priorities.find(Text::Lower(rarity));
    return priority == priorities.end() ? std::numeric_limits<int>::max() : priority->second;
}

}
