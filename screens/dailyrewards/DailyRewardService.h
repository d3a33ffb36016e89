#pragma once

#include "Core/DailyRewards/DailyRewardsManager.h"
#include "backend/service/SingletonService.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Has the rules over the gifts for coming back, and shows the player when one waits: as soon as they are in the workshop and nothing
// else wants them. New players have enough to look at on their first day: theirs is simply given to them when they leave.
class DailyRewardService : public QUELVOAPI::Service::SingletonService<DailyRewardService, CBehaviour> {
public:
    // Needs the player's session.
    void Execute() override;

    Core::DailyRewards::DailyRewardsManager& DailyRewardsManager() const { return *_dailyRewardsManager; }

private:
    void OpenWhenFree();
    Routine Open();

    std::unique_ptr<Core::DailyRewards::DailyRewardsManager> _dailyRewardsManager;
    RoutineHandle _panelOpenWaiter;
    double _lastPress = 0;
};

}
