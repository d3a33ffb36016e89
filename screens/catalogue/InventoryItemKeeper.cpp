/*
 * Looks the lock up at each call and by the part, not by the copies, so nothing here goes stale.
 */
#include "screens/catalogue/InventoryItemKeeper.h"

#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Session/UserService.h"

namespace Wirecat {

bool InventoryItemKeeper::IsLocked() const { return Core::UserService::Managers().ComputerItemsManager->IsItemLocked(*Item); }

}
