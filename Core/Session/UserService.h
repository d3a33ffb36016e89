#pragma once

#include "Core/FlowGame/EnergyManager.h"
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Locks/UnlockMechanincsManager.h"
#include "Core/LootBoxes/LootBoxesManager.h"
#include "Core/Profile/InformationManager.h"
#include "Core/Rooms/CustomizationManager.h"
#include "Core/Story/EncryptedStoryManager.h"
#include "backend/service/SingletonService.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat::Core {

// The rules over the state of the player who plays. They are made in this order, so that one may use those before it, and
// end in the reverse one.
struct SessionManagers {
    Managers::Session Session;
    // For refusals that the player has to understand.
    Managers::Session TalkingSession;
    Managers::LootBoxesManager LootBoxesManager{Session};
    Managers::ComputerManager ComputerManager{
        TalkingSession, [user = Session.User.get()](auto room) { return Rooms::CustomizationManager::GetRoomPCsCapacity(*user, room); }};
    Managers::EncryptedStoryManager EncryptedStoryManager{Session};
    Managers::EnergyManager EnergyManager{Session};
    UnLockMechanics::UnlockMechanincsManager UnlockMechanincsManager{Session};
    Managers::ComputerItemsManager ComputerItemsManager{Session, Databases::ComputerItemsDb::Instance};
    Managers::InformationManager InformationManager{Session};
    Rooms::CustomizationManager CustomizationManager{Session, ComputerManager};
};

// The session of the player who is signed in. There is one from the moment that his record is loaded:
//
//     UserService::Managers().EnergyManager.TrySubtractEnergy(5)
class UserService : public QUELVOAPI::Service::SingletonService<UserService, CBehaviour> {
public:
    // Begins the session; one that was there ends first.
    void Initialize(std::shared_ptr<UserSystem::User> user);
    // Throws while there is no session.
    static SessionManagers& Managers();

    void Execute() override {}

private:
    std::optional<SessionManagers> _managers;
};

}
