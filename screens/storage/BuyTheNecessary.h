#pragma once

#include "Core/Costs/CostKinds.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Helps a player who lacks some of the material that something costs: it offers the missing pieces for gems.
struct BuyTheNecessary {
    // What follows is called when they are bought, while the owner lives.
    static void Offer(const Core::CostSystem::ResourceCost& cost, Component* owner, std::function<void()> onBought = {});
};

}
