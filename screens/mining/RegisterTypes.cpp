/*
 * Registers the component types of the mining screens with Layout, both whole panels and the small
 * parts they are built from.
 */
#include "screens/mining/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/mining/BuyMiningSlotPanel.h"
#include "screens/mining/MiningNotice.h"
#include "screens/mining/MiningPanel.h"
#include "screens/mining/MiningRoom.h"
#include "screens/mining/MiningRoomSlotsManager.h"
#include "screens/mining/MiningSlotControllPanel.h"
#include "screens/mining/SwipeSwitchArea.h"
#include "screens/mining/UpgradeMiningRoomPanel.h"
#include "screens/mining/UpgradeMiningSlotPanel.h"

namespace Wirecat {

// Has to run before the first mining layout is created. MiningCard, MiningSign and ManagerSlotView
// are parts that other code fetches with GetComponent from a layout it has just created.
void RegisterMiningTypes() {
    Layout::Register<BuyMiningSlotPanel>();
    Layout::Register<ManagerSlotView>();
    Layout::Register<MiningCard>();
    Layout::Register<MiningNotice>();
    Layout::Register<MiningPanel>();
    Layout::Register<MiningRoom>();
    Layout::Register<MiningRoomSlotsManager>();
    Layout::Register<MiningSign>();
    Layout::Register<MiningSlot>();
    Layout::Register<MiningSlotControllPanel>();
    Layout::Register<RigTile>();
    Layout::Register<SwipeSwitchArea>();
    Layout::Register<UpgradeMiningRoomPanel>();
    Layout::Register<UpgradeMiningSlotPanel>();
}

}
