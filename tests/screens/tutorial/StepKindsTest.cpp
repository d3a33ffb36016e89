/*
 * Runs whole tutorial steps against a screen with two keys and checks when their overlays come and
 * go. Orders is what the steps point at, while Parts shows by its click count whether the rest of
 * the screen is blocked. A step does nothing until Begin subscribes it; from then on the tests let
 * time pass and count the open windows.
 */
#include "foundation/ui/WindowTest.h"

#include "engine/ui/Button.h"
#include "screens/tutorial/RegisterTypes.h"
#include "screens/tutorial/StepKinds.h"

using namespace Wirecat;

namespace {

std::shared_ptr<IFindable> At(const std::string& path) {
    auto finder = std::make_shared<TransformFind>();
    finder->Path = path;
    return finder;
}

struct StepKindsTest : WindowTest {
    GameObject* Screen = nullptr;
    int Clicks = 0;

    StepKindsTest() {
        RegisterTutorialTypes();
        Screen = Build(R"(<Key name="Orders" text="Orders" left="260" bottom="38" width="148" height="124"/>
                          <Key name="Parts" text="Parts" left="430" bottom="38" width="148" height="124"/>)");
        Screen->SetIndex(1);
        Layout::SetFolder(Home / "assets/layouts");
        Screen->Find("Parts")->GetComponent<Button>()->OnClick.Add([this] { Clicks++; });
    }

    static void Begin(Core::Tutorial::TutorialStep& step) { step.SubscribeTriggers({}); }
    // Counts the children of the prefabs' controller, where an open overlay shows up as one child.
    static std::size_t Windows() { return PrefabsController::Instance->Object()->Children().size(); }
    void TapParts() { Tap(Screen->Find("Parts")), Frames(1); }
};

TEST_F(StepKindsTest, AnArrowComesWithItsTargetAndAgainAfterThatWasGone) {
    GameObject* orders = Screen->Find("Orders");
    orders->SetActive(false);
    UIClickStep step;
    // The second path leads nowhere in this test. The arrow must come for the target that exists
    // without waiting for the other.
    step.ObjectsSearch = {At("Test/Orders"), At("Test/Nowhere")};
    step.ArrowDirections = {TutorialArrowDirection::Down, TutorialArrowDirection::Down};
    Begin(step);
    // Each round presses Parts twice, once free and once blocked, so Clicks equals the round both
    // times. The first round ends by hiding the target again, the second leaves it for the last
    // press.
    for (int time = 1; time <= 2; time++) {
        Wait(1);
        EXPECT_EQ(Windows(), 0u);
        TapParts();
        EXPECT_EQ(Clicks, time) << "nothing is blocked without a target";
        orders->SetActive(true);
        Wait(1);
        EXPECT_EQ(Windows(), 1u);
        TapParts();
        EXPECT_EQ(Clicks, time);
        orders->SetActive(time == 2);
    }
    Tap(orders);
    EXPECT_TRUE(step.IsCompleted());
    Wait(1);
    EXPECT_EQ(Windows(), 0u);
}

TEST_F(StepKindsTest, NoArrowComesBetweenAPressAndWhatItDoes) {
    UIClickStep step;
    step.ObjectsSearch = {At("Test/Orders")};
    step.ArrowDirections = {TutorialArrowDirection::Down};
    PointerInput& pointer = *PointerInput::Instance;
    pointer.Move(Screen->Find("Parts")->Transform.RootRect().Center());
    pointer.Press();
    // The step begins while Parts is held down. An arrow now would swallow the release and with it
    // the click, so it has to wait.
    Begin(step);
    Wait(1);
    EXPECT_EQ(Windows(), 0u);
    pointer.Release();
    EXPECT_EQ(Clicks, 1);
    Wait(1);
    EXPECT_EQ(Windows(), 1u);
}

TEST_F(StepKindsTest, WhatIsOpenLeavesWithItsStep) {
    UIClickStep click;
    click.ObjectsSearch = {At("Test/Orders")};
    click.ArrowDirections = {TutorialArrowDirection::Down};
    UIHighlightStep highlight;
    highlight.ObjectsSearch = {At("Test/Orders")};
    UIBlockStep block;
    for (Core::Tutorial::TutorialStep* step : std::initializer_list<Core::Tutorial::TutorialStep*>{&click, &highlight, &block}) {
        Begin(*step);
        Wait(0.5);
        EXPECT_EQ(Windows(), 1u);
        step->ForceComplete();
        // Pressed right after the step was ended, before its window had time to go. One click for
        // each of the three steps makes 3.
        TapParts();
        Wait(0.5);
        EXPECT_EQ(Windows(), 0u);
    }
    EXPECT_EQ(Clicks, 3);
}

TEST_F(StepKindsTest, ABlockThatNobodyEndsEndsByItself) {
    UIBlockStep block;
    Begin(block);
    // Still blocked after 5 seconds, free after 11: the block's own limit lies in between.
    Wait(5);
    TapParts();
    EXPECT_EQ(Clicks, 0);
    Wait(6);
    TapParts();
    EXPECT_EQ(Clicks, 1);
    EXPECT_TRUE(block.IsCompleted());
}

TEST_F(StepKindsTest, AnyOfSomeThingsMayBePressed) {
    WaitClickStep step;
    step.ClickTargets = {At("Test/Parts"), At("Test/Late")};
    int completed = 0;
    step.OnStepCompleted.Add([&] { completed++; });
    Begin(step);
    Wait(1);
    EXPECT_EQ(completed, 0);
    TapParts();
    // The step was completed by the first press, and a second one must not report it again.
    TapParts();
    EXPECT_EQ(completed, 1);
}

}
