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

void UpgradeMiningSlotPanel::OnStart() {
    UpgradePanel::OnStart();
    _nextBtn->OnClick.Add(this, [this] { SelectOffset(1); });
    _previousBtn->OnClick.Add(this, [this] { SelectOffset(-1); });
    _swipeArea->Swiped.Add(this, [this](SwipeDirection direction) {
        if (direction == SwipeDirection::Right) SelectOffset(1);
        if (direction == SwipeDirection::Left) SelectOffset(-1);
    });
    const auto isBought = [](const auto& place) { return place->IsBought; };
    const bool isOnlyOne = std::ranges::count_if(Mining().Data().Places, isBought) < 2;
    for (const Ref<Button>& key : {_nextBtn, _previousBtn}) key->Object()->SetActive(!isOnlyOne);
}

void UpgradeMiningSlotPanel::SelectOffset(int delta) {
    const auto& all = Core::MiningSystem::DefaultPlaces();
    const int count = static_cast<int>(all.size());
    int index = static_cast<int>(Mining().GetSlotDefaultPlaceInfo(_place) - all.data());
    // It ends at the place where it began, at the latest.
    do index = (index + delta + count) % count;
    while (!Mining().GetPlaceById(all[index].Id)->IsBought);
    _place = Mining().GetPlaceById(all[index].Id);
    Refresh();
}

void UpgradeMiningSlotPanel::Refresh() {
    const auto describe = [this](const UpgradeInfo& info) {
        const double hours = Core::UserSystem::Mining::MiningMath::CycleHours - info.DegreaseTime.TotalHours();
        return Level{QuelvoLocalization::Translate("MINING/rig_" + info.DisplayLevel()),
                     Format("+{0}%", Mining().GetProfitIncreasePercent(_place, info)),
                     QuelvoLocalization::Translate("MINING/full_in", {Format("{0}", hours)})};
    };
    const auto number = Mining().GetSlotDefaultPlaceInfo(_place) - Core::MiningSystem::DefaultPlaces().data() + 1;
    _number->SetText(QuelvoLocalization::Translate("MINING/number", {std::to_string(number)}));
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
