#pragma once

#include "Core/Orders/Order.h"
#include "backend-data/core/RangeObservableCollection.h"
#include "engine/values/DateTime.h"

namespace Wirecat::Core::Orders {

// A place for an order that comes by itself. When the order has gone, it takes a while until another one comes.
struct Slot {
    int Index = 0;
    // Nothing before the first order, and empty between two.
    std::optional<std::string> OrderId;
    std::optional<DateTime> CooldownEndTime;

    bool IsFree(const DateTime& now) const { return OrderId.value_or("").empty() && (!CooldownEndTime || *CooldownEndTime <= now); }
    void SetOrder(const Order& order) { OrderId = order.Identifier; }
    void RemoveOrder(const DateTime& cooldownEndTime) {
        OrderId = "";
        CooldownEndTime = cooldownEndTime;
    }

    static void Members(auto& type) {
        type.Field("index", &Slot::Index).Field("orderId", &Slot::OrderId).Field("cooldownEndTime", &Slot::CooldownEndTime);
    }
};

// The orders that the player has now, wherever they come from, and the slots for them.
class OrdersData {
public:
    using Pointer = std::shared_ptr<Order>;

    Event<const Pointer&> OnOrderCollect;

    QUELVOAPI::Data::RangeObservableCollection<Pointer> Orders;
    // The templates of the last orders that were done, the oldest first, so that they don't come again at once.
    std::vector<std::string> RecentlyDoneOrders;
    std::vector<Slot> Slots;

    // All orders that come from there.
    std::vector<Pointer> operator[](std::string_view source) const;
    // The one that somebody of the city has for the player; null when nobody has one.
    Pointer GetPersonsOrder() const;
    // The one to which a computer belongs; null when it is none of a customer's.
    Pointer GetOrderByComputerId(std::string_view id) const;
    // An order that was paid has to be told here.
    void OnCollect(const Pointer& order);

    static void Members(auto& type) {
        type.Field("orders", &OrdersData::Orders)
            .Field("recentlyDoneOrders", &OrdersData::RecentlyDoneOrders)
            .Field("slots", &OrdersData::Slots);
    }
};

}
