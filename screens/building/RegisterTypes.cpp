/*
 * Makes the components of the building screens known to Layout and ties these screens to code
 * outside them. RegisterBuildingTypes first lets the component selection register its own types,
 * then goes through the rest area by area. After that it gives clips an "opacity" property and
 * fills two hooks of ComputerWork, one leading to the bench and the other to the overview of a
 * computer.
 */
#include "screens/building/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/building/BuildingCameraMover.h"
#include "screens/building/BuildingUIController.h"
#include "screens/building/FinishPanel.h"
#include "screens/building/collection/CollectionBtn.h"
#include "screens/building/component-selection/RegisterTypes.h"
#include "screens/building/guide-book/ComputerInfoPage.h"
#include "screens/building/guide-book/GuideBook.h"
#include "screens/building/guide-book/OrderInfoPage.h"
#include "screens/building/overview/ComputerOverview.h"
#include "screens/building/thermal-grease/TGSpreadingController.h"
#include "screens/building/visuals/PCVisualsRenderer.h"
#include "screens/building/visuals/SetOrderInLayer.h"
#include "screens/rooms/ComputerWork.h"

namespace Wirecat {

void RegisterBuildingTypes() {
    // The component selection keeps its own list, so a new type of that area belongs there and not
    // among the lines below.
    RegisterComponentSelectionTypes();
    Layout::Register<BuildingUIController>();
    Layout::Register<BuildingCameraMover>();
    Layout::Register<BuildingRequirementView>();
    Layout::Register<PinController>();
    Layout::Register<FinishBtnHandler>();
    Layout::Register<FinishPanel>();

    Layout::Register<VisualPCBuilder>();
    Layout::Register<PCVisualsRenderer>();
    Layout::Register<ScoreDisplay>();
    Layout::Register<SetOrderInLayer>();
    Layout::Register<SetOrderInLayerSortingGroup>();

    Layout::Register<TGSpreadingController>();
    Layout::Register<TGSelector>();
    Layout::Register<TGTile>();
    Layout::Register<ThermalGreaseSpreading>();
    Layout::Register<RawDrawer>();
    Layout::Register<SyringeFill>();

    Layout::Register<ComputerOverview>();
    Layout::Register<OverviewItemView>();
    Layout::Register<ItemsShorOverview>();

    Layout::Register<GuideBook>();
    Layout::Register<GuideBookCategooryInfo>();
    Layout::Register<CategoryToggleController>();
    Layout::Register<OrderInfoPage>();
    Layout::Register<ComputerInfoPage>();

    Layout::Register<CollectionBtn>();
    Layout::Register<CollectionPanel>();
    Layout::Register<CollectionPanelCategory>();
    Layout::Register<CollectionHWButton>();

    // Lets clips fade a part together with all that belongs to it.
    Clip::RegisterProperty("opacity", [](GameObject& object, float value) {
        // An object without a Graphic is passed over without a word, so a clip that names one runs
        // on but fades nothing there. The value reaches SetAlpha as it comes, with no limit
        // applied here.
        if (auto* graphic = object.GetComponent<Graphic>()) graphic->SetAlpha(value);
    });

    // A plain function pointer is enough, since GoToBench is static and needs no bench to exist
    // beforehand.
    ComputerWork::Build = &BuildingUIController::GoToBench;
    // The result of Open is used at once, so it must not be null here. Unlike Build, which takes
    // an ID, this hook is handed the computer itself.
    ComputerWork::ShowOverview = [](const ComputerWork::Computer& computer) { ComputerOverview::Open()->Init(computer); };
}

}
