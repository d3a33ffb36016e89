/*
 * Registers the component types of the map screen with Layout and gives one of them two short
 * names. The types come first, then the shorthands that refer to them.
 */
#include "screens/map/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/map/ActiveRoomHandler.h"
#include "screens/map/Breath.h"
#include "screens/map/CityLights.h"
#include "screens/map/DoubleTapZoom.h"
#include "screens/map/MainCameraFocus.h"

namespace Wirecat {

void RegisterMapTypes() {
    Layout::Register<FocusHandler>();
    Layout::Register<MainCameraFocus>();
    Layout::Register<CameraRegistryObject>();
    Layout::Register<CustomZoomController>();
    Layout::Register<DoubleTapZoom>();
    Layout::Register<RendererVisibilityChange>();
    Layout::Register<RoofHandler>();
    Layout::Register<RoomMarker>();
    Layout::Register<RoomController>();
    Layout::Register<ActiveRoomHandler>();
    Layout::Register<Breath>();
    Layout::Register<CityLights>();
    // Both words lead to the same component. It is named here as text, so renaming the class would
    // not be caught by the compiler.
    Layout::RegisterShorthand("dims", "Breath");
    Layout::RegisterShorthand("swells", "Breath");
}

}
