/*
 * Compares a cost with what the user has and opens one of two panels if it falls short. Nothing is
 * withdrawn.
 */
#include "economy/shop/ShopPayment.h"

#include "Core/User/User.h"
#include "economy/purchasing/NotEnoughMoneyPanel.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/ExceptionPanel.h"

namespace Wirecat {

bool ShopPayment::CanPayOrHelp(const Core::CostSystem::Cost& cost) {
    Core::UserSystem::User& user = *Core::UserSystem::User::Instance;
    if (cost.CanWithdraw(user)) return true;
    // With a cost of 80 and 30 in hand, the panel opens for the missing 50.
    if (cost.GetSpriteInfo().second == "HARD")
        NotEnoughMoneyPanel::Open(cost.Target() - cost.GetCurrent(user));
    else
        ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("ORDERS_MENU/not_enough_money"));
    return false;
}

}
