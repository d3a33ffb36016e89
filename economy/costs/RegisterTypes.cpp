/*
 * Hands the cost display and the button that takes payment to Layout.
 */
#include "economy/costs/RegisterTypes.h"

#include "economy/costs/CostButton.h"
#include "economy/costs/CostElement.h"
#include "engine/scene/Layout.h"

namespace Wirecat {

void RegisterPayingTypes() {
    Layout::Register<CostElement>();
    Layout::Register<CostButton>();
}

}
