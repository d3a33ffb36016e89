#include "screens/dailyrewards/DailyRewardService.h"

#include "Core/Locks/Locks.h"
#include "Core/Session/UserService.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"
#include "engine/app/App.h"
#include "foundation/time/ServerTime.h"
#include "screens/dailyrewards/DailyRewardsPanel.h"
#include "screens/hud/QuietMoment.h"
#include "screens/tutorial/TutorialService.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

constexpr double QuietSeconds = 0.8;
// Without a press for so long, the evening counts as over.
constexpr double EveningEndSeconds = 10 * 60;

}

void DailyRewardService::Execute() {
    const Core::Managers::Session session{User::Instance, &ServerTime::Now, nullptr};
    _dailyRewardsManager = std::make_unique<Core::DailyRewards::DailyRewardsManager>(session, Core::DailyRewards::DailyRewardsDb::Load());
    OpenWhenFree();
    // Whoever was here has tonight's gift, wherever they close the game: a gift that stays would end their row of evenings.
    App::Instance->OnQuit.Add(this, [this] { _dailyRewardsManager->Collect(); });
    PointerInput::Instance->OnPress.Add(this, [this](GameObject*) { _lastPress = Clock::Now(); });
    // Those who play past midnight still have the same evening.
    Interval(1, [this] {
        if (Clock::Now() - _lastPress > EveningEndSeconds && _dailyRewardsManager->Refresh()) OpenWhenFree();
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
    co_await QuietMoment(QuietSeconds, [] {
        return !TutorialService::IsTutorialRunning() && User::Instance->UnlockedSystemsData->IsUnlocked("daily_rewards") &&
               User::Instance->UnlockedMechanicsData->IsUnlocked("DailyReward");
    });
    // The player may have collected the gift by themselves meanwhile.
    if (_dailyRewardsManager->HasUncollectedRewards()) DailyRewardsPanel::Open();
}

}
