/*
 * Drives the city map with camera moves, taps and pinches, and checks which roofs are open, which
 * room is active and whether the player may steer. Much hangs on the size of the camera: below 20
 * the roof over an unlocked room in view opens and the room can become the active one. Glides,
 * fades and the drawing back from roofs take time, so the tests wait before they look. They start
 * where the fixture leaves the camera, in the Attic.
 */
#include "screens/city/WorkshopTest.h"

#include "Core/Locks/Locks.h"
#include "screens/city/DoubleTapZoom.h"

using testing::ElementsAre;

namespace Wirecat {

namespace {

struct MapTest : WorkshopTest {
    // The alpha is 1 for a closed roof and 0 for an open one.
    static float RoofOf(const char* house) { return Find(house)->GetComponent<Sprite>()->Alpha(); }
    static bool AreControlsOn() { return Focus().GetComponent<CameraDrag>()->IsEnabled(); }
    // Changes the size and keeps the position, then gives the roofs time to fade.
    void Look(float size) {
        Eye().Look(Eye().Position(), size);
        Wait(1);
    }
};

}

// The border is exact: at 19.9 the room is open and at 20 it is closed. Tapping a house from there
// glides in to size 12 and makes its room the active one.
TEST_F(MapTest, RoofsOpenWhenTheCameraComesNearAndCloseWhenItGoesAway) {
    EXPECT_EQ(RoofOf("town-home"), 0);
    EXPECT_FALSE(Find("AtticMarker")->IsActive());
    Look(19.9f);
    EXPECT_TRUE(Of(Room::Attic).IsRoomOpen());
    Look(20);
    EXPECT_FALSE(Of(Room::Attic).IsRoomOpen());
    EXPECT_EQ(RoofOf("town-home"), 1);
    EXPECT_EQ(RoofOf("town-office"), 1);
    EXPECT_TRUE(Find("AtticMarker")->IsActive());

    Tap(Find("town-office"));
    Wait(1.1);
    EXPECT_EQ(RoofOf("town-office"), 0);
    EXPECT_EQ(Eye().Size(), 12);
    EXPECT_EQ(ActiveRoomHandler::Instance->ActiveRoom(), &Of(Room::Office));
    EXPECT_THAT(Errors, ElementsAre());
    Save("main-office");
}

// Taps on a locked house or its sign must not move the camera. Focusing directly does move it, and
// still the roof stays shut, so the lock counts and not the way there. Unlocking with the camera
// in place opens the room without another move.
TEST_F(MapTest, ALockedRoomStaysUnderItsRoofAndIsNeverTheActiveOne) {
    Look(54);
    User->UnlockedSystemsData->Lock("office");
    Wait(1);
    Save("main-locked");
    const Vec2 before = Eye().Position();
    Tap(Find("town-office"));
    Tap(Find("OfficeSign"));
    Wait(1);
    EXPECT_EQ(Eye().Position(), before);
    Focus().Focus(Of(Room::Office).FocusData());
    Wait(1.1);
    EXPECT_EQ(RoofOf("town-office"), 1);
    EXPECT_NE(ActiveRoomHandler::Instance->ActiveRoom(), &Of(Room::Office));
    Save("main-locked-near");
    User->UnlockedSystemsData->Unlock("office");
    Wait(1);
    EXPECT_EQ(RoofOf("town-office"), 0);
    EXPECT_EQ(ActiveRoomHandler::Instance->ActiveRoom(), &Of(Room::Office));
}

TEST_F(MapTest, LockingTheActiveRoomLeavesNoneAndRemembersTheOther) {
    // With 0 seconds the camera jumps instead of gliding, so two frames are enough.
    Focus().Focus(Of(Room::Office).FocusData(), false, 0);
    Frames(2);
    ASSERT_EQ(ActiveRoomHandler::Room, Room::Office);
    // Locking clears the active room at once, while the remembered one falls back to the Attic, so
    // the two differ from here on.
    Of(Room::Office).SetRoomUnlocked(false);
    EXPECT_EQ(ActiveRoomHandler::Instance->ActiveRoom(), nullptr);
    EXPECT_EQ(ActiveRoomHandler::Room, Room::Attic);
}

TEST_F(MapTest, ThePlayerStaysInTheLastRoomWhenNoneIsInView) {
    Eye().Look({-2000, 2500}, 12);
    Wait(1);
    EXPECT_EQ(ActiveRoomHandler::Instance->ActiveRoom(), &Of(Room::Attic));
}

TEST_F(MapTest, ANewGlideBeginsWhereTheOldOneWasAndTheOldOneCountsNoMore) {
    Focus().Focus(Of(Room::Office).FocusData());
    Wait(0.25);
    EXPECT_FALSE(AreControlsOn());
    const Vec2 halfway = Eye().Position();
    EXPECT_GT(halfway.X, 100);
    // The last argument leaves the controls off when the glide ends, until EnableCameraControls is
    // called. Were the first glide still running, it could pull the camera on to the office or
    // switch the controls on at its end.
    Focus().Focus(Of(Room::Attic).FocusData(), false, MainCameraFocus::GlideSeconds, false);
    Frames(1);
    EXPECT_NEAR(Eye().Position().X, halfway.X, 5);
    Wait(1);
    EXPECT_NEAR(Eye().Position().X, 48, 1);
    EXPECT_FALSE(AreControlsOn());
    Focus().EnableCameraControls();
    EXPECT_TRUE(AreControlsOn());
}

// An object in the registry outweighs the end of a glide, which would otherwise give the controls
// back. They return once the object is destroyed, for which two frames are allowed.
TEST_F(MapTest, WhoIsInTheRegistryKeepsTheCameraStill) {
    auto* blocker = GameObject::Create("Panel")->AddComponent<CameraRegistryObject>();
    EXPECT_FALSE(AreControlsOn());
    Focus().Focus(Of(Room::Attic).FocusData());
    Wait(1);
    EXPECT_FALSE(AreControlsOn());
    blocker->Object()->Destroy();
    Frames(2);
    EXPECT_TRUE(AreControlsOn());
}

TEST_F(MapTest, ZoomingKeepsToItsLimits) {
    auto& zoom = *Focus().GetComponent<CustomZoomController>();
    const Vec2 middle{960, 540}, side{200, 0};
    // The fingers go from 400 to 480 apart, and spreading them brings the camera nearer.
    zoom.Pinch({middle - side, middle + side}, {middle - side * 1.2f, middle + side * 1.2f});
    EXPECT_LT(Eye().Size(), 12);
    // Both fingers start on one point, so the first distance is 0 and can't serve as a divisor.
    // The size must still end at the lower limit of 5.
    zoom.Pinch({middle, middle}, {middle - side * 4, middle + side * 4});
    EXPECT_EQ(Eye().Size(), 5);
    zoom.ApplyZoom(1000);
    EXPECT_FLOAT_EQ(Eye().Size(), 54.8571f);
}

TEST_F(MapTest, APinchIsNoTapOnTheHouseUnderTheFirstFinger) {
    Look(30);
    const Vec2 house = Find("town-office")->Transform.RootRect().Center(), other = house + Vec2{200, 0};
    PressAt(house);
    // The second finger makes a pinch of the press, so letting go must not count as a tap that
    // would open the office.
    Focus().GetComponent<CustomZoomController>()->Pinch({house, other}, {house, other + Vec2{10, 0}});
    Release();
    Wait(1.1);
    EXPECT_EQ(RoofOf("town-office"), 1);
}

TEST_F(MapTest, OnlyTwoQuickTapsBringTheCameraCloser) {
    const Vec2 street{1760, 980};
    // Taps 0.4 seconds apart leave the size at 30, while taps 0.1 seconds apart bring it down to
    // 8.
    for (const auto& [pause, size] : {std::pair{0.4, 30.0f}, {0.1, 8.0f}}) {
        Look(30);
        Tap(street);
        Wait(pause);
        Tap(street);
        Wait(1.5);
        EXPECT_EQ(Eye().Size(), size) << pause;
    }
}

TEST_F(MapTest, NobodyStaysTooNearToRoofs) {
    auto& zoom = *Focus().GetComponent<CustomZoomController>();
    // Whoever holds on to the city may look at it, until they let go.
    PressAt({1700, 300});
    // Goes nowhere, as holding on is enough to keep the size at 12.
    DragTo({1700, 300});
    Eye().Look({-2000, 2500}, 12);
    Wait(0.5);
    EXPECT_EQ(Eye().Size(), 12);
    Release();
    Wait(2);
    // Once let go over the city, the camera draws back to 19 and refuses to zoom in again. Over
    // the office the same zoom may go down to the limit of 5.
    EXPECT_EQ(Eye().Size(), 19);
    zoom.ApplyZoom(-10);
    EXPECT_EQ(Eye().Size(), 19);
    Focus().Focus(Of(Room::Office).FocusData(), false, 0);
    zoom.ApplyZoom(-10);
    Wait(1);
    EXPECT_EQ(Eye().Size(), 5);
}

TEST_F(MapTest, TheCityFromAboveIsShownWhole) {
    Focus().Focus(Of(Room::Attic).MapFocusData());
    Wait(1.2);
    EXPECT_TRUE(Find("AtticMarker")->IsActive());
    Save("main-city");
    Focus().Focus(Of(Room::Attic).FocusData());
    Wait(1.2);
    Save("main-attic");
    EXPECT_THAT(Errors, ElementsAre());
}

TEST_F(MapTest, TheCityLivesWhereOneLooks) {
    const auto windows = [] {
        std::vector<std::pair<const Sprite*, float>> seen;
        for (const Sprite* sprite : Eye().Object()->GetComponentsInChildren<Sprite>()) {
            if (sprite->Name().starts_with("town-window") && Eye().Sees(*sprite->Object())) seen.emplace_back(sprite, sprite->Alpha());
        }
        return seen;
    };
    const Vec2 mooring = Find("town-boat-1")->Transform.Position();
    Wait(3);
    EXPECT_EQ(Find("town-boat-1")->Transform.Position(), mooring) << "it costs nothing while one is in a room";
    Focus().Focus(Of(Room::Attic).MapFocusData());
    Wait(1.2);
    // Windows are compared by sprite and alpha, so the camera must be at rest by now, or a window
    // coming into view would pass for a changed light.
    const auto before = windows();
    // Somebody may put the same light on and off again.
    for (int second = 0; second < 10 && windows() == before; second++) Wait(1);
    EXPECT_NE(windows(), before);
    EXPECT_NE(Find("town-boat-1")->Transform.Position(), mooring);
}

}
