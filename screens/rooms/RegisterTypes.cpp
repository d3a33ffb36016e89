#include "screens/rooms/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/rooms/ActiveRoomHandler.h"
#include "screens/rooms/PCShelfModelHandler.h"
#include "screens/rooms/RendererVisibilityChange.h"
#include "screens/rooms/RoofHandler.h"
#include "screens/rooms/RoomController.h"
#include "screens/rooms/RoomMarker.h"

namespace Wirecat {

void RegisterRoomsTypes() {
    Layout::Register<ActiveRoomHandler>();
    Layout::Register<CasePlaceInteraction>();
    Layout::Register<PCShelfModelHandler>();
    Layout::Register<RendererVisibilityChange>();
    Layout::Register<RoofHandler>();
    Layout::Register<RoomController>();
    Layout::Register<RoomMarker>();
}

}
