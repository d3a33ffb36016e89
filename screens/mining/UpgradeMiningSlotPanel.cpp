#include "screens/mining/UpgradeMiningSlotPanel.h"

#include "Core/Mining/MiningMath.h"
#include "Core/Session/UserService.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"

namespace Wirecat {

using Core::MiningSystem::UpgradeInfo;

namespace {

Core::MiningSystem::MiningManager& Mining() { return *Core::UserService::Managers().MiningManager; }

}

void UpgradeMiningSlotPanel::Refresh() {
    const auto describe = [this](const UpgradeInfo& info) {
        const double hours = Core::UserSystem::Mining::MiningMath::CycleHours - info.DegreaseTime.TotalHours();
        return Level{QuelvoLocalization::Translate("MINING/rig_" + info.DisplayLevel()),
                     Format("+{0}%", Mining().GetProfitIncreasePercent(_place, info)),
                     QuelvoLocalization::Translate("MINING/full_in", {Format("{0}", hours)})};
    };
    const UpgradeInfo *now = Mining().GetUpgradeInfo(_place), *next = Mining().GetNextUpgradeInfo(_place);
    ShowLevels(now->MiningRigSprite(), describe(*now), next ? std::optional(describe(*next)) : std::nullopt,
               next ? next->Price : Core::CostSystem::CostsContainer());
}

bool UpgradeMiningSlotPanel::Upgrade() {
    if (!Mining().Upgrade(_place)) return false;
    EventLogsAdapter::LogEvent(MiningTags::UPGRADE_MINING_SLOT, {{"table_id", _place->Id}, {"table_level", _place->Upgrade.Level()}});
    return true;
}

}
