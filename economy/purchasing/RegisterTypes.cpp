/*
 * Hands the purchasing service and the panel for missing money to Layout in one call.
 */
#include "economy/purchasing/RegisterTypes.h"

#include "economy/purchasing/IAPService.h"
#include "economy/purchasing/NotEnoughMoneyPanel.h"
#include "engine/scene/Layout.h"

namespace Wirecat {

void RegisterPurchasingTypes() {
    Layout::Register<IAPService>();
    Layout::Register<NotEnoughMoneyPanel>();
}

}
