#include "startup/loading/BaseSceneController.h"

#include "engine/app/App.h"
#include "foundation/services/SceneService.h"

namespace Wirecat {

namespace {

constexpr int FrameRate = 120;
constexpr float PauseBeforeLoading = 0.1f;

}

void BaseSceneController::OnStart() {
    App::Current().SetTargetFrameRate(FrameRate);
    Delay(PauseBeforeLoading, [] { SceneService::LoadScene(Scene::Loading).Forget(); });
}

}
