#include "Core/Session/UserService.h"

#include "Core/Inventory/Materials.h"
#include "Core/Reputation/ExperiencePerLevelProvider.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Session/ActionNotify.h"
#include "foundation/time/ServerTime.h"

namespace Wirecat::Core {

void UserService::Initialize(std::shared_ptr<UserSystem::User> user) {
    _managers.reset();
    Managers::Materials::RemoveLost(*user);
    user->LevelData->SetExperiencePerLevel(std::make_shared<ExperiencePerLevelProvider>());
    _managers.emplace(Managers::Session{user, &ServerTime::Now, std::make_shared<QUELVOAPI::Data::DebugErrorNotify>()},
                      Managers::Session{user, &ServerTime::Now, std::make_shared<Managers::ActionNotify>()});
}

SessionManagers& UserService::Managers() {
    if (!Instance || !Instance->_managers) throw Exception("Nobody plays yet.");
    return *Instance->_managers;
}

}
