#include "screens/catalogue/GridHWButton.h"

#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Session/UserService.h"

namespace Wirecat {

void GridHWButton::OnCreate() {
    SelectHWButton::OnCreate();
    Core::UserService::Managers().ComputerItemsManager->LockedItemsChanged.Add(this, &GridHWButton::SetLocked);
}

void GridHWButton::Set(std::shared_ptr<InventoryItemKeeper> itemKeeper) {
    SelectHWButton::Set(std::move(itemKeeper));
    const auto& references = ItemKeeper->ItemsReferences();
    SetItemsCount(ItemKeeper->Count());
    Switch("Used", !references.empty() && references.front()->IsPartUsed());
    SetOrderIcon(!references.empty() && references.front()->IsOrderPart());
    SetLocked();
}

void GridHWButton::SetLocked() {
    if (ItemKeeper) Switch("Locked", Core::UserService::Managers().ComputerItemsManager->IsItemLocked(*ItemKeeper->Item));
}

}
