/*
 * Registers the catalogue's components with Layout one by one; a new component that a layout is to
 * hold needs its own line here, as nothing is found automatically.
 */
#include "screens/catalogue/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/catalogue/ItemSpecification.h"
#include "screens/catalogue/ItemsTip.h"

namespace Wirecat {

void RegisterCatalogueTypes() {
    Layout::Register<GridHWButton>();
    Layout::Register<CurrencyTransactionView>();
    Layout::Register<SelectItemsCountToRemove>();
    Layout::Register<ItemInfo>();
    Layout::Register<ItemSpecificationLine>();
    Layout::Register<ItemSpecificationPanel>();
    Layout::Register<ItemSpecification>();
    Layout::Register<ItemsTip>();
}

}
