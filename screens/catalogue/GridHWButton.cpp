#include "screens/catalogue/GridHWButton.h"

#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Session/UserService.h"
#include "engine/values/Format.h"

namespace Wirecat {

void GridHWButton::OnCreate() {
    SelectHWButton::OnCreate();
    Core::UserService::Managers().ComputerItemsManager->LockedItemsChanged.Add(this, [this] { ShowLock(); });
}

void GridHWButton::Set(std::shared_ptr<InventoryItemKeeper> itemKeeper) {
    SelectHWButton::Set(std::move(itemKeeper));
    const auto& references = ItemKeeper->ItemsReferences();
    SetItemsCount(ItemKeeper->Count());
    Switch("Used", !references.empty() && references.front()->IsPartUsed());
    SetOrderIcon(!references.empty() && references.front()->IsOrderPart());
    ShowLock();
}

void GridHWButton::SetSaleCount(int count) const {
    Write("Number", count < ItemKeeper->Count() ? Format("{0}/{1}", count, ItemKeeper->Count()) : Format("×{0}", count));
    Switch("Count", true);
}

}
