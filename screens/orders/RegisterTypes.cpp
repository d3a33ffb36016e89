/*
 * Registers the component types of the orders screens with Layout, one call for each type. The
 * screens then create layouts and ask them for these components, as OrdersController does for
 * OrderSlot.
 */
#include "screens/orders/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/orders/CaseButton.h"
#include "screens/orders/ComputersOverviewInsert.h"
#include "screens/orders/DeclineOrderPanel.h"
#include "screens/orders/MainOrdersBtn.h"
#include "screens/orders/OrderThanks.h"
#include "screens/orders/OrdersController.h"
#include "screens/orders/RequirementView.h"
#include "screens/orders/ShowAllOrderText.h"

namespace Wirecat {

void RegisterOrdersTypes() {
    Layout::Register<MainOrdersBtn>();
    Layout::Register<OrdersController>();
    Layout::Register<OrderSlot>();
    Layout::Register<OrderMessage>();
    Layout::Register<OrderOverview>();
    Layout::Register<OrderPcSelector>();
    Layout::Register<StolenComponen>();
    Layout::Register<DeclineOrderPanel>();
    Layout::Register<OrderThanks>();
    Layout::Register<TogglePin>();
    Layout::Register<RequirementsPlace>();
    Layout::Register<RequirementView>();
    // Registered beside its base class: RequirementsPlace asks its lines for a RequirementView,
    // and the replace line needs this type for its own Init to run.
    Layout::Register<ReplaceItemRequiremntView>();
    Layout::Register<ShowAllOrderText>();
    Layout::Register<ComputersOverviewInsert>();
    Layout::Register<CaseButton>();
}

}
