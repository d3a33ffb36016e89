#pragma once

#include "screens/SessionTest.h"

#include "screens/city/MainCameraFocus.h"
#include "screens/city/RegisterTypes.h"
#include "screens/rooms/ActiveRoomHandler.h"
#include "screens/rooms/RegisterTypes.h"

namespace Wirecat {

// The main scene, entered by a new player and come to rest in the Attic.
struct WorkshopTest : SessionTest {
    WorkshopTest() {
        RegisterCityTypes();
        RegisterRoomsTypes();
        Enter();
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
