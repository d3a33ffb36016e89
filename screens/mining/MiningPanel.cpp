/*
 * Shows one mining place that holds a computer, and lets the player act on it. Init binds the
 * place, starts its mining and sets Refresh going at an interval of one second. Refresh reads the
 * figures anew from the MiningManager, so the panel keeps no copy that could go stale. The keys
 * change the place through the same manager and then redraw or close.
 */
#include "screens/mining/MiningPanel.h"

#include "Core/Computer/ComputerExtensions.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/PrefabsService.h"
#include "foundation/widgets/TimeSpanConverters.h"
#include "screens/mining/UpgradeMiningSlotPanel.h"
#include "screens/rooms/ComputerText.h"

namespace Wirecat {

namespace ComputerExtensions = Core::ComputerSystem::ComputerExtensions;

namespace {

Core::MiningSystem::MiningManager& Mining() { return *Core::UserService::Managers().MiningManager; }

}

void MiningPanel::OnStart() {
    StartAnim();
    _background->OnClick.Add(this, &MiningPanel::Close);
    _closeBtn->OnClick.Add(this, &MiningPanel::Close);
    _collectBtn->OnClick.Add(this, &MiningPanel::Collect);
    _backBtn->OnClick.Add(this, &MiningPanel::GetBackPc);
    _upgradeBtn->OnClick.Add(this, &MiningPanel::Upgrade);
}

void MiningPanel::Init(const MiningSlot& slot) {
    _place = slot.PlaceInfo();
    _hole->Target = slot.Heart();
    _hole->CloseIn();
    Mining().StartMining(_place);
    Interval(
        1, [this] { Refresh(); }, true);
}

void MiningPanel::Refresh() {
    // Both are needed further down: the computer for its name, score and watts, the level for the
    // bonus. When either is missing, the panel keeps what it showed last.
    const auto& computer = _place->Mining.Computer();
    const auto* level = Mining().GetUpgradeInfo(_place);
    if (!computer || !level) return;
    const bool isMining = _place->Mining.IsWorking();
    const auto cycle = Mining().GetMiningInfo(_place);
    const int profit = Mining().GetCurrentProfit(_place);
    _profit->SetText(Format("{0:N0}", profit));
    _max->SetText(Format("/ {0:N0}", Mining().GetMaxProfit(_place)));
    // The order of the cases matters: a computer that does not work is reported first, whatever
    // its cycle says. Only a working one is either done, with no time left, or shows the time that
    // remains.
    _time->SetText(!isMining                  ? QuelvoLocalization::Translate("MINING/not_mining")
                   : cycle.Left <= TimeSpan() ? QuelvoLocalization::Translate("MINING/mining_completed")
                                              : TimeSpanConverters::TotalTime(cycle.Left));
    // A cycle with 30 of 120 minutes passed fills a quarter. One that has run past its end stays
    // at 1.
    _fill->SetFill(static_cast<float>(std::clamp(cycle.Passed / cycle.Total, 0.0, 1.0)));
    _fill->SetSprite(isMining && cycle.Left <= TimeSpan() ? "ui-fill-mint" : "ui-fill-ginger");
    _collectBtn->SetInteractable(profit > 0);
    _name->SetText(ComputerText::Name(*computer, nullptr));
    const double bonus = Mining().GetProfitIncreasePercent(_place, *level);
    _rig->SetActive(bonus > 0);
    _bonus->SetText("+" + ReadablePercent(bonus));
    _upgradeBtn->SetInteractable(Mining().GetNextUpgradeInfo(_place) != nullptr);
    _score->SetText(ComputerText::Score(*computer));
    _watts->SetText(Readable(ComputerExtensions::GetPowerConsumption(*computer)));
    _capacity->SetText(QuelvoLocalization::Translate("MINING/of_power", {Readable(Mining().GetRoomInfo()->Wattage)}));
}

void MiningPanel::Collect() {
    // When nothing could be collected there is no sound, no event and no redraw.
    if (!Mining().CollectAndGoOn(_place)) return;
    AudioService::PlaySound("Upgrade");
    EventLogsAdapter::LogEvent(MiningTags::StartMining);
    Refresh();
}

void MiningPanel::GetBackPc() {
    // What it has earned stays in its purse when there is no place for it.
    if (Core::UserService::Managers().ComputerManager->HasFreePlaces()) Mining().Collect(_place, true);
    // Runs after the collecting, which needs the computer still in its place. If the removal is
    // refused, the panel stays open.
    if (Mining().RemovePC(_place)) Close();
}

void MiningPanel::Upgrade() {
    auto* panel = PrefabsService::OpenUI<UpgradeMiningSlotPanel>("UpgradeMiningSlotPanel", PrefabType::Local);
    panel->Init(_place);
    // This panel only hides, so it keeps its place and comes back when the other is destroyed.
    // Refresh runs before Show, so a new bonus is there at once.
    Hide();
    panel->onDestroy.Add(this, [this] {
        Refresh();
        Show();
    });
}

void MiningPanel::Close() {
    // The background, the close key and GetBackPc all lead here. The exchange returns the old
    // value, so the first call goes on and later ones stop.
    if (std::exchange(_isClosing, true)) return;
    EndAnim([this] { DestroyMySelf(); });
}

}
