#pragma once

#include "Core/Orders/Technical/Order.h"

namespace Wirecat::Core::Orders::Technical {

// All templates of orders, in the order of their file. They never change, so any thread may read them.
//
// Each has two texts: "ORDERS/buildOrder.memory" on its card, and the story at "ORDERS/buildorder_memory". Whether its orders can be
// done at all of its levels, and what they pay, bench-Orders tells.
class OrdersDB {
public:
    using Pointer = std::shared_ptr<Order>;

    std::vector<Pointer> BuildingOrders;
    std::vector<Pointer> SoftwareOrders;
    std::vector<Pointer> DeliveryOrders;

    // See CatalogueFile for what happens to entries with errors.
    static std::shared_ptr<const OrdersDB> Load(const std::filesystem::path& file);

    // Null when there is none.
    const Order* operator[](std::string_view orderId) const;

    static void Members(auto& type) {
        type.Field("building", &OrdersDB::BuildingOrders)
            .Field("software", &OrdersDB::SoftwareOrders)
            .Field("delivery", &OrdersDB::DeliveryOrders);
    }
};

}
