/*
 * Turns IDs, groups and names from the game's data into sprite names, colours and texts. Names put
 * together from data mostly pass through IfDrawn, which asks the canvas whether such a picture
 * exists, while those from the tables of categories and currencies are returned as they stand.
 * Everything about the look of a rarity goes through GetRarityGroup, so all tiers of a group share
 * their tile, card and colour.
 */
#include "screens/catalogue/AssetsService.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/Extensions.h"
#include "Core/Wallet/CurrencyTransaction.h"
#include "engine/draw/Canvas.h"
#include "engine/ui/Theme.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

using Core::Databases::ComputerItemsDb;
using Core::Databases::ItemCategory;

namespace {

constexpr const char* UnknownPart = "carton";

const std::map<ItemCategory, const char*> Categories{
    {ItemCategory::Case, "sign-case"},          {ItemCategory::Motherboard, "sign-board"},  {ItemCategory::CPU, "sign-processor"},
    {ItemCategory::RAM, "sign-memory"},         {ItemCategory::GPU, "sign-card"},           {ItemCategory::SATA, "sign-drive"},
    {ItemCategory::Drive, "sign-drive"},        {ItemCategory::M2, "sign-stick"},           {ItemCategory::Cooler, "sign-cooler"},
    {ItemCategory::PowerSupply, "sign-supply"}, {ItemCategory::ThermalGrease, "sign-paste"}};

const std::map<std::string_view, const char*> Currencies{
    {"SOFT", "cur-coin"}, {"HARD", "cur-gem"}, {"SparkKey", "cur-key"}, {"ArcadeToken", "cur-token"}, {"STAR", "cur-star"}};

// What these things are worth to the player, by their groups and names. A group's empty name stands for all others in it.
const std::map<std::string_view, std::map<std::string_view, std::string_view>> Worths{
    {"currency", {{"SOFT", "Rare"}, {"HARD", "Legendary"}, {"", "Basic"}}},
    {"loot_box",
     {{"Common", "Common"}, {"Rare", "Rare"}, {"Unique", "Unique"}, {"Epic", "Epic"}, {"Legendary", "Legendary"}, {"", "Basic"}}},
    {"boosters", {{"OrderDeliveryBooster_50", "Epic"}, {"OrderDeliveryBooster_75", "Legendary"}, {"", "Basic"}}},
    {"reputation", {{"", "Rare"}}},
    {"flow_game_puzzles", {{"", "Rare"}}},
    {"energy", {{"", "Rare"}}},
    {"unlock_reward", {{"", "Legendary"}}}};

// Asks the canvas at each call, so Canvas::Instance must exist by then. Unless a caller names a
// substitute, an undrawn picture gives an empty name.
std::string IfDrawn(const std::string& sprite, const char* instead = "") { return Canvas::Instance->Has(sprite) ? sprite : instead; }

// For both of these groups the name that comes with them is a part's ID in the catalogue.
bool IsPart(std::string_view group) { return group == "items" || group == "computer_items"; }

}

std::string AssetsService::GetIcon(const std::string& id) { return IfDrawn("part-" + id, UnknownPart); }
std::string AssetsService::GetCase(const std::string& id) { return IfDrawn(id + "_isometric", UnknownPart); }
std::string AssetsService::GetCaseShadow(const std::string& id) { return IfDrawn(id + "_shadow_isometric"); }

std::string AssetsService::GetCustomer(const std::string& name) { return IfDrawn("customer-" + name); }
std::string AssetsService::GetRequirementSprite(const std::string& iconName) { return IfDrawn("requirement-" + iconName); }

std::string AssetsService::GetCategoryIcon(ItemCategory category) {
    const auto icon = Categories.find(category);
    return icon == Categories.end() ? "" : icon->second;
}

std::string AssetsService::GetSpriteByGroup(const std::string& group, const std::string& name) {
    if (IsPart(group)) return GetIcon(name);
    if (group == "currency") {
        const auto icon = Currencies.find(name);
        // A currency that the table doesn't know gives an empty name, without a look at the
        // canvas.
        return icon == Currencies.end() ? "" : icon->second;
    }
    // Two groups are drawn under another word: "loot_box" with "Rare" becomes "chest-Rare", while
    // "energy" keeps its own name as the prefix.
    const std::string drawnAs = group == "interior_items" ? "interior" : group == "loot_box" ? "chest" : group;
    return IfDrawn(drawnAs + "-" + name);
}

std::string AssetsService::GetRewardBGByGroup(const std::string& group, const std::string& name) {
    if (IsPart(group)) {
        const auto item = (*ComputerItemsDb::Instance)[name];
        // A part's tile follows its own rarity in the catalogue; an ID that isn't there gets no
        // tile.
        return item ? GetInventoryItemRarity(item->Rarity) : "";
    }
    const auto worths = Worths.find(group);
    if (worths == Worths.end()) return "";
    const auto worth = worths->second.find(name);
    // An unlisted name takes the worth of its group's empty name: "currency" with "STAR" counts as
    // "Basic". As at() throws when the key is missing, each group in Worths must have an entry
    // with an empty name.
    return GetInventoryItemRarity(worth == worths->second.end() ? worths->second.at("") : worth->second);
}

std::string AssetsService::GetRarityLetter(std::string_view rarity) {
    const std::size_t blank = rarity.find(' ');
    // Without a blank, npos + 1 wraps round to 0, so the last substr is still valid. It yields the
    // whole text, which the shorter format then ignores.
    return Format(blank == std::string_view::npos ? "{0}" : "{0}<size=24> {1}</size>", rarity.substr(0, 1), rarity.substr(blank + 1));
}

Color AssetsService::GetRarityColor(std::string_view rarity) { return Theme::FindColor(GetRarityGroup(rarity) + "-skirt"); }

std::string AssetsService::GetRarityName(const std::string& rarity) {
    // The whole tier goes into the key, not just its group, so each tier can have a text of its
    // own.
    return QuelvoLocalization::Translate("RARITY/" + Core::Extensions::PhraseToLowerSnakeCase(rarity));
}

std::string AssetsService::GetRarityGroup(std::string_view rarity) { return Text::Lower(Core::Extensions::GroupOf(rarity)); }

}
