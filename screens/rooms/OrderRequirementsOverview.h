#pragma once

#include "Core/Orders/Order.h"
#include "engine/objects/GameObject.h"
#include "foundation/Names.h"

namespace Wirecat {

// A row of small pictures that tell what an order is about.
class OrderRequirementsOverview : public Component {
public:
    void Init(const Core::Orders::Order& order);
    void Disable() { Object()->SetActive(false); }

    static void Members(auto&) {}
};

}
