/*
 * Lets the player choose a level of storage and buy it. Init gives the selector its range, each
 * change of the selector runs ShowLevel, and the confirm key hands the chosen level to DrawerSale,
 * which gets Close as its callback.
 */
#include "screens/inventory/UpgradeInvenoryPanel.h"

#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/storage/DrawerSale.h"

namespace Wirecat {

using Core::Managers::ComputerItemsManager;

namespace {

ComputerItemsManager& Manager() { return *Core::UserService::Managers().ComputerItemsManager; }

}

void UpgradeInvenoryPanel::OnCreate() {
    _closeBtn->OnClick.Add(this, &UpgradeInvenoryPanel::Close);
    _confirmBtn->OnClick.Add(this, [this] { DrawerSale::Ask(this, _countSelector->SelectedValue(), [this] { Close(); }); });
    // Connected before Init sets the range, so the first level is shown without a press.
    _countSelector->OnValueChanged.Add(this, [this](int level) { ShowLevel(level); });
}

void UpgradeInvenoryPanel::Init(std::function<void()> onClose) {
    _onClose = std::move(onClose);
    StartAnim();
    // The choice begins one above the present level: at level 3 of 10 it runs from 4 to 10.
    _countSelector->Init(Core::UserSystem::User::Instance->Inventory->ComputerItems.Level() + 1, ComputerItemsManager::GetMaxLevel());
}

void UpgradeInvenoryPanel::ShowLevel(int level) const {
    const int capacity = ComputerItemsManager::GetCapacityByLevel(level);
    _levelText->SetText(Readable(level));
    // The gain against what the player has now: 120 places at the chosen level and 100 today give
    // +20.
    _countText->SetText(Format("+{0:N0}", capacity - Core::UserSystem::User::Instance->Inventory->ComputerItems.Capacity()));
    _totalText->SetText(QuelvoLocalization::Translate("INVENTORY_MENU/places_in_all", {Format("{0:N0}", capacity)}));
    const auto costs = Manager().GetUpgradeCost(level).Costs();
    _costValue->Object()->SetActive(!costs.empty());
    // Only the first cost is shown; without any, the view is hidden instead.
    if (!costs.empty()) _costValue->Init(*costs.front());
}

void UpgradeInvenoryPanel::Show() {
    // Close leaves the object disabled, so it has to be switched on before it can be shown again.
    Object()->SetActive(true);
    CBehaviour::Show();
}

void UpgradeInvenoryPanel::Close() {
    EndAnim([this] { DisableMySelf(); });
    // Emptied before the call, so a second Close doesn't call back again, and a callback that runs
    // Init anew keeps its new function.
    if (const auto onClose = std::exchange(_onClose, nullptr)) onClose();
}

}
