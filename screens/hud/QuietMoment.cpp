/*
 * Makes a wait that measures unbroken quiet: each check that finds a window, a flight or another
 * scene sets the clock back.
 */
#include "screens/hud/QuietMoment.h"

#include "foundation/services/SceneService.h"
#include "foundation/ui/PrefabsController.h"
#include "screens/hud/RewardsController.h"

namespace Wirecat {

namespace {

bool IsQuiet() {
    const PrefabsController* windows = PrefabsController::Instance.Get();
    const auto rewards = RewardsController::Instance;
    // Without a window controller it doesn't count as quiet, while a missing rewards controller
    // just means that nothing flies.
    return SceneService::GetCurrentScene() == Scene::MainNew && !SceneService::IsChanging() && windows &&
           windows->Object()->Children().empty() && !(rewards && rewards->IsFlying());
}

}

Until QuietMoment(double seconds, std::function<bool()> isFit) {
    return Until([seconds, isFit = std::move(isFit), since = Clock::Now()]() mutable {
        const bool isSo = IsQuiet() && (!isFit || isFit());
        if (!isSo) since = Clock::Now();
        return isSo && Clock::Now() - since >= seconds;
    });
}

}
