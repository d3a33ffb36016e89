#pragma once

#include "Core/Catalogue/ItemCategory.h"
#include "engine/values/Geometry.h"

namespace Wirecat {

// Knows under which names the packed pictures go, for everybody who has a part, a rarity, or a group and a name from the game's
// data. The answer is the name of a sprite, and empty where nothing is drawn for what was asked.
struct AssetsService {
    // The picture of a part lying for itself, by its ID in the catalogue. One that nobody has drawn yet is still in its carton.
    static std::string GetIcon(const std::string& id);
    // The picture of a part in its place in an open computer.
    static std::string GetSeatedPart(const std::string& id) { return "seat-" + id; }
    // The pictures of a closed computer as it stands in a room, by the ID of its case, and of its shadow. It may be in a
    // carton too, without one.
    static std::string GetCase(const std::string& id);
    static std::string GetCaseShadow(const std::string& id);
    // White, to be tinted.
    static std::string GetCategoryIcon(Core::Databases::ItemCategory category);

    // The picture of a customer, by the name under which they order, and what stands before one of their wishes.
    static std::string GetCustomer(const std::string& name);
    static std::string GetRequirementSprite(const std::string& iconName);

    // What data names by two words, such as a cost or a reward: "currency", "SOFT".
    static std::string GetSpriteByGroup(const std::string& group, const std::string& name);
    // The tile on which such a thing is given to the player, in the colour of its worth.
    static std::string GetRewardBGByGroup(const std::string& group, const std::string& name);

    // A tile and a large card in the colour of a tier, which is a text such as "Epic II", or of a whole group.
    static std::string GetInventoryItemRarity(std::string_view rarity) { return "ui-tile-" + GetRarityGroup(rarity); }
    static std::string GetInventoryRarityShortPreview(std::string_view rarity) { return "ui-card-" + GetRarityGroup(rarity); }
    // The ground behind a part that is shown on a key.
    static std::string GetInventoryRarityPane(std::string_view rarity) { return "ui-pane-" + GetRarityGroup(rarity); }
    // What is written on these: "E" and a small "II", and in which colour.
    static std::string GetRarityLetter(std::string_view rarity);
    static Color GetRarityColor(std::string_view rarity);
    // The tier in the player's language.
    static std::string GetRarityName(const std::string& rarity);
    // "epic", as pictures and colours are named.
    static std::string GetRarityGroup(std::string_view rarity);
};

}
