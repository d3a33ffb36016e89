#include "Core/Session/UserService.h"

#include "Core/DailyRewards/DailyRewardsData.h"
#include "Core/Inventory/Materials.h"
#include "Core/Reputation/ExperiencePerLevelProvider.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Session/ActionNotify.h"
#include "Core/Statistics/Statistics.h"
#include "foundation/time/ServerTime.h"

namespace Wirecat::Core {

void UserService::Initialize(std::shared_ptr<UserSystem::User> user) {
    _managers.reset();
    Managers::Materials::RemoveLost(*user);
    user->LevelData->SetExperiencePerLevel(std::make_shared<ExperiencePerLevelProvider>());
    // A save that is older than the calendar, or has lost it, still knows when it was played last.
    for (const DateTime& played : {user->Statistics->LastSessionDate, user->DailyRewardData->LastLogin()})
        user->Statistics->Calendar.Reach(played);
    _managers.emplace(Managers::Session{user, &ServerTime::Now, std::make_shared<QUELVOAPI::Data::DebugErrorNotify>()},
                      Managers::Session{user, &ServerTime::Now, std::make_shared<Managers::ActionNotify>()});
}

SessionManagers& UserService::Managers() {
    if (!Instance || !Instance->_managers) throw Exception("Nobody plays yet.");
    return *Instance->_managers;
}

}
