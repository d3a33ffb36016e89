#include "screens/city/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/city/Breath.h"
#include "screens/city/CityLights.h"
#include "screens/city/DoubleTapZoom.h"
#include "screens/city/MainCameraFocus.h"

namespace Wirecat {

void RegisterCityTypes() {
    Layout::Register<FocusHandler>();
    Layout::Register<MainCameraFocus>();
    Layout::Register<CameraRegistryObject>();
    Layout::Register<CustomZoomController>();
    Layout::Register<DoubleTapZoom>();
    Layout::Register<Breath>();
    Layout::Register<CityLights>();
    Layout::RegisterShorthand("dims", "Breath");
    Layout::RegisterShorthand("swells", "Breath");
}

}
