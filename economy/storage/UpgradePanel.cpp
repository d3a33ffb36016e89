/*
 * Lets the player pick a storage level and pay for the way there. The step buttons all go through
 * Choose, which forces the level into the range that can still be built and redraws the panel from
 * it. Upgrade uses the level chosen last, and after a success Choose starts again from the new
 * state.
 */
#include "economy/storage/UpgradePanel.h"

#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "economy/shop/ShopPayment.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

using Core::Managers::ComputerItemsManager;

namespace {

ComputerItemsManager& Items() { return *Core::UserService::Managers().ComputerItemsManager; }
// Read anew at each call, so that it is right after an upgrade too.
int Level() { return Core::UserSystem::User::Instance()->Inventory->ComputerItems.Level(); }

}

void UpgradePanel::Open(std::function<void()> onClose) {
    auto* panel = PrefabsService::OpenUI<UpgradePanel>("UpgradePanel", PrefabType::Global);
    // Bound to the destruction of the panel, not to a button.
    if (onClose) panel->onDestroy.Add(std::move(onClose));
}

void UpgradePanel::OnStart() {
    StartAnim();
    closeBtn->OnClick.Add(this, [this] { EndAnim([this] { DestroyMySelf(); }); });
    storageBtn->OnClick.Add(this, [] { PrefabsService::OpenUI("Storage", PrefabType::Global); });
    _first->OnClick.Add(this, [this] { Choose(0); });
    _fewer->OnClick.Add(this, [this] { Choose(_level - 1); });
    _more->OnClick.Add(this, [this] { Choose(_level + 1); });
    _last->OnClick.Add(this, [this] { Choose(ComputerItemsManager::GetMaxLevel()); });
    _upgradeBtn->OnClick.Add(this, &UpgradePanel::Upgrade);
    Choose(Level() + 1);
}

void UpgradePanel::Choose(int level) {
    const int built = Level(), highest = ComputerItemsManager::GetMaxLevel();
    const bool isAnyLeft = built < highest;
    _steps->SetActive(isAnyLeft);
    // With 3 of 10 levels built, 0 becomes 4 and 11 becomes 10. With all 10 built, the inner
    // minimum keeps the lower bound from passing the upper one, which clamp doesn't allow.
    _level = std::clamp(level, std::min(built + 1, highest), highest);
    const int places = ComputerItemsManager::GetCapacityByLevel(_level);
    // Shows the places gained over the built level, or the whole capacity when nothing is left to
    // build.
    _gained->SetText(isAnyLeft ? Format("+{0}", places - ComputerItemsManager::GetCapacityByLevel(built)) : Format("{0:N0}", places));
    _all->SetText(
        QuelvoLocalization::Translate(isAnyLeft ? "UPGRADE_PANEL/places" : "UPGRADE_PANEL/all_built", {Format("{0:N0}", places)}));
    // The rest is about the next steps, and no cost is asked for when there are none.
    if (!isAnyLeft) return;
    _levelText->SetText(std::to_string(_level));
    for (const auto& down : {_first, _fewer}) down->SetInteractable(_level > built + 1);
    for (const auto& up : {_more, _last}) up->SetInteractable(_level < highest);
    // Every level costs gems, so that there is one sum.
    _price->SetCost(*Items().GetUpgradeCost(_level).Costs().front());
}

void UpgradePanel::Upgrade() {
    // Who can't pay gets a panel, and the chosen level stays.
    if (!ShopPayment::CanPayOrHelp(*Items().GetUpgradeCost(_level).Costs().front())) return;
    if (Items().UpgradeInventory(_level)) Choose(Level() + 1);
}

}
