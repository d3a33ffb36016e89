#include "Core/Session/UserService.h"

#include "Core/DailyRewards/DailyRewardsData.h"
#include "Core/Inventory/Materials.h"
#include "Core/Reputation/ExperiencePerLevelProvider.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Session/ActionNotify.h"
#include "Core/Statistics/Statistics.h"
#include "foundation/time/ServerTime.h"

namespace Wirecat::Core {

namespace {

// The earliest date that the record knows. Saves are older than the note of when their player began.
DateTime RegistrationOf(const UserSystem::StatisticsSystem::Statistics& statistics) {
    DateTime earliest = statistics.CreatedDate;
    for (const DateTime& date : {statistics.FirstSessionDate, statistics.LastSessionDate}) {
        if (date != DateTime::MinValue) earliest = std::min(earliest, date);
    }
    return earliest;
}

}

void UserService::Initialize(std::shared_ptr<UserSystem::User> user, const std::shared_ptr<QUELVOAPI::Data::IErrorNotify>& refusals) {
    _managers.reset();
    Managers::Materials::RemoveLost(*user);
    user->LevelData->SetExperiencePerLevel(std::make_shared<ExperiencePerLevelProvider>());
    if (user->Statistics->RegistrationDate == DateTime::MinValue) user->Statistics->RegistrationDate = RegistrationOf(*user->Statistics);
    auto& calendar = user->Statistics->Calendar;
    // A save without a calendar, such as an older one, still tells when it was played last.
    if (calendar.LatestDay() == DateTime::MinValue) {
        for (const DateTime& played : {user->Statistics->LastSessionDate, user->DailyRewardData->LastLogin()}) calendar.Reach(played);
    }
    _managers.emplace(Managers::Session{user, &ServerTime::Now, refusals},
                      Managers::Session{user, &ServerTime::Now, std::make_shared<Managers::ActionNotify>()});
}

SessionManagers& UserService::Managers() {
    if (!Instance || !Instance->_managers) throw Exception("Nobody plays yet.");
    return *Instance->_managers;
}

}
