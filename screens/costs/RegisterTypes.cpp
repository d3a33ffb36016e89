/*
 * Registers the two price components with Layout, so that layouts can contain them.
 */
#include "screens/costs/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/costs/CostButton.h"
#include "screens/costs/CostElement.h"

namespace Wirecat {

void RegisterPayingTypes() {
    Layout::Register<CostElement>();
    Layout::Register<CostButton>();
}

}
