/*
 * Asks for the price of building the drawers up to a level and builds them once it is accepted;
 * onBuilt runs only if UpgradeInventory succeeds.
 */
#include "screens/storage/DrawerSale.h"

#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Session/UserService.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/costs/PriceQuestion.h"

namespace Wirecat {

void DrawerSale::Ask(const Component* owner, int level, std::function<void()> onBuilt) {
    auto& drawers = *Core::UserService::Managers().ComputerItemsManager;
    const auto build = [&drawers, level, onBuilt = std::move(onBuilt)] {
        if (drawers.UpgradeInventory(level) && onBuilt) onBuilt();
    };
    const auto costs = drawers.GetUpgradeCost(level).Costs();
    // A level without costs is built at once, with no question.
    if (costs.empty()) return build();
    // Counts the gain, not the total: from 40 places to 55 the question says 15.
    const int more = drawers.GetCapacityByLevel(level) - Core::UserSystem::User::Instance->Inventory->ComputerItems.Capacity();
    PriceQuestion::AskOrPay(owner, *costs.front(), QuelvoLocalization::Translate("UPGRADE_PANEL/more_cells", {Format("{0:N0}", more)}),
                            build);
}

}
