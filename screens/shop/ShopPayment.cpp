/*
 * Tests whether the player can pay a cost and otherwise opens the help that suits its kind: an
 * offer of material, the gem panel or a plain message.
 */
#include "screens/shop/ShopPayment.h"

#include "Core/User/User.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/ExceptionPanel.h"
#include "screens/purchasing/NotEnoughMoneyPanel.h"
#include "screens/storage/BuyTheNecessary.h"

namespace Wirecat {

bool ShopPayment::CanPayOrHelp(const Core::CostSystem::Cost& cost, Component* owner) {
    Core::UserSystem::User& user = *Core::UserSystem::User::Instance;
    if (cost.CanWithdraw(user)) return true;
    if (const auto* material = dynamic_cast<const Core::CostSystem::ResourceCost*>(&cost))
        BuyTheNecessary::Offer(*material, owner);
    else if (cost.GetSpriteInfo().second == "HARD")
        NotEnoughMoneyPanel::Open(cost.Target() - cost.GetCurrent(user));
    else
        ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("ORDERS_MENU/not_enough_money"));
    // Also false when help was offered, so the purchase that was refused does not go on by itself.
    return false;
}

}
