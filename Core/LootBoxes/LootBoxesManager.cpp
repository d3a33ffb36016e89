#include "Core/LootBoxes/LootBoxesManager.h"
#include "Core/Inventory/Inventory.h"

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

bool LootBoxesManager::OpenFreeLootBox(const Box& lootBox) { return User().Inventory->LootBoxes.Remove(lootBox); }

}
