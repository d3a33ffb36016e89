/*
 * Tells the player that the storage is full and offers the upgrade panel. Once that panel closes,
 * this one closes too and the caller's _onConfirm runs, usually to try again; the close key leads
 * to _onClose alone.
 */
#include "screens/inventory/NotEnoughtSpace.h"

#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/storage/InventoryUpgradePanel.h"

namespace Wirecat {

void NotEnoughtSpace::OnCreate() {
    StartAnim();
    _actionBtn->OnClick.Add(this, [this] {
        PrefabsService::OpenUI<InventoryUpgradePanel>("UpgradePanel", PrefabType::Local)->OnClose.Add(this, [this] {
            Close();
            // Called directly, while _onClose is left to the callback of EndAnim. It isn't told
            // whether any room was gained.
            if (_onConfirm) _onConfirm();
        });
    });
    _closeBtn->OnClick.Add(this, &NotEnoughtSpace::Close);
    const auto& user = *Core::UserSystem::User::Instance;
    // At the highest level there is nothing more to buy, so only the close key remains.
    _actionBtn->Object()->SetActive(user.Inventory->ComputerItems.Level() < Core::Managers::ComputerItemsManager::GetMaxLevel());
    EventLogsAdapter::LogEvent(
        ComputerItemsInventoryTag::FullStorage,
        {{"player_lvl", user.LevelData->Level()}, {"session", user.Statistics->Sessions}, {"time_played", user.Statistics->PlayTime}});
}

void NotEnoughtSpace::Init(std::function<void()> onConfirm, std::function<void()> onClose) {
    _onConfirm = std::move(onConfirm);
    _onClose = std::move(onClose);
}

void NotEnoughtSpace::Close() {
    EndAnim([this] {
        // Comes before DestroyMySelf, as the function is a member of the object that is about to
        // go.
        if (_onClose) _onClose();
        DestroyMySelf();
    });
}

}
