/*
 * Lets the player pick one of the bought mining places and upgrade its rig. Tiles, keys and swipes
 * all end in Select, which stores the place and redraws the panel. A successful Upgrade is
 * followed by a Refresh from the base panel, which updates the tiles as well. Init has to name the
 * first place before the panel starts, since Refresh draws nothing without one.
 */
#include "screens/mining/UpgradeMiningSlotPanel.h"

#include "Core/Mining/MiningMath.h"
#include "Core/Session/UserService.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Theme.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"

namespace Wirecat {

using Core::MiningSystem::UpgradeInfo;

namespace {

Core::MiningSystem::MiningManager& Mining() { return *Core::UserService::Managers().MiningManager; }

}

void RigTile::Show(const std::string& rig, int number, bool isChosen) {
    const std::string look = isChosen ? "cream" : "ink";
    GetComponent<Button>()->SetLook("ui-key-" + look);
    _rig->SetSprite(rig);
    _number->SetText(Readable(number));
    _number->SetTint(Theme::FindColor("legend-" + look));
}

void UpgradeMiningSlotPanel::OnStart() {
    for (const auto& info : Core::MiningSystem::DefaultPlaces()) {
        const Place place = Mining().GetPlaceById(info.Id);
        if (!place->IsBought) continue;
        GameObject* tile = Layout::Create("parts/RigTile", _tiles.Get());
        tile->GetComponent<Button>()->OnClick.Add(this, [this, place] { Select(place); });
        _places.emplace_back(place, tile->GetComponent<RigTile>());
    }
    // With a single place there is nothing to switch to, so the tiles and both keys go.
    for (GameObject* way : {_tiles.Get(), _nextBtn->Object(), _previousBtn->Object()}) way->SetActive(_places.size() > 1);
    _nextBtn->OnClick.Add(this, [this] { SelectOffset(1); });
    _previousBtn->OnClick.Add(this, [this] { SelectOffset(-1); });
    _swipeArea->OnSwipeRight.Add(this, [this] { SelectOffset(1); });
    _swipeArea->OnSwipeLeft.Add(this, [this] { SelectOffset(-1); });
    // Comes last, because the base calls Refresh, which needs the tiles made above.
    UpgradePanel::OnStart();
}

void UpgradeMiningSlotPanel::Select(const Place& place) {
    _place = place;
    Refresh();
}

void UpgradeMiningSlotPanel::SelectOffset(int delta) {
    const auto count = std::ssize(_places),
               index = std::ranges::find(_places, _place, [](auto&each) { return each.first; }) - _places.begin();
    // Adding count keeps a step back from the first place from going below zero: with 3 places, 0
    // - 1 + 3 leads to 2, the last one.
    Select(_places[(index + delta + count) % count].first);
}

void UpgradeMiningSlotPanel::Refresh() {
    if (!_place) return;
    const auto describe = [this](const UpgradeInfo& info) {
        const double hours = Core::UserSystem::Mining::MiningMath::CycleHours - info.DegreaseTime.TotalHours();
        const double bonus = Mining().GetProfitIncreasePercent(_place, info);
        return Level{QuelvoLocalization::Translate("MINING/rig_" + info.DisplayLevel()), (bonus > 0 ? "+" : "") + ReadablePercent(bonus),
                     QuelvoLocalization::Translate("MINING/full_in", {Readable(hours)})};
    };
    int number = 0;
    // The numbers count the bought places from 1 and aren't their ids: if the second of three
    // isn't bought, the third gets a 2.
    for (const auto& [place, tile] : _places) tile->Show(Mining().GetUpgradeInfo(place)->MiningRigSprite(), ++number, place == _place);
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
