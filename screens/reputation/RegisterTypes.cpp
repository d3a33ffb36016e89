/*
 * Makes the level displays, the level windows and their parts known to Layout. LVLUpHWButton has
 * to be among them, as ReputationPanel asks for it by type on each tile that it creates.
 */
#include "screens/reputation/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/reputation/LVLUpHWButton.h"
#include "screens/reputation/LightRays.h"
#include "screens/reputation/LockedBuildingPOPUP.h"
#include "screens/reputation/Reputation.h"
#include "screens/reputation/ReputationPanel.h"
#include "screens/reputation/ReputationPopUp.h"

namespace Wirecat {

void RegisterReputationTypes() {
    Layout::Register<Reputation>();
    Layout::Register<ReputationPopUp>();
    Layout::Register<ReputationPanel>();
    Layout::Register<LVLUpHWButton>();
    Layout::Register<LightRays>();
    Layout::Register<LockedBuildingPOPUP>();
}

}
