#include "backend/localization/LocalizationService.h"
#include "backend/localization/LocalizationText.h"
#include "backend/service/QUELVOAPIService.h"
#include "engine/scene/Layout.h"
#include "foundation/services/SceneService.h"
#include "foundation/ui/PrefabsService.h"
#include "startup/Game.h"
#include "startup/loading/BaseSceneController.h"
#include "startup/loading/GameLoader.h"

namespace Wirecat {

void RegisterTypes() {
    Layout::Register<QUELVOAPI::Service::QUELVOAPIService>();
    Layout::Register<QUELVOAPI::Localization::LocalizationService>();
    Layout::Register<QUELVOAPI::Localization::LocalizationText>();
    Layout::RegisterShorthand("_localizationKey", "LocalizationText");

    Layout::Register<PrefabsController>();
    Layout::Register<PrefabsService>();
    Layout::Register<SceneService>();
    Layout::Register<TransitionOverlay>();

    Layout::Register<BaseSceneController>();
    Layout::Register<GameLoader>();
    Layout::Register<StepBar>();
}

}
