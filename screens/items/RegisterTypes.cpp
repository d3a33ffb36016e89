/*
 * Registers the item widgets with Layout, one call for each type. A new widget of this kind needs
 * its own line here.
 */
#include "screens/items/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/items/ItemSpecification.h"

namespace Wirecat {

void RegisterItemTypes() {
    Layout::Register<GridHWButton>();
    Layout::Register<CurrencyTransactionView>();
    Layout::Register<SelectItemsCountToRemove>();
    Layout::Register<ItemInfo>();
    Layout::Register<ItemSpecificationLine>();
    Layout::Register<ItemSpecificationPanel>();
    Layout::Register<ItemSpecification>();
}

}
