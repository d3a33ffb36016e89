/*
 * Draws the stalls of the dark market and turns a tap on one into buying it, putting a computer up
 * or looking at the offer. A SlotView shares its SlotInfo with the manager and draws itself from
 * that when the computer or the start time changes or the timer ends. Sales are left to
 * DarkMarketConfirmPanel, whose changes come back through those events. The market's line of news
 * and the sign on its key have no events to follow and ask the manager at intervals instead.
 */
#include "screens/darkmarket/DarkMarket.h"

#include "Core/Computer/Computer.h"
#include "Core/DarkMarket/DarkMarketManager.h"
#include "Core/Session/UserService.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Child.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/telemetry/ThreadedLogger.h"
#include "foundation/ui/PrefabsService.h"
#include "foundation/widgets/TimeSpanConverters.h"
#include "screens/darkmarket/DarkMarketConfirmPanel.h"
#include "screens/orders/ComputersOverviewInsert.h"
#include "screens/shop/ShopConfirmPopUp.h"
#include "screens/shop/ShopPayment.h"

namespace Wirecat {

using Core::DarkMarketSystem::DarkMarketManager;

namespace {

constexpr float NotificationSeconds = 3;
constexpr float DuskSeconds = 1.6f;

DarkMarketManager& Market() { return *Core::UserService::Managers().DarkMarketManager; }

}

void SlotView::OnStart() {
    // The id comes from the layout and must be that of a slot the manager knows, since _info is
    // used from here on without a check. It has to be there before Redraw.
    _info = Market().GetSlot(id);
    _tap->OnClick.Add(this, &SlotView::Click);
    timer->OnTimerEnd.Add(this, &SlotView::Redraw);
    _info->ItemInfo.OnComputerChanged.Add(this, &SlotView::Redraw);
    _info->ItemInfo.OnStartTimeChanged.Add(this, &SlotView::Redraw);
    Redraw();
}

// Sets the parts for whichever state the slot is in, so it may be called at any time after
// OnStart. A closed stall shows its price, an empty one the free sign, and one with a computer
// either the timer or the buyer.
void SlotView::Redraw() {
    const auto& item = _info->ItemInfo;
    const auto* data = DarkMarketManager::GetDefaultSlotData(_info->Id);
    pointIcon->SetSprite(_info->IsBought ? "stall-" + std::to_string(_number) : "stall-shut");
    pointIcon->UseNativeSize();
    _free->SetActive(_info->IsBought && !item.Computer());
    canvas->SetActive(!_info->IsBought);
    if (!_info->IsBought && data->Cost) _price->SetCost(*data->Cost);
    caseSR->Object()->SetActive(item.Computer() != nullptr);
    shadowSR->Object()->SetActive(item.Computer() != nullptr);
    if (item.Computer()) {
        DarkMarketConfirmPanel::ShowCase(*item.Computer(), *caseSR, shadowSR.Get());
        npcOrderPriceValue->SetText(Format("{0:N0}", item.OfferPrice()));
        // The pictures count from 1 and the index from 0. An index below 0 counts as 0, so -1 and
        // 0 both give buyer-1-here.
        character->SetSprite(Format("buyer-{0}-here", std::max(item.NpcIdx, 0) + 1));
        character->UseNativeSize();
    }
    const TimeSpan left = Market().GetTimeLeft(*_info);
    // No time left means that the buyer has come. A stall without a computer is neither waiting
    // nor visited, so both the timer and the buyer are hidden.
    const bool isWaiting = item.Computer() && left > TimeSpan::Zero;
    ShowBuyer(item.Computer() && !isWaiting);
    progressCanvas->SetActive(isWaiting);
    if (isWaiting)
        timer->StartTimer(&TimeSpanConverters::TotalTime, TimeSpan::FromSeconds(1), left, {}, true);
    else
        timer->StopTimer();
}

void SlotView::ShowBuyer(bool isThere) {
    character->Object()->SetActive(isThere);
    npcOrderCanvas->SetActive(isThere);
}

// What a tap does follows from the same states that Redraw shows: closed, with a computer, or
// free.
void SlotView::Click() {
    if (!_info->IsBought) {
        const auto& cost = DarkMarketManager::GetDefaultSlotData(_info->Id)->Cost;
        // A stall without a cost can't be bought, and the tap does nothing. The question is asked
        // only when the price can be paid.
        if (!cost || !ShopPayment::CanPayOrHelp(*cost, this)) return;
        ShopConfirmPopUp::Ask({.Question = QuelvoLocalization::Translate("MARKET/open_stall"),
                               .Name = QuelvoLocalization::Translate("MARKET/stall"),
                               .Picture = "stall-" + std::to_string(_number)},
                              cost, this, [this] {
                                  // Drawn again by hand, because the events this view listens to
                                  // tell of the computer and the start time, not of a purchase.
                                  if (Market().BuyPlace(_info)) Redraw();
                              });
    } else if (_info->ItemInfo.Computer())
        DarkMarketConfirmPanel::Open(_info);
    else
        ChooseComputer();
}

// Choosing doesn't put the computer up yet: the confirm panel first names the price and asks.
void SlotView::ChooseComputer() {
    auto* chooser = PrefabsService::OpenUI<ComputersOverviewInsert>("ComputersInsertOverview", PrefabType::Local);
    // In the next frame, because the window writes its usual title when it starts.
    chooser->SkipFrames([chooser] { Child<Label>(*chooser->Object(), "Title").SetText(QuelvoLocalization::Translate("MARKET/put_up")); });
    // The slot is captured as a shared pointer and not through this view, so the answer doesn't
    // need the view. The choice may be empty, and then nothing is asked.
    chooser->InitComputers([info = _info](const ComputersOverviewInsert::Computer& computer) {
        if (computer) DarkMarketConfirmPanel::AskToPutUp(info, computer);
    });
}

void DarkMarket::Open() {
    PrefabsService::OpenUI<DarkMarket>("DarkMarket", PrefabType::Global);
    ThreadedLogger::ActionViaTryCatch([] { EventLogsAdapter::LogEvent(DarkMarketTag::Open); });
}

void DarkMarket::OnStart() {
    StartAnim();
    // The market fades in slowly, like a dark place to which eyes get used.
    Tween::To(_dusk.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 0, DuskSeconds).Ease(Easing::InOutSine);
    // The window is destroyed only when its closing animation has ended.
    _closeBtn->OnClick.Add(this, [this] { EndAnim([this] { DestroyMySelf(); }); });
    Interval(
        1, [this] { TellOfBuyers(); }, true);
}

// The order of the cases matters: without anything for sale the count isn't looked at, and then
// none, one and several buyers each have their own text.
void DarkMarket::TellOfBuyers() {
    const int count = Market().CountBuyers();
    const bool isAnythingForSale = std::ranges::any_of(DarkMarketManager::Places(), [](const auto& place) {
        const auto slot = Market().GetSlot(place.Id);
        // A place may have no slot, and then counts as having nothing for sale.
        return slot && slot->ItemInfo.Computer();
    });
    _news->SetText(QuelvoLocalization::Translate(!isAnythingForSale ? "MARKET/nothing_for_sale"
                                                 : count == 0       ? "MARKET/nobody"
                                                 : count == 1       ? "MARKET/one_buyer"
                                                                    : "MARKET/buyers",
                                                 {Readable(count)}));
}

void DarkMarketBtn::OnStart() {
    GetComponent<Button>()->OnClick.Add(this, &DarkMarket::Open);
    // Asked every 3 seconds, so the sign may come or go that much later than the buyer.
    Interval(
        NotificationSeconds, [this] { notification->SetActive(Market().CountBuyers() > 0); }, true);
}

}
