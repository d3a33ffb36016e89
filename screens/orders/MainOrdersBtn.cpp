/*
 * Keeps the badge on the orders key up to date. OnStart counts once, because the events only tell
 * of later changes, and then has CheckNotifi count everything afresh whenever orders, computers or
 * the viewed state change.
 */
#include "screens/orders/MainOrdersBtn.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Orders/OrdersData.h"
#include "Core/Orders/OrdersService.h"
#include "Core/User/User.h"
#include "engine/ui/Button.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

using Core::Orders::Order;
using Core::UserSystem::User;

void MainOrdersBtn::OnStart() {
    CheckNotifi();
    User& user = *User::Instance;
    user.OrdersData2->Orders.CollectionChanged.Add(this, &MainOrdersBtn::CheckNotifi);
    user.Inventory->Computers.CollectionChanged.Add(this, &MainOrdersBtn::CheckNotifi);
    // Without a manager there is nothing to listen to, and CheckNotifi then counts new orders
    // only.
    if (auto* manager = Core::OrdersService::Instance->OrdersManager()) manager->OnOrderViewed.Add(this, &MainOrdersBtn::CheckNotifi);
    GetComponent<Button>()->OnClick.Add(this, [] { PrefabsService::OpenUI("OrdersPanel", PrefabType::Local); });
}

void MainOrdersBtn::CheckNotifi() {
    const auto* manager = Core::OrdersService::Instance->OrdersManager();
    // An order that is both new and ready counts once.
    const auto wantsPlayer = [manager](const std::shared_ptr<Order>& order) {
        return order->IsNew || (manager && manager->IsReady(*order));
    };
    const auto count = std::ranges::count_if((*User::Instance->OrdersData2)[Order::OrderSource], wantsPlayer);
    notification->SetActive(count > 0);
    _count->SetText(Readable(count));
}

}
