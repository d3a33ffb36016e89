#include "screens/inventory/CategoryUsedPartsView.h"

#include "Core/User/User.h"
#include "screens/catalogue/TransferItems.h"

namespace Wirecat {

CategoryUsedPartsView::Drawer& CategoryUsedPartsView::GetDrawer() const {
    return Core::UserSystem::User::Instance->Inventory->UsedComputerItems;
}

GridRUR::Stacks CategoryUsedPartsView::GetStacks(Core::Databases::ItemCategory category, const Core::Filters::ItemFilter& filter) const {
    return TransferItems::GetUsedInventoryItems(category, filter);
}

}
