#pragma once

#include "Core/Purchasing/PurchaseElementsDb.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/costs/CostButton.h"

namespace Wirecat {

// Sells loot boxes. The box is the player's together with the price that is taken.
struct LootBoxSale {
    // One of the player's keys, if any opens this kind; else what the store asks. To be called anew when the player's keys change.
    static void ShowPrice(CostButton& button, Core::UserSystem::LootBoxType type);
    // Makes the button sell one of them. What follows is called after the purchase, while the owner lives.
    static void Bind(CostButton& button, Core::UserSystem::LootBoxType type, CBehaviour* owner, std::function<void()> onBought);
};

}
