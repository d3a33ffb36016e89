#pragma once

#include "Core/Session/ManagerBase.h"

namespace Wirecat::Core::Managers {
class ComputerItemsManager;
class ComputerManager;
class EncryptedStoryManager;
class EnergyManager;
class InformationManager;
class LootBoxesManager;
}

namespace Wirecat::Core::Rooms {
class CleaningManager;
class CustomizationManager;
}

namespace Wirecat::Core::City {
class MapActivitiesManager;
}

namespace Wirecat::Core::MiningSystem {
class MiningManager;
}

namespace Wirecat::Core::UnLockMechanics {
class UnlockMechanincsManager;
}

namespace Wirecat::Core::ShopSystem {
class ShopManager;
}

namespace Wirecat::Core::DarkMarketSystem {
class DarkMarketManager;
}

namespace Wirecat::Core::DailyTasks {
class ArcadeTasksManager;
}

namespace Wirecat::Core::Offers {
class GroupOffersManager;
class SingleOffersManager;
}

namespace Wirecat::Core {

// The rules over the state of the player who plays. They are made in this order, so that one may use those before it, and
// end in the reverse one. Whoever uses a manager includes its header.
struct SessionManagers {
    // The second session is for refusals that the player has to understand.
    SessionManagers(const Managers::Session& session, const Managers::Session& talkingSession);
    ~SessionManagers();

    Box<Managers::LootBoxesManager> LootBoxesManager;
    Box<Managers::ComputerManager> ComputerManager;
    Box<Managers::EncryptedStoryManager> EncryptedStoryManager;
    Box<Managers::EnergyManager> EnergyManager;
    Box<UnLockMechanics::UnlockMechanincsManager> UnlockMechanincsManager;
    Box<Managers::ComputerItemsManager> ComputerItemsManager;
    Box<Managers::InformationManager> InformationManager;
    Box<Rooms::CustomizationManager> CustomizationManager;
    Box<ShopSystem::ShopManager> ShopManager;
    Box<DarkMarketSystem::DarkMarketManager> DarkMarketManager;
    Box<Rooms::CleaningManager> CleaningManager;
    Box<City::MapActivitiesManager> MapActivitiesManager;
    Box<MiningSystem::MiningManager> MiningManager;
    Box<DailyTasks::ArcadeTasksManager> ArcadeTasksManager;
    Box<Offers::SingleOffersManager> SingleOffersManager;
    Box<Offers::GroupOffersManager> GroupOffersManager;
};

}
