/*
 * Keeps the counter of parts, its bar and the upgrade key in step with the inventory. Both part
 * collections and the upgrade panel call UpdateInfo, which works everything out again from the
 * category last given to SetCategory.
 */
#include "screens/inventory/CapacityView.h"

#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/User/User.h"
#include "engine/values/Format.h"

namespace Wirecat {

using Core::Databases::ItemCategory;
using Core::UserSystem::User;

void CapacityView::OnCreate() {
    _upgradeBtn->OnClick.Add(this, [this] { _upgradePanel->Init([this] { UpdateInfo(); }); });
    auto& inventory = *User::Instance->Inventory;
    for (auto* parts : {&inventory.ComputerItems, &inventory.UsedComputerItems})
        parts->CollectionChanged.Add(this, &CapacityView::UpdateInfo);
}

void CapacityView::SetCategory(InventoryCategoryType category) {
    _currentCategory = category;
    UpdateInfo();
}

void CapacityView::UpdateInfo() {
    const auto& inventory = *User::Instance->Inventory;
    const bool areUsed = _currentCategory == InventoryCategoryType::UsedParts;
    Object()->SetActive(areUsed || _currentCategory == InventoryCategoryType::Items);
    const auto& parts = areUsed ? inventory.UsedComputerItems : inventory.ComputerItems;
    // Paste lies on a shelf of its own.
    const auto isPart = [](const auto& part) { return part->Category() != ItemCategory::ThermalGrease; };
    // Used parts are all counted, while the ordinary ones are counted without paste: 40 entries
    // with 3 of paste give 37.
    const auto count = areUsed ? parts.Count() : static_cast<int>(std::ranges::count_if(parts, isPart));
    _capacityValue->SetText(Format("{0:N0}<color=#A8C3C6>/{1:N0}</color>", count, parts.Capacity()));
    // Above capacity the bar stays full at 1, though the text shows the true count.
    _fill->SetFill(std::min(1.0f, static_cast<float>(count) / static_cast<float>(parts.Capacity())));
    // Used parts have no upgrade, so they show _maxCapacity at once.
    const bool canGrow = !areUsed && parts.Level() < Core::Managers::ComputerItemsManager::GetMaxLevel();
    _upgradeBtn->Object()->SetActive(canGrow);
    _maxCapacity->SetActive(!canGrow);
}

}
