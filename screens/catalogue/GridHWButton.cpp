/*
 * Draws one stack of the inventory on a reusable tile. Set lets the base classes fill in the part
 * first, which also clears the old marks, and then puts on those of the new stack. The lock is
 * refreshed by the manager's event as well, so it stays right while the same stack is shown.
 */
#include "screens/catalogue/GridHWButton.h"

#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Orders/OrdersData.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "engine/values/Format.h"

namespace Wirecat {

namespace {

// Where the board has the order, counted from 1. Orders of a quest have no place on it.
std::string SlotOf(const std::string& orderId) {
    const auto& slots = Core::UserSystem::User::Instance->OrdersData2->Slots;
    const auto slot = std::ranges::find(slots, std::optional(orderId), &Core::Orders::Slot::OrderId);
    // The first slot has index 0 and reads "1"; no match gives an empty text, by which SetOrder
    // hides the number.
    return slot == slots.end() ? "" : Readable(slot - slots.begin() + 1);
}

}

void GridHWButton::OnCreate() {
    SelectHWButton::OnCreate();
    // This can fire before a stack is set; ShowLock then finds no keeper and shows no lock.
    Core::UserService::Managers().ComputerItemsManager->LockedItemsChanged.Add(this, [this] { ShowLock(); });
}

void GridHWButton::Set(std::shared_ptr<InventoryItemKeeper> itemKeeper) {
    // This has to come first: it stores ItemKeeper, which the lines below read, and switches off
    // the marks they may switch on.
    SelectHWButton::Set(std::move(itemKeeper));
    const auto& references = ItemKeeper->ItemsReferences();
    SetItemsCount(ItemKeeper->Count());
    Switch("Used", !references.empty() && references.front()->IsPartUsed());
    SetOrder(references.empty() ? "" : references.front()->GetOrderId());
    ShowLock();
}

void GridHWButton::SetOrder(const std::string& orderId) const {
    SetOrderIcon(!orderId.empty());
    const std::string slot = SlotOf(orderId);
    Write("Slot", slot);
    Switch("Slot", !slot.empty());
}

void GridHWButton::SetSaleCount(int count) const {
    // With 8 copies, a count of 3 reads "3/8" and a count of 8 reads "×8".
    Write("Number", count < ItemKeeper->Count() ? Format("{0:N0}/{1:N0}", count, ItemKeeper->Count()) : Format("×{0:N0}", count));
    Switch("Count", true);
}

}
