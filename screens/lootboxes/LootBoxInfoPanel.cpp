/*
 * Shows what a type of loot box can give and lets the player open or buy one. Init draws a line
 * for each rarity with a chance, then Refresh picks between opening, buying and waiting, and runs
 * again every second. RarityContent lists the items of one rarity and is reached from such a line.
 * LootBoxBtn is the way in: it follows the player's boxes and opens the panel for the best type
 * among them.
 */
#include "screens/lootboxes/LootBoxInfoPanel.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "engine/ui/VirtualGrid.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "foundation/widgets/TimeSpanConverters.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/lootboxes/LootBoxSale.h"
#include "screens/lootboxes/LootBoxes2.h"

namespace Wirecat {

using namespace Core::LootBoxes;
using Core::Databases::ComputerItemsDb;
using Core::Databases::ItemCategory;
using Core::Purchasing::PurchaseElementsDb;
using Core::UserSystem::LootBoxType;
using Core::UserSystem::User;

namespace {

// A line shows an example of these, if there is one.
constexpr std::array SampleCategories{ItemCategory::Case, ItemCategory::Motherboard, ItemCategory::RAM, ItemCategory::GPU,
                                      ItemCategory::Cooler};
// Best first. LootBoxBtn takes the first type that the player has, so the order here decides which
// one it shows.
constexpr std::array LootBoxTypes{LootBoxType::Legendary, LootBoxType::Epic,   LootBoxType::Unique,
                                  LootBoxType::Rare,      LootBoxType::Common, LootBoxType::Basic};

std::string NameOfBox(LootBoxType type) { return QuelvoLocalization::Translate("CHEST/chest_" + Text::Lower(NameOf(type)) + "_rarity"); }
std::string NameOfRarity(const std::string& group) { return QuelvoLocalization::Translate("CHEST/rarity_" + Text::Lower(group)); }

}

void LootBoxInfoPanel::Open(LootBoxType type) { PrefabsService::OpenUI<LootBoxInfoPanel>("LootBoxInfo", PrefabType::Global)->Init(type); }

void LootBoxInfoPanel::Init(LootBoxType type) {
    // Set before anything else, because Refresh and OpenBox read the type from this field.
    lootBoxType = type;
    StartAnim();
    _name->SetText(NameOfBox(type));
    _card->SetSprite(AssetsService::GetInventoryRarityShortPreview(NameOf(type)));
    itemIcon->SetSprite("chest-" + NameOf(type));
    closeBtn->OnClick.Add(this, &LootBoxInfoPanel::Close);
    for (const auto& key : {_freeOpenBtn, _nose}) key->OnClick.Add(this, &LootBoxInfoPanel::OpenBox);
    LootBoxSale::Bind(*_costBtn, type, this, [this] { OpenBox(); });
    const auto chances = LootBoxOpener::GetChances(type);
    // Counts down from the highest tier without the unsigned index passing below zero: with 3
    // chances it visits 2, 1 and 0. Tiers with no chance get no line.
    for (std::size_t tier = chances.size(); tier-- > 0;) {
        if (chances[tier] > 0) AddLine(tier, chances[tier]);
    }
    Refresh();
    // One that can be had only now and then says when.
    Interval(1, [this] { Refresh(); });
}

void LootBoxInfoPanel::AddLine(std::size_t tier, float percent) {
    const std::string group = NameOf(static_cast<RarityTier>(tier));
    GameObject* line = Layout::Create("parts/LootChance", _lines.Get());
    const auto write = [line](const char* name, const std::string& text) { Child<Label>(*line, name).SetText(text); };
    Child<Image>(*line, "Cap").SetSprite(AssetsService::GetInventoryItemRarity(group));
    write("Letter", group.substr(0, 1));
    Child<Label>(*line, "Letter").SetTint(AssetsService::GetRarityColor(group));
    write("Percent", ReadablePercent(percent, 2));
    write("Rarity", NameOfRarity(group));
    for (const ItemCategory category : SampleCategories) {
        auto items = ComputerItemsDb::Instance->Shop(category);
        // An item's rarity starts with its group and a space. The space keeps out a group whose
        // name merely begins with the same letters.
        std::erase_if(items, [&](const auto& item) { return !item->Rarity.starts_with(group + " "); });
        // The sample is the item whose rarity text comes first in string order, and the earlier
        // one if two are equal. A category with nothing left in this group is passed over.
        const auto first = std::ranges::min_element(items, {}, [](const auto& item) { return item->Rarity; });
        if (first == items.end()) continue;
        GameObject* sample = Layout::Create("parts/LootSample", line->Find("Samples"));
        sample->GetComponent<Image>()->SetSprite(AssetsService::GetInventoryItemRarity(group));
        Child<Image>(*sample, "Picture").SetSprite(AssetsService::GetIcon((*first)->ID));
        // The item is copied into the handler, since the vector it comes from is gone by the time
        // of a click.
        sample->GetComponent<Button>()->OnClick.Add(this, [item = *first] { ItemSpecification::Open()->Set(item); });
    }
    Child<Button>(*line, "All").OnClick.Add(this, [group] { RarityContent::Open(group); });
}

// Leaves one of three states. With 2 boxes in hand the opening key, the hint and the nose work,
// and the price is hidden. With none, the price shows if there is no wait; otherwise only the time
// to the next box does.
void LootBoxInfoPanel::Refresh() {
    const int count = Core::UserService::Managers().LootBoxesManager->CountFreeLootBoxes(lootBoxType);
    _have->SetActive(count > 0);
    _youHave->SetText(QuelvoLocalization::Translate("CHEST/you_have", {Readable(count)}));
    const auto wait = PurchaseElementsDb::Instance->GetLootBox(lootBoxType).TimeToNext(*User::Instance);
    _freeOpenBtn->Object()->SetActive(count > 0);
    _hint->SetActive(count > 0);
    _nose->SetInteractable(count > 0);
    _costBtn->Object()->SetActive(count == 0 && !wait);
    // Runs even while the button is hidden, so the price is up to date when it appears.
    LootBoxSale::ShowPrice(*_costBtn, lootBoxType);
    _wait->Object()->SetActive(count == 0 && wait);
    if (wait) _wait->SetText(QuelvoLocalization::Translate("CHEST/next_in", {TimeSpanConverters::TotalTime(*wait)}));
}

void LootBoxInfoPanel::OpenBox() {
    const auto box = Core::UserService::Managers().LootBoxesManager->GetFreeLootBox(lootBoxType);
    // Open is tried only if there is a box. The panel closes once the box has been opened;
    // otherwise it stays and shows the present state.
    if (box && LootBoxes2::Open(box, &PurchaseElementsDb::Instance->GetLootBox(lootBoxType)))
        Close();
    else
        Refresh();
}

void LootBoxInfoPanel::Close() {
    // The object is destroyed in the callback, so that the closing animation can play out first.
    EndAnim([this] { DestroyMySelf(); });
}

void RarityContent::Open(const std::string& rarityGroup) {
    PrefabsService::OpenUI<RarityContent>("RarityContent", PrefabType::Global)->Init(rarityGroup);
}

void RarityContent::Init(const std::string& rarityGroup) {
    StartAnim();
    closeBtn->OnClick.Add(this, [this] { EndAnim([this] { DestroyMySelf(); }); });
    title->SetText(NameOfRarity(rarityGroup));
    // Kept in a field because the grid's callback reads from it after Init has returned.
    _items = ComputerItemsDb::Instance->GetItems(ItemCategory::All);
    // No box has thermal paste in it.
    std::erase_if(_items, [&](const auto& item) {
        return !item->Rarity.starts_with(rarityGroup + " ") || item->Category() == ItemCategory::ThermalGrease;
    });
    // Shorter rarity texts come first, and items with texts of equal length go by ID.
    std::ranges::stable_sort(_items, {}, [](const auto& item) { return std::pair(item->Rarity.size(), item->ID); });
    auto* grid = content->GetComponentInChildren<VirtualGrid>();
    // The callback is set before the count, so that the grid can fill its cells as soon as it
    // knows how many there are.
    grid->ShowCell = [this](GameObject& cell, int item) {
        cell.GetComponent<LootBoxReward>()->Set(_items[static_cast<std::size_t>(item)]);
    };
    grid->SetCount(static_cast<int>(_items.size()));
}

void LootBoxBtn::OnStart() {
    // Reads _best at the time of the click, so it opens the type that the last Refresh found.
    _key->OnClick.Add(this, [this] { LootBoxInfoPanel::Open(_best); });
    User::Instance->Inventory->LootBoxes.CollectionChanged.Add(this, &LootBoxBtn::Refresh);
    Refresh();
}

void LootBoxBtn::Refresh() {
    const auto& boxes = *Core::UserService::Managers().LootBoxesManager;
    const auto best = std::ranges::find_if(LootBoxTypes, [&](LootBoxType type) { return boxes.CountFreeLootBoxes(type) > 0; });
    _key->Object()->SetActive(best != LootBoxTypes.end());
    // With no box the key is hidden and _best keeps its old value, which cannot be clicked
    // meanwhile.
    if (best == LootBoxTypes.end()) return;
    _best = *best;
    _chest->SetSprite("chest-" + NameOf(_best));
    // Counts the whole collection and not just the best type: with 1 Epic and 4 Basic boxes, the
    // Epic chest is shown with a 5.
    _count->SetText(Readable(User::Instance->Inventory->LootBoxes.Count()));
}

}
