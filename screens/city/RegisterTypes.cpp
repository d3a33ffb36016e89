/*
 * Registers the city's component types with the layout system in one call, which has to come
 * before a layout that uses them is loaded. The types are template arguments, so the compiler
 * notices when a class is renamed. The four shorthands at the end name their component as text,
 * which no compiler checks.
 */
#include "screens/city/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/city/Breath.h"
#include "screens/city/CityLights.h"
#include "screens/city/CitySigns.h"
#include "screens/city/DailyCatPoster.h"
#include "screens/city/DoubleTapZoom.h"
#include "screens/city/LoreNote.h"
#include "screens/city/MainCameraFocus.h"
#include "screens/city/NewsController.h"
#include "screens/city/NewsPanel.h"
#include "screens/city/PlaceOfInterest.h"
#include "screens/city/PlayAnimationAfterClick.h"
#include "screens/city/PointInteraction.h"
#include "screens/city/RainEffect.h"
#include "screens/city/TrainAnimationController.h"

namespace Wirecat {

void RegisterCityTypes() {
    Layout::Register<FocusHandler>();
    Layout::Register<MainCameraFocus>();
    Layout::Register<CameraRegistryObject>();
    Layout::Register<CustomZoomController>();
    Layout::Register<DoubleTapZoom>();
    Layout::Register<Breath>();
    Layout::Register<CityLights>();
    Layout::Register<TrainAnimationController>();
    Layout::Register<RainEffect>();
    Layout::Register<PointInteraction>();
    Layout::Register<PlayAnimationAfterClick>();
    Layout::Register<PlaceOfInterest>();
    Layout::Register<NewsPanel>();
    Layout::Register<NewsController>();
    Layout::Register<LoreNote>();
    Layout::Register<DailyCatPoster>();
    Layout::Register<CitySigns>();
    // Both are field names from PlayAnimationAfterClick::Members; whoever renames one there has to
    // rename it here too.
    for (const char* answer : {"playClip", "voice"}) Layout::RegisterShorthand(answer, "PlayAnimationAfterClick");
    Layout::RegisterShorthand("dims", "Breath");
    Layout::RegisterShorthand("swells", "Breath");
}

}
