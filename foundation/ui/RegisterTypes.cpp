#include "foundation/ui/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/ConfirmPanel.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

void RegisterFoundationTypes() {
    Layout::Register<AudioService>();
    Layout::Register<PrefabsController>();
    Layout::Register<PrefabsService>();
    Layout::Register<ConfirmPanel>();
    Layout::Register<ExceptionPanel>();
}

}
