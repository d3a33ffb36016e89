/*
 * Finds orders by where they come from or by their computer, and records the paid ones.
 */
#include "Core/Orders/OrdersData.h"

namespace Wirecat::Core::Orders {

std::vector<OrdersData::Pointer> OrdersData::operator[](std::string_view source) const {
    std::vector<Pointer> found;
    std::ranges::copy_if(Orders, std::back_inserter(found), [&](const Pointer& order) { return order && order->Source == source; });
    return found;
}

OrdersData::Pointer OrdersData::GetPersonsOrder() const {
    const auto orders = (*this)[Order::PersonSource];
    return orders.empty() ? nullptr : orders.front();
}

OrdersData::Pointer OrdersData::GetOrderByComputerId(std::string_view id) const {
    // Orders for new computers have an empty ID too, so an empty one would match them.
    if (id.empty()) return nullptr;
    const auto found = std::ranges::find_if(Orders, [&](const Pointer& order) { return order && order->TargetPcId() == id; });
    return found == Orders.end() ? nullptr : *found;
}

void OrdersData::OnCollect(const Pointer& order) {
    // Recorded first, so that whoever hears the event finds it in the history.
    RecentlyDoneOrders.push_back(order->TechId);
    OnOrderCollect(order);
}

}
