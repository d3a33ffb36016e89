/*
 * Registers the components of the loot box screens with Layout; a new component used in their
 * layouts needs its own line here.
 */
#include "screens/lootboxes/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/lootboxes/LootBoxInfoPanel.h"
#include "screens/lootboxes/LootBoxes2.h"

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
