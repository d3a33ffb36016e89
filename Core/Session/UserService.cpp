#include "Core/Session/UserService.h"

#include "Core/DailyRewards/DailyRewardsData.h"
#include "Core/Inventory/DoubledParts.h"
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

// Puts right what earlier versions of the game have left in a save. Its form is the matter of UserMigrationsRunner.
void MendOldSave(UserSystem::User& user) {
    Managers::Materials::RemoveLost(user);
    auto& statistics = *user.Statistics;
    if (statistics.RegistrationDate == DateTime::MinValue) statistics.RegistrationDate = RegistrationOf(statistics);
    // A save without a calendar still tells when it was played last.
    if (statistics.Calendar.LatestDay() == DateTime::MinValue) {
        for (const DateTime& played : {statistics.LastSessionDate, user.DailyRewardData->LastLogin()}) statistics.Calendar.Reach(played);
    }
    user.Change([](auto& changed) { UserSystem::DoubledParts::Mend(changed); });
}

}

void UserService::Initialize(std::shared_ptr<UserSystem::User> user, const std::shared_ptr<QUELVOAPI::Data::IErrorNotify>& refusals) {
    _managers.reset();
    MendOldSave(*user);
    user->LevelData->SetExperiencePerLevel(std::make_shared<ExperiencePerLevelProvider>());
    _managers.emplace(Managers::Session{user, &ServerTime::Now, refusals},
                      Managers::Session{user, &ServerTime::Now, std::make_shared<Managers::ActionNotify>()});
}

SessionManagers& UserService::Managers() {
    if (!Instance || !Instance->_managers) throw Exception("Nobody plays yet.");
    return *Instance->_managers;
}

}
