#include "screens/lootboxes/LootBoxSale.h"

#include "Core/LootBoxes/LootBoxesManager.h"
#include "Core/User/User.h"

namespace Wirecat {

void LootBoxSale::Offer(CostButton& button, Core::UserSystem::LootBoxType type, CBehaviour* owner, std::function<void()> onBought) {
    const auto& element = Core::Purchasing::PurchaseElementsDb::Instance->GetLootBox(type);
    button.OnPurchaseSuccess.RemoveAll(owner);
    button.SetCost(element.Cost, "loot_box", {element.Name, "loot_box"});
    button.OnPurchaseSuccess.Add(owner, [&element, type, owner, onBought = std::move(onBought)] {
        Core::UserSystem::User::Instance->Change([&](auto& user) {
            Core::RewardsSystem::Reward::Apply(element.Rewards, user, {.Source = "loot_box", .Earned = false});
            element.IncrementLogic(user);
        });
        Core::Managers::LootBoxesManager::LootBoxBought(type);
        // The price is being taken at this moment; what follows begins when that is done.
        owner->SkipFrames(onBought);
    });
}

}
