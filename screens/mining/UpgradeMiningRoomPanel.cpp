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
        return Level{QuelvoLocalization::Translate("MINING/level", {info.DisplayLevel()}), info.Wattage.ToText(), fact};
    };
    const RoomUpgradeInfo *now = Mining().GetRoomInfo(), *next = Mining().GetNextRoomInfo();
    const auto used = Mining().GetPowerInUse(), capacity = now->Wattage;
    _usage->SetText(Format("{0} / {1}", used.ToText(), capacity.ToText()));
    _usageFill->SetFill(std::min(used / capacity, 1.0f));
    const std::string left = QuelvoLocalization::Translate("MINING/left", {(capacity - used).ToText()});
    const std::string more = next ? QuelvoLocalization::Translate("MINING/more", {(next->Wattage - now->Wattage).ToText()}) : "";
    ShowLevels(now->ElectroBox(), describe(*now, left), next ? std::optional(describe(*next, more)) : std::nullopt,
               next ? next->Cost : Core::CostSystem::CostsContainer());
}

bool UpgradeMiningRoomPanel::Upgrade() { return Mining().TryUpgradeRoom(); }

}
