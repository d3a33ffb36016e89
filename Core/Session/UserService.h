#pragma once

#include "Core/Session/SessionManagers.h"
#include "backend/service/SingletonService.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat::Core {

// The session of the player who is signed in. There is one from the moment that their record is loaded:
//
//     UserService::Managers().EnergyManager->TrySubtractEnergy(5)
class UserService : public QUELVOAPI::Service::SingletonService<UserService, CBehaviour> {
public:
    // Begins the session; one that was there ends first. What the rules refuse without a word to the player is told to the last one.
    void Initialize(std::shared_ptr<UserSystem::User> user,
                    const std::shared_ptr<QUELVOAPI::Data::IErrorNotify>& refusals = std::make_shared<QUELVOAPI::Data::DebugErrorNotify>());
    // Throws while there is no session.
    static SessionManagers& Managers();

    void Execute() override {}

private:
    std::optional<SessionManagers> _managers;
};

}
