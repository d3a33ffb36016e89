#include "Core/LootBoxes/LootBoxOpener.h"

#include "Core/Catalogue/Rarity.h"
#include "engine/values/Random.h"

namespace Wirecat::Core::LootBoxes {

using namespace Databases;
using UserSystem::LootBoxType;

namespace {

// Thermal grease is in none.
constexpr std::array<std::pair<ItemCategory, float>, 9> CategoryWeights{{
    {ItemCategory::Case, 8.27F},
    {ItemCategory::Motherboard, 8.27F},
    {ItemCategory::GPU, 10.17F},
    {ItemCategory::CPU, 8.27F},
    {ItemCategory::RAM, 15.98F},
    {ItemCategory::PowerSupply, 8.27F},
    {ItemCategory::M2, 8.55F},
    {ItemCategory::SATA, 23.95F},
    {ItemCategory::Cooler, 8.27F},
}};

// How often each tier comes. There is a row for each kind of box, and not each of them sums to a hundred.
constexpr std::array<LootBoxOpener::Chances, 6> BoxWeights{{
    {68, 26.38F, 5, 0.55F, 0.07F, 0},
    {57, 31.79F, 10, 1, 0.15F, 0.06F},
    {38, 35, 23, 2.5F, 0.5F, 0.2F},
    {32, 38.25F, 20, 8, 1.25F, 0.5F},
    {20, 30, 25, 15, 8, 2},
    {0, 40, 25, 20, 10, 5},
}};

constexpr int PartsInABox = 5;

// The index that a draw comes to. What rounding leaves over falls to the first that can come at all.
std::size_t Draw(std::span<const float> weights) {
    float rolled = Random::Global().Float() * std::accumulate(weights.begin(), weights.end(), 0.0F);
    for (std::size_t i = 0; i < weights.size(); ++i) {
        if (rolled < weights[i]) return i;
        rolled -= weights[i];
    }
    return static_cast<std::size_t>(std::ranges::find_if(weights, [](float weight) { return weight > 0; }) - weights.begin());
}

}

RarityTier TierOf(const ComputerItems::ComputerItem& item) {
    using namespace ComputerItems;
    return static_cast<RarityTier>(RarityExtensions::RarityOrder(RarityExtensions::GetRarity(item.Rarity)) / 3);
}

LootBoxOpener::Chances LootBoxOpener::GetChances(LootBoxType type) {
    Chances chances = BoxWeights[static_cast<std::size_t>(type)];
    const float sum = std::accumulate(chances.begin(), chances.end(), 0.0F);
    for (float& chance : chances) chance *= 100 / sum;
    return chances;
}
int LootBoxOpener::GetRewardsCount(LootBoxType) { return PartsInABox; }

LootBoxOpener::LootBoxOpener(const ComputerItemsDb& db) {
    for (const auto& [kind, weight] : CategoryWeights) {
        Category category{weight, {}};
        for (const Item& item : db.GetItems(kind)) category.Tiers[static_cast<std::size_t>(TierOf(*item))].push_back(item);
        if (std::ranges::any_of(category.Tiers, [](const Items& items) { return !items.empty(); }))
            _categories.push_back(std::move(category));
    }
}

LootBoxOpener::Items LootBoxOpener::OpenBox(int numberOfItems, LootBoxType type) const {
    Items drawn;
    if (_categories.empty()) return drawn;
    const Chances chances = GetChances(type);
    for (int i = 0; i < numberOfItems; ++i) drawn.push_back(Random::Global().Pick(GetRandomRarity(GetRandomCategory(), chances)));
    return drawn;
}

const LootBoxOpener::Category& LootBoxOpener::GetRandomCategory() const {
    std::vector<float> weights;
    for (const Category& category : _categories) weights.push_back(category.Weight);
    return _categories[Draw(weights)];
}

const LootBoxOpener::Items& LootBoxOpener::GetRandomRarity(const Category& category, const Chances& chances) {
    Chances possible = chances;
    for (std::size_t i = 0; i < possible.size(); ++i) possible[i] = category.Tiers[i].empty() ? 0 : possible[i];
    const std::size_t tier = Draw(possible);
    if (tier < possible.size()) return category.Tiers[tier];
    // The catalogue has none of the box's rarities in this kind, so any part of the kind will do.
    return *std::ranges::find_if(category.Tiers, [](const Items& items) { return !items.empty(); });
}

}
