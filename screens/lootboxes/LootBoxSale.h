#pragma once

#include "Core/Purchasing/PurchaseElementsDb.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/costs/CostButton.h"

namespace Wirecat {

// Sells loot boxes. The box is the player's together with the price that is taken.
struct LootBoxSale {
    // Makes the key sell one of them. What follows is called after the purchase, while the owner lives.
    static void Offer(CostButton& button, Core::UserSystem::LootBoxType type, CBehaviour* owner, std::function<void()> onBought);
};

}
