/*
 * Builds the managers of one session and wires them to each other. Each gets the player and the
 * clock through its session. One that builds on another manager gets a reference to it, so that
 * other one must exist earlier and end later.
 */
#include "Core/Session/SessionManagers.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/City/MapActivitiesManager.h"
#include "Core/DarkMarket/DarkMarketManager.h"
#include "Core/FlowGame/EnergyManager.h"
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Locks/UnlockMechanincsManager.h"
#include "Core/LootBoxes/LootBoxesManager.h"
#include "Core/Mining/MiningManager.h"
#include "Core/Offers/GroupOffersManager.h"
#include "Core/Offers/SingleOffersManager.h"
#include "Core/Profile/InformationManager.h"
#include "Core/Rooms/CleaningManager.h"
#include "Core/Shop/ShopManager.h"
#include "Core/Story/EncryptedStoryManager.h"
#include "Core/Tasks/ArcadeTasksManager.h"

namespace Wirecat::Core {

// Members are built in the order of their declaration, whatever the order here, so a manager has
// to be declared below those it uses. The capacity callback holds a plain pointer, so the session
// must keep the player alive as long as it is used.
SessionManagers::SessionManagers(const Managers::Session& session, const Managers::Session& talkingSession)
    : LootBoxesManager(session),
      ComputerManager(talkingSession,
                      [user = session.User.get()](auto room) { return Rooms::CustomizationManager::GetRoomPCsCapacity(*user, room); }),
      EncryptedStoryManager(session), EnergyManager(session), UnlockMechanincsManager(session),
      ComputerItemsManager(session, Databases::ComputerItemsDb::Instance), InformationManager(session),
      CustomizationManager(session, *ComputerManager), ShopManager(session, *ComputerItemsManager, Databases::ComputerItemsDb::Instance),
      DarkMarketManager(session, *ComputerManager, Databases::ComputerItemsDb::Instance),
      CleaningManager(Managers::Session{session.User, session.GetTimeNow, std::make_shared<Rooms::CleaningErrorNotifier>()},
                      *CustomizationManager),
      MapActivitiesManager(session), MiningManager(session, *ComputerManager), ArcadeTasksManager(session), SingleOffersManager(session),
      GroupOffersManager(session) {}

// Defined here, where the managers' types are complete.
SessionManagers::~SessionManagers() = default;

}
