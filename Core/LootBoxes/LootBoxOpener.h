#pragma once

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/LootBoxes/LootBoxInfo.h"

namespace Wirecat::Core::LootBoxes {

// The six groups of rarities, as the chances count them.
enum class RarityTier { Basic, Common, Rare, Unique, Epic, Legendary };

// The text of a part's tier decides.
RarityTier TierOf(const Databases::ComputerItems::ComputerItem& item);
// Whether it is worth holding one's breath for.
constexpr bool IsHigh(RarityTier tier) { return tier >= RarityTier::Unique; }

// Draws what is in a loot box: for each part first its kind, then its rarity by the box's chances, then any part of both. A rarity
// that the catalogue lacks in that kind doesn't take part in the draw.
class LootBoxOpener {
public:
    using Item = std::shared_ptr<const Databases::ComputerItems::ComputerItem>;
    using Items = Databases::ComputerItemsDb::Items;
    // They are percentages, one for each tier, and sum to a hundred.
    using Chances = std::array<float, 6>;

    explicit LootBoxOpener(const Databases::ComputerItemsDb& db);

    Items OpenBox(int numberOfItems, UserSystem::LootBoxType type) const;

    // What the player is told of a box: the chances of each part in it, and how many there are.
    static Chances GetChances(UserSystem::LootBoxType type);
    static int GetRewardsCount(UserSystem::LootBoxType type);

private:
    // The parts of a kind, by the tiers.
    struct Category {
        float Weight;
        std::array<Items, 6> Tiers;
    };

    const Category& GetRandomCategory() const;
    static const Items& GetRandomRarity(const Category& category, const Chances& chances);

    std::vector<Category> _categories;
};

}
