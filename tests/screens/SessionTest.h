/*
 * Sets up what tests of a signed-in player share: the registered types, the catalogues loaded from
 * the assets, a fresh user and the services that work on it. The catalogues and the current user
 * are global instances, which the constructor fills and the destructor clears again. Tests derive
 * from SessionTest and find everything ready in their own constructors.
 */
#pragma once

#include "foundation/ui/WindowTest.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/RegisterTypes.h"
#include "Core/Costs/RegisterTypes.h"
#include "Core/Purchasing/PurchaseElementsDb.h"
#include "Core/Purchasing/RegisterTypes.h"
#include "Core/Quests/QuestsData.h"
#include "Core/Rewards/RegisterTypes.h"
#include "Core/Rooms/InteriorItemsDb.h"
#include "Core/Session/UserService.h"
#include "Core/Tasks/RegisterTypes.h"
#include "Core/User/User.h"
#include "foundation/telemetry/AnalyticsRemoteConfigService.h"
#include "foundation/telemetry/ProductAnalyticsService.h"

namespace Wirecat {

// A new player for whom both rooms are open, with the catalogues as they are shipped.
struct SessionTest : WindowTest {
    // Created before the members of derived fixtures, whose initialisers may therefore already
    // read it.
    const std::shared_ptr<Core::UserSystem::User> User = std::make_shared<Core::UserSystem::User>();

    SessionTest() {
        using namespace Core;
        Databases::RegisterTypes();
        CostSystem::RegisterTypes();
        DailyTasks::RegisterTypes();
        Purchasing::RegisterTypes();
        RewardsSystem::RegisterTypes();
        Databases::ComputerItemsDb::Instance = Databases::ComputerItemsDb::Load(Home / "assets/data/ComputerItems.json");
        Databases::Interior::InteriorItemsDb::Instance =
            Databases::Interior::InteriorItemsDb::Load(Home / "assets/data/InteriorItems.json");
        Purchasing::PurchaseElementsDb::Instance =
            Purchasing::PurchaseElementsDb::Load(Home / "assets/data/Purchasing/PurchaseElements.json");
        User->ID = "A";
        User->QuestsData->SilentlyCompleteQuest("office", "office.key");
        // There is no backend; a save that has just been sent isn't sent again.
        Store.Set("Hashable$User#A_OnlineSaveTime", ToJson(Clock::UtcNow()));
        UserSystem::User::SetInstance(User);
        // The services hang under the kept root rather than in a scene. A frame passes before
        // UserService::Instance is used to bring in the user.
        GameObject* services = GameObject::Create("User", World::KeptRoot());
        services->AddComponent<ProductAnalyticsService>();
        services->AddComponent<AnalyticsRemoteConfigService>();
        services->AddComponent<UserService>();
        Frames(1);
        UserService::Instance->Initialize(User);
    }
    // Derived destructors run before this one, so they can still use the user and the catalogues.
    // Leaving the instances set would carry this test's state into the next.
    ~SessionTest() override {
        using namespace Core;
        UserSystem::User::SetInstance(nullptr);
        Databases::ComputerItemsDb::Instance = nullptr;
        Databases::Interior::InteriorItemsDb::Instance = nullptr;
        Purchasing::PurchaseElementsDb::Instance = nullptr;
    }
};

}
