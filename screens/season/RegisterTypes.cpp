/*
 * Registers the season's service, window, panel and components with Layout in a single call.
 * StepView and RewardSample, for instance, are fetched with GetComponent from what Layout::Create
 * returns elsewhere in the season's screens.
 */
#include "screens/season/RegisterTypes.h"

#include "Core/Season/TechPassService.h"
#include "engine/scene/Layout.h"
#include "screens/season/MainTechPassBtn.h"
#include "screens/season/RewardSample.h"
#include "screens/season/TechPassController.h"
#include "screens/season/UpgradePassPanel.h"

namespace Wirecat {

void RegisterSeasonTypes() {
    using namespace TechPass;
    Layout::Register<TechPassService>();
    Layout::Register<MainTechPassBtn>();
    Layout::Register<TechPassController>();
    Layout::Register<StepView>();
    Layout::Register<ElementView>();
    Layout::Register<UpgradePassPanel>();
    Layout::Register<RewardSample>();
}

}
