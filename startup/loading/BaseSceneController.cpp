/*
 * Sets the frame rate, waits for the remote-configuration service for a limited time, logs the
 * start of loading and then asks for the loading scene.
 */
#include "startup/loading/BaseSceneController.h"

#include "Core/Statistics/StatisticsService.h"
#include "engine/app/App.h"
#include "engine/values/Log.h"
#include "foundation/services/SceneService.h"
#include "foundation/telemetry/AnalyticsRemoteConfigService.h"

namespace Wirecat {

namespace {

constexpr int FrameRate = 120;
constexpr double PauseBeforeLoading = 0.1;
constexpr double LongestWait = 5;

}

void BaseSceneController::OnStart() {
    App::Instance->SetTargetFrameRate(FrameRate);
    StartRoutine(HandOver());
}

Routine BaseSceneController::HandOver() {
    // Fixed before the wait begins: started at real time 2, the wait gives up once the clock has
    // passed 7.
    const double limit = Clock::RealNow() + LongestWait;
    co_await Until([limit] { return AnalyticsRemoteConfigService::Instance || Clock::RealNow() > limit; });
    try {
        AnalyticsRemoteConfigService::Instance->Execute();
    } catch (...) {
        // The game can be played without it.
        Log::Exception("The remote configuration can't be used", std::current_exception());
    }
    Core::StatisticsService::LogLoadingStarted();
    co_await Seconds(PauseBeforeLoading);
    // Nothing waits for the scene here, the routine just ends.
    SceneService::LoadScene(Scene::Loading).Forget();
}

}
