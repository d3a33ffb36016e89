/*
 * Shows the power of the mining rooms at the level they have and at the next one, and upgrades
 * them through the mining manager. The base panel calls Refresh at the start and after an upgrade
 * that was done.
 */
#include "screens/mining/UpgradeMiningRoomPanel.h"

#include "Core/Session/UserService.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

using Core::MiningSystem::RoomUpgradeInfo;

namespace {

Core::MiningSystem::MiningManager& Mining() { return *Core::UserService::Managers().MiningManager; }

}

void UpgradeMiningRoomPanel::Refresh() {
    const auto describe = [](const RoomUpgradeInfo& info, const std::string& fact) {
        return Level{QuelvoLocalization::Translate("MINING/level", {info.DisplayLevel()}), Readable(info.Wattage), fact};
    };
    const RoomUpgradeInfo *now = Mining().GetRoomInfo(), *next = Mining().GetNextRoomInfo();
    const auto used = Mining().GetPowerInUse(), capacity = now->Wattage;
    _usage->SetText(Format("{0} / {1}", Readable(used), Readable(capacity)));
    // Use above the capacity doesn't overfill the bar: 150 of 100 gives 1.5, which is cut to 1.
    _usageFill->SetFill(std::min(used / capacity, 1.0f));
    const std::string left = QuelvoLocalization::Translate("MINING/left", {Readable(capacity - used)});
    // The gain and not the total: from 100 to 160 it says 60. At the last level next is null.
    const std::string more = next ? QuelvoLocalization::Translate("MINING/more", {Readable(next->Wattage - now->Wattage)}) : "";
    ShowLevels(now->ElectroBox(), describe(*now, left), next ? std::optional(describe(*next, more)) : std::nullopt,
               next ? next->Cost : Core::CostSystem::CostsContainer());
}

bool UpgradeMiningRoomPanel::Upgrade() { return Mining().TryUpgradeRoom(); }

}
