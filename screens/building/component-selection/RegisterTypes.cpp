/*
 * Registers the component types of the selection screen with Layout, in one call that has to come
 * before a layout using them is created.
 */
#include "screens/building/component-selection/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/building/component-selection/BuildingsCategoriesController.h"
#include "screens/building/component-selection/ComponentSelectionPanel.h"

namespace Wirecat {

void RegisterComponentSelectionTypes() {
    Layout::Register<MainCategoryButton>();
    Layout::Register<BuildingsCategoriesController>();
    Layout::Register<BuildingHwButton>();
    Layout::Register<InventoryGridViewsHolder>();
    // PartGridAdapter itself is not registered, because it is abstract; its two derived grids are.
    Layout::Register<InventoryGridAdapter>();
    Layout::Register<UsedInventoryGridAdapter>();
    Layout::Register<SlotHandler>();
    Layout::Register<SlotsViewer>();
    Layout::Register<CategoriesSwitch>();
    Layout::Register<ComponentSelectionPanel>();
}

}
