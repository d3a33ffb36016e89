/*
 * Registers the components of the inventory with Layout, one call for each type. Both the main
 * inventory and the first one are covered here, together with the panels and small controls that
 * they use.
 */
#include "screens/inventory/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/inventory/CategoryCurrencyView.h"
#include "screens/inventory/CategoryGiftsView.h"
#include "screens/inventory/CategoryResourcesView.h"
#include "screens/inventory/CategoryUsedPartsView.h"
#include "screens/inventory/InventoryController.h"
#include "screens/inventory/NoItemsPanel.h"
#include "screens/inventory/NotEnoughtSpace.h"
#include "screens/inventory/SpareCorner.h"
#include "screens/inventory/first/FirstInventoryController.h"
#include "screens/inventory/first/InventoryCategoryButton.h"

namespace Wirecat {

// It has to run before a layout with one of these types is created. A new component that a layout
// uses needs its own line here.
void RegisterInventoryTypes() {
    Layout::Register<InventoryController>();
    Layout::Register<InventoryCategory>();
    Layout::Register<InventoryTutorInfo>();
    Layout::Register<CategoryItemsView>();
    Layout::Register<CategoryItemsToggle>();
    Layout::Register<CategoryUsedPartsView>();
    Layout::Register<CategoryGiftsView>();
    Layout::Register<CategoryResourcesView>();
    Layout::Register<CategoryCurrencyView>();
    Layout::Register<GridRUR>();
    Layout::Register<ItemShortPreview>();
    Layout::Register<InventoryTile>();
    Layout::Register<InventoryPreview>();
    Layout::Register<NoItemsPanel>();
    Layout::Register<ConfirmSellItemsPanel>();
    // The base of FiltersController, which is registered below under its own type: one doesn't
    // stand in for the other.
    Layout::Register<FiltersPanelController>();
    Layout::Register<FilterElement>();
    Layout::Register<CapacityView>();
    Layout::Register<UpgradeInvenoryPanel>();
    Layout::Register<MinMaxValueSelector>();
    // Opened by name through PrefabsService rather than as part of a page, yet it is registered
    // like the rest.
    Layout::Register<NotEnoughtSpace>();
    Layout::Register<SpareCorner>();
    Layout::Register<FirstInventoryController>();
    Layout::Register<InventoryCategoryButton>();
    Layout::Register<FiltersController>();
}

}
