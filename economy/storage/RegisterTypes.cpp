/*
 * Hands the component types of the storage and of the panel with its upgrades to Layout in one
 * call.
 */
#include "economy/storage/RegisterTypes.h"

#include "economy/storage/InventoryUpgradePanel.h"
#include "economy/storage/Storage.h"
#include "engine/scene/Layout.h"

namespace Wirecat {

void RegisterStorageTypes() {
    Layout::Register<Storage>();
    Layout::Register<UpgradeItem>();
    Layout::Register<UpgradeLine>();
    Layout::Register<InventoryUpgradePanel>();
}

}
