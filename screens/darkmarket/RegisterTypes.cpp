/*
 * Registers four component types with the layout system, so that a layout naming one of them can
 * create it.
 */
#include "screens/darkmarket/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/darkmarket/DarkMarket.h"
#include "screens/darkmarket/DarkMarketConfirmPanel.h"

namespace Wirecat {

void RegisterDarkMarketTypes() {
    Layout::Register<SlotView>();
    Layout::Register<DarkMarket>();
    Layout::Register<DarkMarketBtn>();
    Layout::Register<DarkMarketConfirmPanel>();
}

}
