/*
 * Counts and finds the player's unopened boxes and exchanges them for parts. Exchange settles the
 * whole content first, from the box's own list or by a draw, and checks the room for it. Only then
 * does one change take the box and add the parts, and listeners hear of it afterwards.
 */
#include "Core/LootBoxes/LootBoxesManager.h"

#include "Core/Catalogue/Rarity.h"
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Inventory/Inventory.h"
#include "Core/LootBoxes/LootBoxOpener.h"

namespace Wirecat::Core::Managers {

namespace {

auto IsOf(UserSystem::LootBoxType type) {
    return [type](const LootBoxesManager::Box& box) { return box && box->LootBoxType == type; };
}

}

int LootBoxesManager::CountFreeLootBoxes(UserSystem::LootBoxType type) const {
    return static_cast<int>(std::ranges::count_if(User().Inventory->LootBoxes, IsOf(type)));
}

LootBoxesManager::Box LootBoxesManager::GetFreeLootBox(UserSystem::LootBoxType type) const {
    const auto& boxes = User().Inventory->LootBoxes;
    const auto found = std::ranges::find_if(boxes, IsOf(type));
    return found == boxes.end() ? nullptr : *found;
}

std::vector<std::shared_ptr<const Databases::ComputerItems::ComputerItem>>
LootBoxesManager::Exchange(const Box& lootBox, ComputerItemsManager& items, const Databases::ComputerItemsDb& db) {
    using namespace Databases::ComputerItems;
    // A box that was exchanged already is no longer in the inventory, so a second call with it
    // gives nothing.
    if (!lootBox || User().Inventory->LootBoxes.IndexOf(lootBox) < 0) return {};
    Databases::ComputerItemsDb::Items rewards;
    if (lootBox->PredefinedItems) {
        for (const auto& id : lootBox->ItemIds) {
            // IDs that the catalogue lacks are passed over: of three with one unknown, two parts
            // remain, and nothing is drawn to replace the third.
            if (const auto item = db[id.Value()]) rewards.push_back(item);
        }
    }
    // Also when the catalogue knows nothing of what was to be in it: no box is empty.
    if (rewards.empty())
        rewards =
            LootBoxes::LootBoxOpener(db).OpenBox(LootBoxes::LootBoxOpener::GetRewardsCount(lootBox->LootBoxType), lootBox->LootBoxType);
    std::ranges::stable_sort(rewards, {},
                             [](const auto& item) { return RarityExtensions::RarityOrder(RarityExtensions::GetRarity(item->Rarity)); });

    // This must come before the change: AddItems adds nothing when the parts don't fit, and the
    // box would be gone by then.
    if (!User().Inventory->ComputerItems.CanAddCount(static_cast<int>(rewards.size()))) {
        Refuse(QUELVOAPI::Data::ErrorBase("inventory_not_enough_space", "Inventory is full"));
        return {};
    }
    std::vector<std::shared_ptr<ComputerItemReference>> references;
    for (const auto& item : rewards) references.push_back(item->CreateReference("shop"));
    User().Change([&](auto&) {
        OpenFreeLootBox(lootBox);
        items.AddItems(references);
    });
    // Listeners are called after the change, when the box has left the inventory.
    LootBoxOpened(lootBox->LootBoxType);
    return rewards;
}

bool LootBoxesManager::OpenFreeLootBox(const Box& lootBox) { return User().Inventory->LootBoxes.Remove(lootBox); }

}
