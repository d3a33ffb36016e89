/*
 * Scrolls lists in a running app through a simulated pointer and checks where the content stands
 * afterwards. The scenes come from layout text, the pointer moves in steps of a frame each, and
 * the view's offset is read back. A finger that rests before it is let go leaves the view where it
 * is, while one released in motion lets it glide, so the waits in between are part of each case.
 */
#include "engine/ui/UiTest.h"

#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"

using namespace Engine;

namespace {

struct ScrollViewTest : UiTest {
    ScrollView* View = nullptr;

    // Ten keys of 100 units in a window of 300.
    void BuildList(int keys = 10) {
        std::string list;
        for (int i = 0; i < keys; i++) list += "<Key name=\"Key" + std::to_string(i) + "\" width=\"300\" height=\"100\"/>";
        View =
            Build("<ScrollColumn name=\"View\" gap=\"0\" left=\"100\" top=\"100\" width=\"300\" height=\"300\">" + list + "</ScrollColumn>")
                ->Find("View")
                ->GetComponent<ScrollView>();
    }
    // The offset is how far the content has moved up: 0 at the beginning of the list, negative
    // when it is pulled down beyond it.
    float Place() const { return View->Offset().Y; }
};

}

TEST_F(ScrollViewTest, ADragScrollsAndIsNoPress) {
    BuildList();
    int clicks = 0;
    View->Object()->Find("Key1")->GetComponent<Button>()->OnClick.Add([&] { clicks++; });
    std::vector<Vec2> told;
    View->OnScroll.Add([&](Vec2 position) { told.push_back(position); });
    // Ten keys make 1000 units, less the window of 300. Across there is nothing to scroll.
    EXPECT_EQ(View->Range(), (Vec2{0, 700}));
    // The view begins at 100, so 250 is 150 into the list, on Key1, whose clicks are counted.
    PressAt({250, 250});
    DragTo({250, 150}, 20);
    // It starts where the finger is when it is clear that it drags.
    EXPECT_NEAR(Place(), 100, 20);
    // The finger rests here, so that the release has no speed to glide on with.
    Wait(0.5);
    Release();
    EXPECT_EQ(clicks, 0);
    EXPECT_FLOAT_EQ(told.back().Y, Place() / 700);
    // It rested before it was let go.
    const float place = Place();
    Wait(0.5);
    EXPECT_EQ(Place(), place);
    // In the list this is 200 plus the full hundreds of the place: at 90 the tap is at 210, which
    // is 200 into the content, where Key2 begins. Key1, which counts, is not hit.
    Tap({250, 300 - std::fmod(place, 100.0f)});
    EXPECT_EQ(clicks, 0);
}

TEST_F(ScrollViewTest, WhatADragHasBroughtCanBePressedAtOnce) {
    BuildList();
    int clicks = 0;
    for (Button* button : View->Object()->GetComponentsInChildren<Button>()) button->OnClick.Add([&] { clicks++; });
    PressAt({250, 350});
    DragTo({250, 180}, 3);
    Wait(0.25);
    Release();
    // Not Tap, which would first wait until the pointer is no longer hasty there.
    PressAt({250, 350});
    Release();
    EXPECT_EQ(clicks, 1);
}

TEST_F(ScrollViewTest, ItGlidesOnGivesWayAtItsEndsAndComesBack) {
    BuildList();
    PressAt({250, 350});
    DragTo({250, 200}, 5);
    const float released = Place();
    // No rest before this, so the view keeps the speed of 30 units a frame.
    Release();
    Wait(0.3);
    EXPECT_GT(Place(), released + 50);
    // A press stops it, and is no press on what is there.
    int clicks = 0;
    for (Button* button : View->Object()->GetComponentsInChildren<Button>()) button->OnClick.Add([&] { clicks++; });
    PressAt({250, 250});
    const float caught = Place();
    Wait(0.2);
    EXPECT_EQ(Place(), caught);
    Release();
    EXPECT_EQ(clicks, 0);

    View->SetOffset({});
    PressAt({250, 150});
    // The finger goes 240 down from the very beginning, but the content follows by less than 200.
    DragTo({250, 390}, 10);
    EXPECT_LT(Place(), -30);
    EXPECT_GT(Place(), -200);
    Release();
    Wait(1);
    EXPECT_EQ(Place(), 0);
}

TEST_F(ScrollViewTest, TheWheelScrollsWithinTheEnds) {
    BuildList();
    Pointer->Move({250, 250});
    Pointer->Turn(-1);
    Wait(1);
    const float step = Place();
    EXPECT_GT(step, 50);
    Pointer->Turn(-1);
    Pointer->Turn(-1);
    Wait(1);
    // Both turns come before the next frame and must add up, not replace each other.
    EXPECT_NEAR(Place(), 3 * step, 0.01);
    for (int i = 0; i < 20; i++) Pointer->Turn(-1);
    Wait(1);
    EXPECT_EQ(View->NormalizedPosition(), (Vec2{0, 1}));
    // From the end at 700 the view goes back just until Key1, which begins at 100, is at its upper
    // edge.
    View->Reveal(*View->Object()->Find("Key1"));
    Wait(1);
    EXPECT_EQ(Place(), 100);
}

TEST_F(ScrollViewTest, ContentThatFitsStandsStill) {
    BuildList(2);
    PressAt({250, 350});
    DragTo({250, 150});
    EXPECT_EQ(Place(), 0);
    // Two keys fill 200 of 300, so the range is nothing and the position has to be 0 all the same.
    EXPECT_EQ(View->NormalizedPosition(), Vec2{});
    Release();
    EXPECT_EQ(Place(), 0);
}

TEST_F(ScrollViewTest, OfNestedOnesTheInnermostThatCanMoveTakesTheDrag) {
    GameObject* root = Build(R"(
        <ScrollColumn name="Outer" gap="0" width="400" height="400" left="0" top="0">
            <ScrollRow name="Inner" gap="0" width="400" height="200"><Key width="700" height="200"/></ScrollRow>
            <ScrollColumn name="Column" gap="0" width="400" height="200"><Key width="400" height="300"/></ScrollColumn>
            <Key width="400" height="400"/>
        </ScrollColumn>)");
    const auto place = [&](const char* name) { return root->Find(name)->GetComponent<ScrollView>()->Offset(); };
    const auto drag = [&](Vec2 from, Vec2 to) {
        PressAt(from);
        DragTo(to);
        Wait(0.5);
        Release();
        Wait(1);
    };
    drag({300, 100}, {200, 100});
    EXPECT_GT(place("Inner").X, 50);
    EXPECT_EQ(place("Outer").Y, 0);
    // Down to its end, then the outer one goes on.
    drag({300, 350}, {300, 200});
    // The drag is 150 long and Column can move by 100. The rest is not handed to Outer during the
    // same drag.
    EXPECT_EQ(place("Column").Y, 100);
    EXPECT_EQ(place("Outer").Y, 0);
    drag({300, 350}, {300, 250});
    EXPECT_EQ(place("Column").Y, 100);
    EXPECT_GT(place("Outer").Y, 50);
    // The finger is on Inner, which moves only sideways, so a drag upwards goes to Outer.
    drag({300, 80}, {300, 50});
    EXPECT_GT(place("Outer").Y, 80);
}
