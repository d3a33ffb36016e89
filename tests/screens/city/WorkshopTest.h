/*
 * Builds the main scene for tests of the city and its rooms, and gives them short ways to the
 * camera, a room or a named object.
 */
#pragma once

#include "screens/SessionTest.h"

#include "screens/RegisterTypes.h"
#include "screens/city/MainCameraFocus.h"
#include "screens/rooms/ActiveRoomHandler.h"

namespace Wirecat {

// The main scene, entered by a new player and come to rest in the Attic.
struct WorkshopTest : SessionTest {
    WorkshopTest() {
        RegisterScreenTypes();
        Enter();
    }

    // The room is static and may hold what an earlier test left, so it is set before the scene is
    // made. The wait lets the camera settle.
    void Enter() {
        ActiveRoomHandler::Room = Room::Attic;
        World::BeginScene("MainNew");
        Layout::Create("parts/Workshop", World::SceneRoot());
        GameObject* windows = GameObject::Create("Windows");
        windows->Transform.SetAnchors({0, 0}, {1, 1});
        windows->AddComponent<PrefabsController>();
        Wait(1);
    }

    static MainCameraFocus& Focus() { return *MainCameraFocus::Instance; }
    static Camera& Eye() { return *Focus().GetCamera(); }
    static RoomController& Of(Room room) { return *ActiveRoomHandler::Instance->GetRoom(room); }
    static GameObject* Find(const char* name) { return World::SceneRoot()->Find(name); }
};

}
