#include "screens/rooms/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/rooms/PCShelfModelHandler.h"

namespace Wirecat {

void RegisterRoomsTypes() {
    Layout::Register<CasePlaceInteraction>();
    Layout::Register<PCShelfModelHandler>();
}

}
