/*
 * Hands the component types of the loot boxes to Layout in one call, from the rewards to the
 * information panel and the button.
 */
#include "economy/lootboxes/RegisterTypes.h"

#include "economy/lootboxes/LootBoxInfoPanel.h"
#include "economy/lootboxes/LootBoxes2.h"
#include "engine/scene/Layout.h"

namespace Wirecat {

void RegisterLootBoxTypes() {
    Layout::Register<LootBoxReward>();
    Layout::Register<LootBoxGetAllReward>();
    Layout::Register<LootBoxes2>();
    Layout::Register<LootBoxInfoPanel>();
    Layout::Register<RarityContent>();
    Layout::Register<LootBoxBtn>();
}

}
