#pragma once

#include "Core/User/User.h"
#include "backend/service/SingletonService.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat::Core {

// Keeps count of how often, how long and on how many days in a row the player plays, and tells the analytics who they are and how
// they fare. Each new day on which they come gives them a level.
class StatisticsService : public QUELVOAPI::Service::SingletonService<StatisticsService, CBehaviour> {
public:
    // To be called as soon as events can be sent, however often: each loading of the game is reported once.
    static void LogLoadingStarted();
    void LogLoadingFinished(bool success);
    // The player enters the workshop. Only the first call counts.
    void OnUserLoaded(std::shared_ptr<UserSystem::User> user);
    void LogSessionStart(const UserSystem::StatisticsSystem::Statistics& statistics);

    void Execute() override;

    // The level for the new day was given, and the player hasn't heard of it.
    bool IsLevelOfDayUntold = false;

    static void Members(auto& type) {
        SingletonService::Members(type);
        type.Field("_saveEveryXSecond", &StatisticsService::_saveEveryXSecond);
    }

private:
    void CountSession();
    void GreetNewDay();
    void SetUserProperties();
    Routine CountPlayTime();
    void OnLevelUp(int oldLevel, int level, int experience);
    void OnBalanceChanged();

    // Seconds of play; what is left when the game ends is lost.
    int _saveEveryXSecond = 10;
    std::shared_ptr<UserSystem::User> _user;
    static inline bool _loadingStartLogged = false;
};

}
