/*
 * Works out which pieces of a material are missing, asks whether to buy them at their price, and
 * buys them on a yes. The answer may come much later, so it checks price and wallet again before
 * it pays.
 */
#include "screens/storage/BuyTheNecessary.h"

#include "Core/Shop/MissingResources.h"
#include "Core/User/User.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/ExceptionPanel.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/purchasing/NotEnoughMoneyPanel.h"
#include "screens/shop/ShopConfirmPopUp.h"

namespace Wirecat {

void BuyTheNecessary::Offer(const Core::CostSystem::ResourceCost& cost, Component* owner, std::function<void()> onBought) {
    auto& user = *Core::UserSystem::User::Instance;
    const Core::ShopSystem::MissingResources missing(user, cost);
    const auto* resource = missing.Resource();
    if (!resource) return ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("UPGRADE_PANEL/not_enough_materials"));
    if (!missing.HaveRoom()) return ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("UPGRADE_PANEL/no_room"));
    // This is the price the player sees. If pieces are still missing at the answer and the price
    // has moved, say from 30 to 20, Offer starts over with the new one.
    const auto price = missing.Price();
    const auto [group, name] = cost.GetSpriteInfo();
    // The answer keeps its own copy of cost, as the caller's reference may be gone by then.
    ShopConfirmPopUp::Ask({.Question = QuelvoLocalization::Translate("UPGRADE_PANEL/buy_missing"),
                           .Name = Format("{0} ×{1:N0}", QuelvoLocalization::Translate(resource->NameKey), missing.Count()),
                           .Picture = AssetsService::GetSpriteByGroup(group, name),
                           .Rarity = resource->Rarity},
                          price, owner, [missing, price, cost, owner, onBought = std::move(onBought)] {
                              // Some may have come as a present meanwhile.
                              if (missing.Count() > 0 && missing.Price()->Target() != price->Target()) return Offer(cost, owner, onBought);
                              // Gems may have been spent while the question was open.
                              auto& payer = *Core::UserSystem::User::Instance;
                              if (!price->CanWithdraw(payer)) return NotEnoughMoneyPanel::Open(price->Target() - price->GetCurrent(payer));
                              if (missing.TryBuy() && onBought) onBought();
                          });
}

}
