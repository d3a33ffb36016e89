/*
 * Leads an order from the first look to its end. Init takes the order and finds its computer, and
 * SetComputer, which the selector calls too, tests the two together and sets the keys. Accept runs
 * Init again, while a decline or a handover ends in Close, which empties the paper and raises
 * OnClosed. The orders service decides whether each of these steps succeeds, and when it refuses,
 * the paper stays as it is.
 */
#include "screens/orders/OrderOverview.h"

#include "Core/Orders/Catalogues.h"
#include "Core/Orders/OrderExtensions.h"
#include "Core/Orders/OrdersService.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"
#include "engine/scene/Layout.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/hud/RewardsController.h"
#include "screens/orders/DeclineOrderPanel.h"
#include "screens/orders/ShowAllOrderText.h"

namespace Wirecat {

using Core::Managers::OrdersManager;
using Core::UserSystem::User;

namespace {

constexpr std::size_t ShownLetters = 200;

std::string CustomerOf(const Core::Orders::Order& order) {
    return order.ClientInfo ? QuelvoLocalization::Translate(order.ClientInfo->Name) : "";
}

std::string FaceOf(const Core::Orders::Order& order) { return AssetsService::GetCustomer(order.ClientInfo ? order.ClientInfo->Name : ""); }

}

void OrderOverview::OnCreate() {
    accept->OnClick.Add(this, &OrderOverview::Accept);
    decline->OnClick.Add(this, &OrderOverview::Decline);
    _collectBtn->OnClick.Add(this, &OrderOverview::Collect);
    inventoryBtn->OnClick.Add(this, [] { PrefabsService::OpenUI("Inventory", PrefabType::Local); });
    descriptionBtn->OnClick.Add(this, [this] { ShowAllOrderText::Open(*_order); });
    // The pin asks for its content through this function, so it gets the order and computer of
    // that moment, not those of OnCreate.
    togglePin->Init([this] { return TogglePin::Shown(_order, _computer); });
}

void OrderOverview::Init(const Pointer& order) {
    _order = order;
    _computer = Core::UserService::Managers().ComputerManager->GetComputerByOrder(*order);
    // The customer's computer was accepted, but stands in no room.
    if (order->IsAccepted && order->Computer && !_computer) {
        ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("ORDERS_MENU/pc_in_box"));
        // The order was stored above, so Close has to drop it again. OnClosed is raised here as
        // well, although the paper was never filled.
        return Close();
    }
    noSelectedPanel->SetActive(false);
    _thanks->Object()->SetActive(false);
    overviewPanel->Object()->SetActive(true);
    SetText();
    computerSelector->Init(order, _computer, [this](const Computer& computer) { SetComputer(computer); });
    // The argument is the member itself, so the assignment inside changes nothing. The call is
    // made for the requirements and the keys.
    SetComputer(_computer);
}

void OrderOverview::SetText() {
    face->SetSprite(FaceOf(*_order));
    characterName->SetText(CustomerOf(*_order));
    const std::string story = Core::Orders::OrderExtensions::GetTranslatedDescription(*_order, Core::Orders::Catalogues::Loaded());
    // A story that fits comes back unchanged, and that is how the last line knows whether to add
    // the dots and the hint that there is more.
    const std::string shown = Text::Cut(story, ShownLetters);
    const std::string more = Format(" <color=#A85A2A>({0})</color>", QuelvoLocalization::Translate("ORDERS/more"));
    description->SetText(shown == story ? story : shown + "..." + more);
}

void OrderOverview::SetComputer(const Computer& computer) {
    _computer = computer;
    requirementsPlace->Init(*_order, _computer.get());
    SetButtons();
    // Only a computer that is there and falls short is logged. Init comes through here too, so
    // opening an order with an unfinished computer counts as well.
    if (!_computer || IsComplete()) return;
    const User& user = *User::Instance;
    EventLogsAdapter::LogEvent(OrderTags::InsertWrongPc, {{"level", user.LevelData->Level()}, {"session", user.Statistics->Sessions}});
}

bool OrderOverview::IsComplete() const { return _order->IsCompleted(_computer.get(), Core::Orders::Catalogues::Loaded()); }

void OrderOverview::SetButtons() {
    const bool canCollect = _order->IsAccepted && IsComplete();
    // Used parts lower the pay that is shown. With no computer the count is 0, which gives the
    // full amount.
    const std::size_t usedParts = _computer ? OrdersManager::GetUsedParts(*_computer).size() : 0;
    for (const auto& amount : {starsOffered, stars})
        amount->SetText(Format("{0:N0}", OrdersManager::GetStars(*_order, static_cast<int>(usedParts))));
    accept->Object()->SetActive(!_order->IsAccepted);
    _collectBtn->Object()->SetActive(canCollect);
    // This key and the one for collecting are never seen together.
    inventoryBtn->Object()->SetActive(!canCollect && Layout::Exists("MainNew/Inventory"));
    if (_order->IsAccepted)
        togglePin->ShowPin();
    else
        togglePin->HidePin();
}

// Init reads the order anew after it was accepted: it looks up the computer again and swaps the
// keys. A refusal changes nothing.
void OrderOverview::Accept() {
    auto& service = *Core::OrdersService::Instance;
    if (!service.Accept(_order)) return;
    if (_order->IsForNewComputer()) service.SetOrderPined(_order);
    Init(_order);
}

void OrderOverview::Decline() {
    // An order that wasn't accepted goes without a question.
    if (!_order->IsAccepted) return DeclineNow();
    auto* question = DeclineOrderPanel::Open();
    question->Init(QuelvoLocalization::Translate("ORDERS_MENU/decline_question"),
                   _order->Computer ? QuelvoLocalization::Translate("ORDERS_MENU/decline_details") : "");
    question->OnConfirm.Add(this, &OrderOverview::DeclineNow);
}

void OrderOverview::DeclineNow() {
    if (Core::OrdersService::Instance->Decline(_order)) Close();
}

// Works out what each used part costs by asking for the pay with one more of them each time. Say
// the order pays 10 stars with none, 10 with one and 9 with two: the first part is listed with 0,
// the second with 1, and 9 are left. The listed costs always add up to the difference between full
// and left.
void OrderOverview::Collect() {
    const int full = OrdersManager::GetStars(*_order, 0);
    DeclineOrderPanel::Parts parts;
    int left = full;
    for (const auto& part : OrdersManager::GetUsedParts(*_computer)) {
        const int paid = OrdersManager::GetStars(*_order, static_cast<int>(parts.size()) + 1);
        parts.emplace_back(part, std::exchange(left, paid) - paid);
    }
    // With few stars, rounding may leave the reward as it was. Then there is nothing to ask.
    if (left == full) return HandOver();
    auto* question = DeclineOrderPanel::Open();
    question->Init(QuelvoLocalization::Translate("ORDERS_MENU/used_question"),
                   QuelvoLocalization::Translate("ORDERS_MENU/used_details", {CustomerOf(*_order), Readable(left), Readable(full)}), parts);
    question->OnConfirm.Add(this, &OrderOverview::HandOver);
}

void OrderOverview::HandOver() {
    // Close clears the member, but the thanks still need the order, so a pointer of its own keeps
    // it.
    const Pointer order = _order;
    // The customer hands over the stars.
    if (RewardsController::Instance) RewardsController::Instance->ComesFrom(_thanks->Face());
    if (!Core::OrdersService::Instance->Collect(order, _computer)) return;
    // Close hides the thanks, so they can only be said after it.
    Close();
    _thanks->Say(*order);
}

void OrderOverview::Close() {
    _order = nullptr;
    _computer = nullptr;
    overviewPanel->Object()->SetActive(false);
    togglePin->HidePin();
    _thanks->Object()->SetActive(false);
    noSelectedPanel->SetActive(true);
    // It comes last, so that listeners find the paper already empty, and an order that one of them
    // opens in reply isn't wiped away again.
    OnClosed();
}

}
