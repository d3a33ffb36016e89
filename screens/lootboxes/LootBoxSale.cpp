/*
 * Puts a loot box's price on a CostButton and, once it is paid, hands over the box. Bind shows the
 * price first and then listens for OnPurchaseSuccess; paying by key and paying the store's price
 * end in the same handler.
 */
#include "screens/lootboxes/LootBoxSale.h"

#include "Core/LootBoxes/LootBoxesManager.h"
#include "Core/User/User.h"
#include "screens/costs/PriceQuestion.h"

namespace Wirecat {

void LootBoxSale::ShowPrice(CostButton& button, Core::UserSystem::LootBoxType type) {
    const auto& store = *Core::Purchasing::PurchaseElementsDb::Instance;
    const auto* key = store.FindKeyTo(type);
    // A key counts only if the user can pay its Cost; with no key, or one they can't pay, the
    // store's own element is shown.
    const bool hasKey = key && key->Cost->CanWithdraw(*Core::UserSystem::User::Instance);
    const auto& way = hasKey ? *key : store.GetLootBox(type);
    button.AsksAlways = true;
    button.What = PriceQuestion::TextOf(*way.Rewards.front());
    button.SetCost(way.Cost, "loot_box", {way.Name, "loot_box"});
}

void LootBoxSale::Bind(CostButton& button, Core::UserSystem::LootBoxType type, CBehaviour* owner, std::function<void()> onBought) {
    ShowPrice(button, type);
    // Binding again replaces the owner's earlier handler; with two of them one payment would grant
    // two boxes.
    button.OnPurchaseSuccess.RemoveAll(owner);
    button.OnPurchaseSuccess.Add(owner, [type, owner, onBought = std::move(onBought)] {
        // The rewards come from the store's element, even when a key has paid.
        const auto& element = Core::Purchasing::PurchaseElementsDb::Instance->GetLootBox(type);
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
