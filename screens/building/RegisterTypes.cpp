#include "screens/building/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/building/BuildingAnimationController.h"
#include "screens/building/BuildingCameraMover.h"
#include "screens/building/component-selection/RegisterTypes.h"
#include "screens/building/visuals/SetOrderInLayer.h"
#include "screens/building/visuals/VisualPCBuilder.h"

namespace Wirecat {

void RegisterBuildingTypes() {
    RegisterComponentSelectionTypes();
    Layout::Register<BuildingAnimationController>();
    Layout::Register<BuildingCameraMover>();
    Layout::Register<SetOrderInLayer>();
    Layout::Register<SetOrderInLayerSortingGroup>();
    Layout::Register<VisualPCBuilder>();
    Clip::RegisterProperty("opacity", [](GameObject& object, float value) {
        if (auto* graphic = object.GetComponent<Graphic>()) graphic->SetAlpha(value);
    });
}

}
