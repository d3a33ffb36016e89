/*
 * Registers the components of the storage screen and the upgrade panel, so that layouts can be
 * built with them.
 */
#include "screens/storage/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/storage/InventoryUpgradePanel.h"
#include "screens/storage/Storage.h"

namespace Wirecat {

void RegisterStorageTypes() {
    Layout::Register<Storage>();
    Layout::Register<UpgradeItem>();
    Layout::Register<UpgradeLine>();
    Layout::Register<InventoryUpgradePanel>();
}

}
