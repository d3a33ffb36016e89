#include "screens/orders/OrderOverview.h"

#include "Core/Orders/Catalogues.h"
#include "Core/Orders/OrderExtensions.h"
#include "Core/Orders/OrdersService.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Rewards/Reward.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"
#include "engine/scene/Layout.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/ui/ConfirmPanel.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/hud/RewardsController.h"
#include "screens/orders/ShowAllOrderText.h"

namespace Wirecat {

using Core::Orders::OrderType;
using Core::UserSystem::User;

namespace {

constexpr std::size_t ShownLetters = 200;
constexpr float PauseSeconds = 0.7f;

}

void OrderOverview::OnCreate() {
    accept->OnClick.Add(this, &OrderOverview::Accept);
    decline->OnClick.Add(this, &OrderOverview::Decline);
    _collectBtn->OnClick.Add(this, &OrderOverview::Collect);
    inventoryBtn->OnClick.Add(this, [] { PrefabsService::OpenUI("Inventory", PrefabType::Local); });
    descriptionBtn->OnClick.Add(this, [this] { ShowAllOrderText::Open(*_order); });
    togglePin->Init([this] { return TogglePin::Shown(_order, _computer); });
}

void OrderOverview::Init(const Pointer& order) {
    _order = order;
    _computer = Core::UserService::Managers().ComputerManager->GetComputerByOrder(*order);
    // The customer's computer was accepted, but stands in no room.
    if (order->IsAccepted && order->Computer && !_computer) {
        ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("ORDERS_MENU/pc_in_box"));
        return Close();
    }
    noSelectedPanel->SetActive(false);
    _thanks->Object()->SetActive(false);
    overviewPanel->Object()->SetActive(true);
    SetText();
    computerSelector->Init(order, _computer, [this](const Computer& computer) { SetComputer(computer); });
    SetComputer(_computer);
}

void OrderOverview::SetText() {
    const std::string name = _order->ClientInfo ? _order->ClientInfo->Name : "";
    face->SetSprite(AssetsService::GetCustomer(name));
    characterName->SetText(name.empty() ? "" : QuelvoLocalization::Translate(name));
    const std::string story = Core::Orders::OrderExtensions::GetTranslatedDescription(*_order, Core::Orders::Catalogues::Loaded());
    const std::string shown = Text::Cut(story, ShownLetters);
    const std::string more = Format(" <color=#A85A2A>({0})</color>", QuelvoLocalization::Translate("ORDERS/more"));
    description->SetText(shown == story ? story : shown + "..." + more);
    stars->SetText(_order->Rewards.empty() ? "" : _order->Rewards.front()->GetQuantity());
}

void OrderOverview::SetComputer(const Computer& computer) {
    _computer = computer;
    requirementsPlace->Init(*_order, _computer.get());
    SetButtons();
    if (!_computer || IsComplete()) return;
    const User& user = *User::Instance;
    EventLogsAdapter::LogEvent(OrderTags::InsertWrongPc, {{"level", user.LevelData->Level()}, {"session", user.Statistics->Sessions}});
}

bool OrderOverview::IsComplete() const { return _order->IsCompleted(_computer.get(), Core::Orders::Catalogues::Loaded()); }

void OrderOverview::SetButtons() {
    const bool canCollect = _order->IsAccepted && IsComplete();
    accept->Object()->SetActive(!_order->IsAccepted);
    _collectBtn->Object()->SetActive(canCollect);
    inventoryBtn->Object()->SetActive(!canCollect && Layout::Exists("MainNew/Inventory"));
    if (_order->IsAccepted)
        togglePin->ShowPin();
    else
        togglePin->HidePin();
}

void OrderOverview::Pause() {
    actions->Interactable = false;
    Delay(PauseSeconds, [this] { actions->Interactable = true; });
}

void OrderOverview::Accept() {
    Pause();
    auto& service = *Core::OrdersService::Instance;
    if (!service.Accept(_order)) return;
    if (std::ranges::count(_order->Types, OrderType::Create)) service.SetOrderPined(_order);
    Init(_order);
}

void OrderOverview::Decline() {
    Pause();
    if (!_order->IsAccepted) return DeclineNow();
    auto* question = PrefabsService::OpenUI<ConfirmPanel>("ConfirmPanel_Loss", PrefabType::Global);
    question->Init(ConfirmType::Confirmation, QuelvoLocalization::Translate("ORDERS_MENU/decline_question"),
                   _order->Computer ? QuelvoLocalization::Translate("ORDERS_MENU/decline_details") : "");
    question->OnConfirm.Add(this, &OrderOverview::DeclineNow);
}

void OrderOverview::DeclineNow() {
    if (Core::OrdersService::Instance->Decline(_order)) Close();
}

void OrderOverview::Collect() {
    Pause();
    // The customer hands over the star.
    if (RewardsController::Instance) RewardsController::Instance->ComesFrom(_thanks->Face());
    if (!Core::OrdersService::Instance->Collect(_order, _computer)) return;
    const Pointer done = _order;
    Close();
    _thanks->Say(*done);
}

void OrderOverview::Close() {
    _order = nullptr;
    _computer = nullptr;
    overviewPanel->Object()->SetActive(false);
    noSelectedPanel->SetActive(true);
    OnClosed();
}

}
