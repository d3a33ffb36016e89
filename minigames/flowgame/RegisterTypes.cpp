#include "minigames/flowgame/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "minigames/flowgame/FlowGameController.h"
#include "minigames/flowgame/FlowGamePanel.h"

namespace Wirecat {

void RegisterFlowGameTypes() {
    Layout::Register<FlowBoard>();
    Layout::Register<FlowGameController>();
    Layout::Register<FlowGamePanel>();
}

}
