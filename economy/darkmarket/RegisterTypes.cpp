/*
 * Hands the component types of the dark market, its slots, button and confirmation included, to
 * Layout in one call.
 */
#include "economy/darkmarket/RegisterTypes.h"

#include "economy/darkmarket/DarkMarket.h"
#include "economy/darkmarket/DarkMarketConfirmPanel.h"
#include "engine/scene/Layout.h"

namespace Wirecat {

void RegisterDarkMarketTypes() {
    Layout::Register<SlotView>();
    Layout::Register<DarkMarket>();
    Layout::Register<DarkMarketBtn>();
    Layout::Register<DarkMarketConfirmPanel>();
}

}
