/*
 * Checks where rows, grids and pills put their children, as rectangles in the coordinates of the
 * root. The tests build markup and compare places, some again after a change and one frame, in
 * which the layout has to catch up.
 */
#include "engine/ui/UiTest.h"

#include "engine/ui/Label.h"
#include "engine/ui/LayoutGroup.h"

using namespace Engine;

namespace {

struct LayoutGroupTest : UiTest {
    static Rect Place(const char* name) { return World::SceneRoot()->Find(name)->Transform.RootRect(); }
};

}

TEST_F(LayoutGroupTest, ARowPartsItsRoomAmongItsChildren) {
    Build(R"(<Row left="100" top="0" width="500" height="100" gap="10" padding="20 0 20 0" alignY="0.5">
                 <Object name="A" width="50" height="20"/><Object name="B" flex="1" height="100"/><Object name="C" flex="3" height="100"/>
                 <Object name="D" width="30" height="30" ignoreLayout="true" left="0" top="0"/>
             </Row>)");
    // Padding of 20 at both sides and two gaps of 10 leave 440 of 500. A takes 50, and the other
    // 390 are shared 1 to 3: 97.5 for B and 292.5 for C. D ignores the layout and counts for
    // nothing.
    EXPECT_EQ(Place("A"), (Rect{120, 40, 50, 20}));
    EXPECT_EQ(Place("B"), (Rect{180, 0, 97.5f, 100}));
    EXPECT_EQ(Place("C"), (Rect{287.5f, 0, 292.5f, 100}));
    EXPECT_EQ(Place("D"), (Rect{100, 0, 30, 30}));
}

TEST_F(LayoutGroupTest, WhatFitsItsTextGrowsAwayFromTheEdgeThatItHangsOn) {
    Build(
        R"(<Pill name="Left" text="1" left="100" top="0"/><Pill name="Right" text="1" right="100" top="50"/><Pill name="Middle" text="1" top="100"/>)");
    const float width = Place("Left").Width;
    for (Label* label : World::SceneRoot()->GetComponentsInChildren<Label>()) label->SetText("1 000 000");
    Frames(1);
    EXPECT_GT(Place("Left").Width, width + 50);
    EXPECT_EQ(Place("Left").X, 100);
    // The root is 1920 wide: 1920 - 100 is 1820, and its middle is 960.
    EXPECT_EQ(Place("Right").Right(), 1820);
    EXPECT_EQ(Place("Middle").Center().X, 960);
}

TEST_F(LayoutGroupTest, AGridFillsRowsAndDecidesOverTheSizeOfItsCells) {
    Build(R"(<Grid name="Grid" left="0" top="0" width="330" height="0" fitHeight="true" cell="100 50" gap="10 5">
                 <Tab name="A" text="A"/><Tab name="B" text="A longer text than the cell"/><Tab name="C" text="C"/><Tab name="D" text="D"/>
             </Grid>)");
    EXPECT_EQ(Place("B"), (Rect{110, 0, 100, 50}));
    // Three cells and two gaps need 320 of 330, so D begins the second row at 50 + 5.
    EXPECT_EQ(Place("D"), (Rect{0, 55, 100, 50}));
    EXPECT_EQ(Place("Grid").Height, 105);
    // Nothing is left to be arranged, so that a still screen costs nothing.
    World::TakeDrawRequest();
    Frames(1);
    EXPECT_FALSE(World::TakeDrawRequest());
}

TEST_F(LayoutGroupTest, WhatStandsBesideAGroupMovesOnWhenThatGetsMore) {
    Build(R"(<Row left="0" top="0" width="900" height="100">
                 <Row name="Group" fitWidth="true"><Object width="100" height="50"/></Row><Object name="Beside" width="50" height="50"/>
             </Row>)");
    EXPECT_EQ(Place("Beside").X, 100);
    GameObject::Create("More", World::SceneRoot()->Find("Group"))->Transform.SetSize({70, 50});
    Frames(1);
    // The group grows from 100 to 170, and the outer row must follow in the same frame.
    EXPECT_EQ(Place("Beside").X, 170);
}
