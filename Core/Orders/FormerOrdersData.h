#pragma once

#include "Core/Forward.h"
#include "engine/collections/OrderedSet.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

// The orders as earlier versions of the game kept them. Only what brings old profiles up to date looks at them.
struct OrdersData {
    std::vector<std::shared_ptr<Orders::Order>> Orders;
    OrderedSet<std::string> CompletedOrders;
    std::vector<int> DeclinedGrades;
    int Stars = 0;

    // What the player had achieved stays.
    void Clear() {
        Orders.clear();
        DeclinedGrades.clear();
    }

    static void Members(auto& type) {
        type.Field("orders", &OrdersData::Orders)
            .Field("completedOrders", &OrdersData::CompletedOrders)
            .Field("declinedGrades", &OrdersData::DeclinedGrades)
            .Field("stars", &OrdersData::Stars);
    }
};

}
