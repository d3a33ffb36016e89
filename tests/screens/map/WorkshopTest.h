/*
 * Puts up the whole main scene for tests that need a real player in a real room. The constructor
 * registers the types, loads both item catalogues, makes the player current, starts the user
 * service by hand and enters the Attic; the destructor clears the static instances again. Derived
 * tests reach the camera, the rooms and the objects of the scene through the short helpers at the
 * end.
 */
#pragma once

#include "foundation/ui/WindowTest.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/RegisterTypes.h"
#include "Core/Costs/RegisterTypes.h"
#include "Core/Session/UserService.h"
#include "screens/map/ActiveRoomHandler.h"
#include "screens/map/MainCameraFocus.h"
#include "screens/map/RegisterTypes.h"
#include "screens/rooms/RegisterTypes.h"

namespace Wirecat {

// The main scene, entered by a new player and come to rest in the Attic.
struct WorkshopTest : WindowTest {
    const std::shared_ptr<Core::UserSystem::User> User = std::make_shared<Core::UserSystem::User>();

    WorkshopTest() {
        using namespace Core;
        RegisterMapTypes();
        RegisterRoomsTypes();
        Databases::RegisterTypes();
        CostSystem::RegisterTypes();
        Databases::ComputerItemsDb::Instance = Databases::ComputerItemsDb::Load(Home / "assets/data/ComputerItems.json");
        Databases::Interior::InteriorItemsDb::Instance = Databases::Interior::InteriorItemsDb::Load(Home / "assets/data/InteriorItems.json");
        // The key stored below contains this ID, so both must change together.
        User->ID = "A";
        // There is no backend; a save that has just been sent isn't sent again.
        Store.Set("Hashable$User#A_OnlineSaveTime", ToJson(Clock::UtcNow()));
        UserSystem::User::SetInstance(User);
        GameObject::Create("User", World::KeptRoot())->AddComponent<UserService>();
        Frames(1);
        // The service gets a frame to come up first, since its Instance is used here.
        UserService::Instance->Initialize(User);
        Enter();
    }
    ~WorkshopTest() override {
        using namespace Core;
        // These statics outlive the test and would otherwise reach into the next one.
        UserSystem::User::SetInstance(nullptr);
        Databases::ComputerItemsDb::Instance = nullptr;
        Databases::Interior::InteriorItemsDb::Instance = nullptr;
    }

    void Enter() {
        ActiveRoomHandler::Room = Room::Attic;
        World::BeginScene("MainNew");
        Layout::Create("parts/Workshop", World::SceneRoot());
        Wait(1);
    }

    static MainCameraFocus& Focus() { return *MainCameraFocus::Instance(); }
    static Camera& Eye() { return *Focus().GetCamera(); }
    static RoomController& Of(Room room) { return *ActiveRoomHandler::Instance()->GetRoom(room); }
    static GameObject* Find(const char* name) { return World::SceneRoot()->Find(name); }
};

}
