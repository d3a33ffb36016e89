/*
 * Hands the component types of the rooms to Layout in a single call, so that layouts can contain
 * them. It keeps no state, and has to run before a layout with one of these types is created.
 */
#include "screens/rooms/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/rooms/ActiveRoomHandler.h"
#include "screens/rooms/CategoryButton.h"
#include "screens/rooms/CleaningController.h"
#include "screens/rooms/CleaningPanel.h"
#include "screens/rooms/CustomizationButton.h"
#include "screens/rooms/CustomizationController.h"
#include "screens/rooms/CustomizationPanel.h"
#include "screens/rooms/CustomizationPlaceHandler.h"
#include "screens/rooms/DirtSign.h"
#include "screens/rooms/DirtyItemView.h"
#include "screens/rooms/IdleLife.h"
#include "screens/rooms/ItemDescription.h"
#include "screens/rooms/MainPCControlPanel.h"
#include "screens/rooms/PCMover.h"
#include "screens/rooms/PCShelfModelHandler.h"
#include "screens/rooms/PcControllConfirmPanel.h"
#include "screens/rooms/RendererVisibilityChange.h"
#include "screens/rooms/RoofHandler.h"
#include "screens/rooms/RoomController.h"
#include "screens/rooms/RoomMarker.h"
#include "screens/rooms/Spotlight.h"
#include "screens/rooms/TableModelHandler.h"
#include "screens/rooms/TableSelector.h"

namespace Wirecat {

void RegisterRoomsTypes() {
    // Sorted by name with capitals before small letters, which is why PCShelfModelHandler stands
    // ahead of PcControllConfirmPanel.
    Layout::Register<ActiveRoomHandler>();
    // Its header comes in through PCShelfModelHandler.h. The shelf looks for these places among
    // its children, so the two types are needed together.
    Layout::Register<CasePlaceInteraction>();
    Layout::Register<CategoryButton>();
    Layout::Register<CleaningController>();
    Layout::Register<CleaningPanel>();
    Layout::Register<CustomizationButton>();
    Layout::Register<CustomizationController>();
    Layout::Register<CustomizationPanel>();
    Layout::Register<CustomizationPlaceHandler>();
    Layout::Register<DirtSign>();
    Layout::Register<DirtyItemView>();
    Layout::Register<IdleLife>();
    Layout::Register<ItemDescription>();
    Layout::Register<MainPCControlPanel>();
    Layout::Register<OrderRequirementsOverview>();
    Layout::Register<PCControlPanelButton>();
    Layout::Register<PCMover>();
    Layout::Register<PCShelfModelHandler>();
    Layout::Register<PcControllConfirmPanel>();
    Layout::Register<RendererVisibilityChange>();
    Layout::Register<RoofHandler>();
    // Its fields refer to a RoofHandler and a RendererVisibilityChange, and the roof's to a
    // RoomMarker, so a room needs all four types.
    Layout::Register<RoomController>();
    Layout::Register<RoomMarker>();
    Layout::Register<Spotlight>();
    Layout::Register<TableModelHandler>();
    Layout::Register<TableSelector>();
    Layout::Register<TableSelectorBtn>();
}

}
