/*
 * Checks the click step for things of the world: the fixture aims it at a floppy disk in the
 * workshop, and the tests move the camera and see where the pointer ends up.
 */
#include "screens/city/WorkshopTest.h"

#include "screens/tutorial/StepKinds.h"

using namespace Wirecat;

namespace {

struct Arrow2DTest : WorkshopTest {
    Object2DClickStep Step;

    Arrow2DTest() {
        auto finder = std::make_shared<TransformFind>();
        finder->Path = "Workshop/AtticRoom/Floppy1";
        Step.ObjectsSearch = {finder};
        Step.ArrowDirections = {TutorialArrowDirection::Down};
    }
    GameObject* Target() const { return Step.ObjectsSearch.front()->Find(); }
    static const Transform& Tip() { return World::SceneRoot()->Find("TutorialPointer(Clone)")->Transform; }
};

TEST_F(Arrow2DTest, AThingOfTheWorldIsPressedWhereverTheCameraLooks) {
    Step.SubscribeTriggers({});
    Wait(1);
    Save("tutorial-world");
    Eye().Look(Eye().Position() + Vec2{60, 0}, Eye().Size());
    Wait(1);
    // Both places are measured on the screen, so they agree only if the pointer followed after the
    // camera moved by 60.
    EXPECT_NEAR(Tip().RootPosition().X, Target()->Transform.RootRect().Center().X, 1);
    Tap(Target());
    EXPECT_TRUE(Step.IsCompleted());
}

TEST_F(Arrow2DTest, WhatIsFarAwayIsPointedAtFromTheEdgeAndTheCameraCanBeMoved) {
    Eye().Look(Eye().Position() + Vec2{1500, 0}, Eye().Size());
    Step.SubscribeTriggers({});
    Wait(1);
    Save("tutorial-world-far");
    EXPECT_LT(Target()->Transform.RootRect().Right(), 0);
    EXPECT_NEAR(Tip().RootPosition().X, 16, 1);
    const Vec2 before = Eye().Position();
    // A drag of 600 to the right has to take the camera left, although the step is still waiting
    // for its press.
    PressAt({900, 500});
    DragTo({1500, 500});
    Release();
    EXPECT_LT(Eye().Position().X, before.X);
}

}
