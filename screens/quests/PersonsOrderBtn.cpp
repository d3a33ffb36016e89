/*
 * Shows one order as a button and keeps it up to date. Init stores the order and listens to the
 * computers and to orders being viewed or accepted; each of these leads to UpdateView, which works
 * everything out afresh.
 */
#include "screens/quests/PersonsOrderBtn.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Orders/Catalogues.h"
#include "Core/Orders/OrdersService.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "engine/ui/Button.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/orders/OrdersController.h"

namespace Wirecat {

using Core::UserSystem::User;

void PersonsOrderBtn::OnCreate() {
    // Reads the order at the press, so it can be bound before Init has set one.
    GetComponent<Button>()->OnClick.Add(this, [this] { OrdersController::Open(_order); });
}

void PersonsOrderBtn::Init(const Pointer& order) {
    _order = order;
    character->SetSprite(AssetsService::GetCustomer(order->ClientInfo->Name));
    User::Instance->Inventory->Computers.CollectionChanged.Add(this, &PersonsOrderBtn::UpdateView);
    if (auto* manager = Core::OrdersService::Instance->OrdersManager()) {
        manager->OnOrderViewed.Add(this, &PersonsOrderBtn::UpdateView);
        manager->OnOrderAccepted.Add(this, &PersonsOrderBtn::UpdateView);
    }
    // The listeners speak up at later changes, so the first state is drawn here.
    UpdateView();
}

void PersonsOrderBtn::UpdateView() {
    const auto computer = Core::UserService::Managers().ComputerManager->GetComputerByOrder(*_order);
    const auto catalogues = Core::Orders::Catalogues::Loaded();
    const auto& wishes = _order->Requirements;
    const auto met = std::ranges::count_if(wishes, [&](const auto& wish) { return wish->IsMetBy(*_order, computer.get(), catalogues); });
    // An order that isn't accepted yet can't be ready, even with 3 of 3 wishes met; it then shows
    // as new or in progress.
    const bool isReady = _order->IsAccepted && _order->IsCompleted(computer.get(), catalogues);
    count->SetText(Format("<color=#FFC400>{0:N0}</color>/{1:N0}", met, wishes.size()));
    ready->SetActive(isReady);
    newOrder->SetActive(!isReady && _order->IsNew);
    progress->SetActive(!isReady && !_order->IsNew);
}

}
