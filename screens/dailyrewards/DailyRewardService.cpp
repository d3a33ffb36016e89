#include "screens/dailyrewards/DailyRewardService.h"

#include "Core/Locks/Locks.h"
#include "Core/Session/UserService.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"
#include "foundation/services/SceneService.h"
#include "foundation/time/ServerTime.h"
#include "foundation/ui/PrefabsController.h"
#include "screens/dailyrewards/DailyRewardsPanel.h"
#include "screens/tutorial/TutorialService.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

constexpr double LookSeconds = 0.2;
constexpr int QuietLooks = 4;

}

void DailyRewardService::Execute() {
    const Core::Managers::Session session{User::Instance, &ServerTime::Now, nullptr};
    _dailyRewardsManager = std::make_unique<Core::DailyRewards::DailyRewardsManager>(session, Core::DailyRewards::DailyRewardsDb::Load());
    OpenWhenFree();
    Interval(1, [this] {
        if (_dailyRewardsManager->Refresh()) OpenWhenFree();
    });
}

void DailyRewardService::OpenWhenFree() {
    _panelOpenWaiter.Stop();
    const auto& statistics = *User::Instance->Statistics;
    const bool isNew = statistics.CreatedDate.Date() == statistics.Calendar.LatestDay();
    if (isNew || !_dailyRewardsManager->HasUncollectedRewards()) return;
    _panelOpenWaiter = StartRoutine(Open());
}

Routine DailyRewardService::Open() {
    // Between a comic and its dialog no window is open for a moment.
    for (int quiet = 0; quiet < QuietLooks; quiet = IsPlayerFree() ? quiet + 1 : 0) co_await Seconds(LookSeconds);
    // They may have looked by themselves meanwhile.
    if (_dailyRewardsManager->HasUncollectedRewards()) DailyRewardsPanel::Open();
}

bool DailyRewardService::IsPlayerFree() {
    const PrefabsController* windows = PrefabsController::Instance.Get();
    return World::SceneName() == NameOf(Scene::MainNew) && windows && windows->Object()->Children().empty() &&
           !TutorialService::IsTutorialRunning() && User::Instance->UnlockedSystemsData->IsUnlocked("daily_rewards") &&
           User::Instance->UnlockedMechanicsData->IsUnlocked("DailyReward");
}

}
