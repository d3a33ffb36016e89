/*
 * Draws one mining place as a line of the list and handles its keys. Init stores the place, and
 * UpdateView reads its state anew from the manager, so it can be called again whenever time has
 * passed or something has changed. Collect and Upgrade do not redraw the line themselves; they
 * raise OnChanged and leave that to the listener.
 */
#include "screens/mining/ManagerSlotView.h"

#include "Core/Computer/Computer.h"
#include "Core/Computer/ComputerExtensions.h"
#include "Core/Session/UserService.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/ui/PrefabsService.h"
#include "foundation/widgets/TimeSpanConverters.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/mining/UpgradeMiningSlotPanel.h"
#include "screens/rooms/ComputerWork.h"

namespace Wirecat {

namespace {

// Looked up at each call, so no reference to the manager is kept in the view.
Core::MiningSystem::MiningManager& Mining() { return *Core::UserService::Managers().MiningManager; }

}

void ManagerSlotView::OnCreate() {
    collectBtn->OnClick.Add(this, &ManagerSlotView::Collect);
    upgradeSlotBtn->OnClick.Add(this, &ManagerSlotView::Upgrade);
    overviewBtn->OnClick.Add(this, [this] { ComputerWork::ShowOverview(_placeInfo->Mining.Computer()); });
    // Checked only once, when the line is created: ShowOverview has to be set before that for the
    // key to work.
    overviewBtn->SetInteractable(ComputerWork::ShowOverview != nullptr);
    _addBtn->OnClick.Add(this, [this] { OnVisit(); });
    _buyBtn->OnClick.Add(this, [this] { OnVisit(); });
}

void ManagerSlotView::Init(Place place, int number) {
    _placeInfo = std::move(place);
    _number->SetText(Readable(number));
    UpdateView();
}

void ManagerSlotView::UpdateView() {
    const auto& computer = _placeInfo->Mining.Computer();
    const auto* level = Mining().GetUpgradeInfo(_placeInfo);
    const bool isForSale = Mining().IsSlotPurchasable(_placeInfo);
    // The main group needs both a computer and an upgrade level, as the texts below draw on both.
    mainGrp->SetActive(computer && level);
    emptyGrp->SetActive(_placeInfo->IsFree());
    saleGrp->SetActive(isForSale);
    // Locked means neither bought nor on offer; a place on offer shows its price instead.
    lockedGrp->SetActive(!_placeInfo->IsBought && !isForSale);
    if (isForSale) _price->SetText(Format("{0:N0}", Mining().GetSlotDefaultPlaceInfo(_placeInfo)->Price.Amount));
    // The rest fills the main group, which is hidden in this case.
    if (!computer || !level) return;

    if (const auto pcCase = computer->GetItemReference(Core::Databases::ItemCategory::Case))
        icon->SetSprite(AssetsService::GetCase(std::string(pcCase->DatabaseID())));
    const auto cycle = Mining().GetMiningInfo(_placeInfo);
    const int profit = Mining().GetCurrentProfit(_placeInfo);
    // Full means working with no time left in the cycle. A place that is not working never counts
    // as full, whatever its time says.
    const bool isMining = _placeInfo->Mining.IsWorking(), isFull = isMining && cycle.Left <= TimeSpan();
    currentLvl->SetText(level->DisplayLevel());
    const bool hasBetter = Mining().GetNextUpgradeInfo(_placeInfo) != nullptr;
    upgradeSlotBtn->SetInteractable(hasBetter);
    _arrow->SetActive(hasBetter);
    collectValue->SetText(Format("{0:N0}", profit));
    _max->SetText(Format("{0:N0} / {1:N0}", profit, Mining().GetMaxProfit(_placeInfo)));
    // With nothing earned there is nothing to collect, so the key rests at a profit of 0.
    collectBtn->SetInteractable(profit > 0);
    collectBtn->SetLook(isFull ? "ui-key-mint" : "ui-key-cream");
    // The share of the cycle that has passed: 30 minutes of 120 fill 0.25. The clamp keeps the bar
    // at 1 when more time has passed than the cycle lasts.
    _fill->SetFill(static_cast<float>(std::clamp(cycle.Passed / cycle.Total, 0.0, 1.0)));
    _fill->SetSprite(isFull ? "ui-fill-mint" : "ui-fill-ginger");
    timer->SetText(!isMining ? QuelvoLocalization::Translate("MINING/not_mining")
                   : isFull  ? QuelvoLocalization::Translate("MINING/full")
                             : TimeSpanConverters::TotalTime(cycle.Left));
    // Cut, so that nobody is promised more than there is.
    const double perMinute = std::floor(Mining().GetPlaceMiningProfit(_placeInfo) * 1000) / 1000;
    // With 0.0079 a minute, 7.9 is cut to 7 and 0.007 is shown, where the format alone would round
    // up to 0.008.
    profit1Minute->SetText(QuelvoLocalization::Translate("MINING/a_minute", {Format("{0:N3}", perMinute)}));
    wattageValue->SetText(Readable(Core::ComputerSystem::ComputerExtensions::GetPowerConsumption(*computer)));
}

// The start of mining is logged only if the manager reports success, but OnChanged is raised
// either way, so the line is brought up to date after a refusal too.
void ManagerSlotView::Collect() {
    if (Mining().CollectAndGoOn(_placeInfo)) EventLogsAdapter::LogEvent(MiningTags::StartMining);
    OnChanged();
}

void ManagerSlotView::Upgrade() {
    auto* panel = PrefabsService::OpenUI<UpgradeMiningSlotPanel>("UpgradeMiningSlotPanel", PrefabType::Local);
    panel->Init(_placeInfo);
    // Raised when the panel is destroyed, whether or not an upgrade was bought, so the listener
    // needs no word on how it ended.
    panel->onDestroy.Add(this, [this] { OnChanged(); });
}

}
