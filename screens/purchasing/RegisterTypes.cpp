/*
 * Registers the purchasing service and the window for missing gems with Layout, by class.
 */
#include "screens/purchasing/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/purchasing/IAPService.h"
#include "screens/purchasing/NotEnoughMoneyPanel.h"

namespace Wirecat {

void RegisterPurchasingTypes() {
    Layout::Register<IAPService>();
    Layout::Register<NotEnoughMoneyPanel>();
}

}
