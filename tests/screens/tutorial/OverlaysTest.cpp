/*
 * Opens the tutorial's overlays over a small made-up screen and checks what they block, what they
 * let through, where they stand and when they leave. The fixture builds the screen, counts presses
 * on its keys in Clicks and counts finished overlays in Done. A test opens an overlay by its key,
 * gives it a target, then presses, drags or moves things and compares the counts and places. An
 * overlay that loses its target may leave without counting as done, so the tests look at Done and
 * at the overlay itself separately.
 */
#include "foundation/ui/WindowTest.h"

#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "screens/tutorial/RegisterTypes.h"
#include "screens/tutorial/TutorialArrow.h"
#include "screens/tutorial/TutorialOutline.h"
#include "screens/tutorial/TutorialSlideHand.h"

using namespace Wirecat;

namespace {

using Direction = TutorialArrowDirection;

// The speaker and the words both go to the right side. A test that wants the other side or another
// character changes the result afterwards.
StepExplanation Say(const std::string& text, Emotion emotion = Emotion::Happy) {
    StepExplanation explanation;
    explanation.Text = text;
    explanation.Character = Core::Quests::Characters::Stewie;
    explanation.Emotion = emotion;
    explanation.IsRight = explanation.IsDialogRightSide = true;
    return explanation;
}

// A screen with keys in its corners and along its lower edge, over which the tutorial shows things.
struct OverlaysTest : WindowTest {
    GameObject* Screen = nullptr;
    int Done = 0;
    std::map<std::string, int> Clicks;

    OverlaysTest() {
        RegisterTutorialTypes();
        Show(R"(<Image sprite="ui-tray" left="230" right="230" bottom="24" height="156"/>
                <Key name="Orders" text="Orders" left="260" bottom="38" width="148" height="124"/>
                <Key name="Parts" text="Parts" left="430" bottom="38" width="148" height="124"/>
                <Key name="Build" look="ginger" text="Build" bottom="38" width="430" height="124"/>
                <Key name="Quest" text="1/3" left="30" top="196" width="112" height="118"/>
                <Key name="Settings" look="ink" text="Set" right="36" top="30" width="96" height="96"/>)");
    }

    // Replaces the whole screen. The old one goes at once and not at some later time, so no key of
    // the same name is left from it; pointers and click counters taken from it are of no use
    // afterwards.
    void Show(const std::string& xml) {
        if (Screen) Screen->DestroyNow();
        Screen = Build(xml);
        // Below the windows.
        Screen->SetIndex(1);
        Layout::SetFolder(Home / "assets/layouts");
    }
    GameObject* Find(const char* name) const { return Screen->Find(name); }
    // The name is copied into the handler, because the handler outlives this call. A key that was
    // not pressed yet reads as 0, since the map makes the entry when it is asked for.
    void CountClicksOn(const std::string& name) {
        Find(name.c_str())->GetComponent<Button>()->OnClick.Add([this, name] { Clicks[name]++; });
    }

    // Done is shared by all overlays of a test and isn't set back in between, so a test with two
    // of them expects the sum.
    template <class Overlay> Overlay* Open(const char* key) {
        auto* overlay = PrefabsService::OpenUI<Overlay>(key, PrefabType::Global);
        overlay->OnDone.Add([this] { Done++; });
        return overlay;
    }
    // Waits a second before it returns, so that callers measure and press when the arrow has
    // already had time to settle.
    TutorialArrow* PointAt(const std::vector<TutorialArrow::Instruction>& targets, bool letsPressThrough = true) {
        auto* arrow = Open<TutorialArrow>("TutorialArrow");
        arrow->Set(targets, letsPressThrough);
        Wait(1);
        return arrow;
    }
};

TEST_F(OverlaysTest, OnlyWhatTheArrowPointsAtCanBePressedAndThatDoesWhatItAlwaysDoes) {
    for (const char* name : {"Orders", "Parts"}) CountClicksOn(name);
    // A Ref and not a plain pointer, because the test asks at the end whether the arrow still
    // exists.
    const Ref<TutorialArrow> arrow = PointAt({{Find("Orders"), Direction::Down}});
    Save("tutorial-arrow");
    Tap(Find("Parts"));
    EXPECT_EQ(Clicks["Parts"], 0);
    EXPECT_EQ(Done, 0);
    Tap(Find("Orders"));
    EXPECT_EQ(Clicks["Orders"], 1);
    EXPECT_EQ(Done, 1);
    // No time passes between the two presses: the blocking has to end with the press on the
    // target, even if the arrow itself takes longer to go.
    Tap(Find("Parts"));
    EXPECT_EQ(Clicks["Parts"], 1) << "it leaves at once";
    Wait(1);
    EXPECT_FALSE(arrow);
}

TEST_F(OverlaysTest, EscapeIsTheWayOutAndPressesOnlyWhatItStandsFor) {
    // The name decides what Escape does: for a target called Close it presses the key too, for
    // another it just ends the arrow. The renaming must come first, because the loop below finds
    // the key by its new name. Both rounds add to Done, which makes 2, but the clicks are 0 for
    // Orders and 1 for Close.
    Find("Settings")->Name = "Close";
    for (const char* name : {"Orders", "Close"}) {
        CountClicksOn(name);
        PointAt({{Find(name), Direction::Down}});
        Press("Escape");
    }
    EXPECT_EQ(Done, 2);
    EXPECT_EQ(Clicks["Orders"], 0);
    EXPECT_EQ(Clicks["Close"], 1);
}

TEST_F(OverlaysTest, WhatIsExplainedAnswersAsEverAndTheWordsGo) {
    for (const char* name : {"Orders", "Parts"}) CountClicksOn(name);
    auto* outline = Open<TutorialOutline>("TutorialOutline");
    outline->Set(Find("Orders"), 0);
    outline->SetDialog({Say("This is a board, on which a great many people leave a great many cards.")});
    // Sooner than anybody can have read it.
    Wait(0.5f);
    // A press beside the outlined key is swallowed and doesn't end the explanation. A press on the
    // key itself does both its usual work and the ending, though the text is still fresh.
    Tap(Find("Parts"));
    Frames(2);
    EXPECT_EQ(Clicks["Parts"], 0);
    EXPECT_EQ(Done, 0);
    Tap(Find("Orders"));
    Frames(2);
    EXPECT_EQ(Clicks["Orders"], 1);
    EXPECT_EQ(Done, 1);
}

TEST_F(OverlaysTest, APressMayEndTheArrowAlone) {
    CountClicksOn("Orders");
    // With false the press on the target ends the arrow but doesn't reach the key below, so Done
    // rises and Clicks doesn't.
    PointAt({{Find("Orders"), Direction::Down}}, false);
    Tap(Find("Orders"));
    EXPECT_EQ(Clicks["Orders"], 0);
    EXPECT_EQ(Done, 1);
}

TEST_F(OverlaysTest, PointersStandOnTheScreenAndBesideWhatTheyPointAt) {
    // Tries 2 pointers on 4 keys from 4 directions, 32 cases. The keys stand in corners and at the
    // lower edge, so for many of them the wished direction has no room on the screen.
    for (const ClickPointerType type : {ClickPointerType::Arrow, ClickPointerType::Finger}) {
        for (const char* name : {"Orders", "Build", "Quest", "Settings"}) {
            for (const Direction direction : {Direction::Left, Direction::Right, Direction::Up, Direction::Down}) {
                const auto* arrow = PointAt({{Find(name), direction, type}});
                const auto* picture = arrow->Object()->Find("Picture");
                const Rect place = picture->Transform.RootRect(), screen{0, 0, 1920, 1080};
                const std::string what = std::string(name) + ", direction " + std::to_string(static_cast<int>(direction));
                // Compares areas: the part of the picture inside the screen must be more than 85
                // percent of the whole. Of a picture of 100 by 100, more than 8500 of its 10000
                // must be seen.
                EXPECT_GT(place.Cut(screen).Width * place.Cut(screen).Height, place.Width * place.Height * 0.85f) << what;
                const Rect middle = Find(name)->Transform.RootRect();
                // The picture may touch its target, but it must not lie over the middle of it.
                EXPECT_FALSE(place.Contains(middle.Center())) << what;
                // The name is a plain character pointer, so it is made a string to compare the
                // letters and not the addresses.
                if (name == std::string("Quest") && direction == Direction::Left)
                    Save(type == ClickPointerType::Arrow ? "tutorial-arrow-left" : "tutorial-finger");
                // Clears everything beside the arrow as well, so that the next case starts without
                // a pointer left from this one.
                arrow->Object()->Parent()->DestroyChildren();
                Frames(1);
            }
        }
    }
}

TEST_F(OverlaysTest, PointersLeaveEachOthersTargetsInSight) {
    // Puts Parts in the same column as Orders, whose middle is at 260 + 148 / 2 = 334, so that
    // each pointer has the other's target close by.
    Find("Parts")->Transform.SetRootPosition({334, 800});
    const auto* arrow = PointAt({{Find("Orders"), Direction::Down}, {Find("Parts"), Direction::Up}});
    for (const auto* pointer : arrow->Object()->GetComponentsInChildren<TutorialPointer>()) {
        for (const char* name : {"Orders", "Parts"}) EXPECT_FALSE(pointer->Covered().Overlaps(Find(name)->Transform.RootRect())) << name;
    }
}

TEST_F(OverlaysTest, NothingIsBlockedWhenTheTargetIsGoneOrCovered) {
    CountClicksOn("Parts");
    // The target is switched off while the arrow is up. The arrow has to leave by itself, let
    // Parts be pressed again, and not report itself as done.
    const Ref<TutorialArrow> gone = PointAt({{Find("Orders"), Direction::Down}});
    Find("Orders")->SetActive(false);
    Wait(1);
    EXPECT_FALSE(gone);
    Tap(Find("Parts"));
    EXPECT_EQ(Clicks["Parts"], 1);
    EXPECT_EQ(Done, 0);

    Find("Orders")->SetActive(true);
    EXPECT_TRUE(TutorialOverlay::IsWithinReach(*Find("Orders")));
    const Ref<TutorialArrow> covered = PointAt({{Find("Orders"), Direction::Down}});
    GameObject* window = PrefabsService::OpenUI("UIBlock", PrefabType::Global);
    // With its overlay component off, the block serves as a mere cover here: it lies over Orders
    // and puts the key out of reach.
    window->GetComponent<TutorialOverlay>()->SetEnabled(false);
    Wait(1);
    EXPECT_FALSE(covered);
    EXPECT_FALSE(TutorialOverlay::IsWithinReach(*Find("Orders")));
    window->Destroy();

    Find("Orders")->GetComponent<Button>()->SetInteractable(false);
    EXPECT_FALSE(TutorialOverlay::IsWithinReach(*Find("Orders"))) << "it doesn't work";
}

TEST_F(OverlaysTest, AllFollowWhatMoves) {
    const auto* arrow = PointAt({{Find("Orders"), Direction::Down}, {Find("Settings"), Direction::Left}});
    const auto* tip = arrow->Object()->Find("TutorialPointer(Clone)");
    // Measured anew at each call, from the pointer to the middle of the key. The distance at rest
    // is the measure for all that follows.
    const auto away = [&] { return (tip->Transform.RootPosition() - Find("Orders")->Transform.RootRect().Center()).Length(); };
    const float usual = away();
    const Vec2 start = Find("Orders")->Transform.Position();
    for (int i = 1; i <= 10; i++) {
        // Steps of 20 a frame, 200 after ten. With moves as small as these the pointer keeps its
        // distance to within 1 in the very next frame.
        Find("Orders")->Transform.SetPosition(start - Vec2{0, static_cast<float>(i) * 20});
        Frames(1);
        EXPECT_NEAR(away(), usual, 1) << "it is dragged";
    }
    // The drag ended 200 from the start, so this is a jump of 900 by 300, about 949 in all. Two
    // frames later the pointer is still more than 300 away, and a second later it is back at its
    // usual distance.
    Find("Orders")->Transform.SetPosition(start + Vec2{900, -500});
    Frames(2);
    EXPECT_GT(away(), 300) << "it glides after a jump";
    Save("tutorial-arrows-moving");
    Wait(1);
    EXPECT_NEAR(away(), usual, 1);
    Save("tutorial-arrows");
}

TEST_F(OverlaysTest, SomebodySaysWhyWithoutCoveringAnything) {
    auto* arrow = Open<TutorialArrow>("TutorialArrow");
    arrow->Set({{Find("Orders"), Direction::Down}});
    arrow->Explain(Say("Somebody left an order. Press here. I would do it myself, but I have no hands."));
    Wait(5);
    Save("tutorial-arrow-says");
    // Looks up the paper and the picture at each call, because both may have moved since the last
    // one.
    const auto isInSight = [&] {
        const Rect paper = arrow->Object()->Find("Paper")->Transform.RootRect();
        return !paper.Overlaps(Find("Orders")->Transform.RootRect()) &&
               !paper.Overlaps(arrow->Object()->Find("Picture")->Transform.RootRect());
    };
    EXPECT_TRUE(isInSight());
    // The middle of the paper is the worst place for the target: they overlap for certain, so the
    // check below holds only if the paper moves.
    Find("Orders")->Transform.SetRootPosition(arrow->Object()->Find("Paper")->Transform.RootRect().Center());
    Wait(1);
    EXPECT_TRUE(isInSight()) << "they step aside";
    Save("tutorial-arrow-says-aside");
    Tap(Find("Orders"));
    EXPECT_EQ(Done, 1);
}

TEST_F(OverlaysTest, ExplanationsAreReadOneAfterTheOther) {
    const auto shown = [] { return Driver::Find("Words")->GetComponent<Label>()->Text(); };
    auto* outline = Open<TutorialOutline>("TutorialOutline");
    outline->Set(Find("Build"), 0);
    // The second speaker differs in character, mood and side, so turning the page has to change
    // more than the words.
    StepExplanation second = Say("Second.", Emotion::Playful);
    second.Character = Core::Quests::Characters::Grandma;
    second.IsRight = second.IsDialogRightSide = false;
    outline->SetDialog({Say("This is where computers are born. Mostly at night, and mostly by mistake."), second});
    Wait(1);
    Tap({960, 300});
    EXPECT_TRUE(outline->Object()->Find("Dialog")->GetComponent<TutorialDialog>()->AllTextShowed()) << "the first press ends the text";
    // Comes right after the press that completed the text, too soon to turn the page. Two seconds
    // later Escape does turn it.
    Tap({960, 300});
    Wait(0.5);
    EXPECT_TRUE(shown().starts_with("This")) << "nobody can have read it";
    Wait(1.5);
    Save("tutorial-outline");
    Press("Escape");
    Wait(2);
    EXPECT_EQ(shown(), "Second.");
    Save("tutorial-outline-second");
    // The outlined key disappears in the middle of the explanation. The second page must still be
    // ended by Return, with one Done and no errors.
    Find("Build")->Destroy();
    Wait(0.5);
    Press("Return");
    Wait(0.5);
    EXPECT_EQ(Done, 1);
    EXPECT_THAT(Errors, testing::IsEmpty());
}

TEST_F(OverlaysTest, TheHandShowsHowToScrollAndGoesWhenThatIsDone) {
    // Six rows of 200 with five gaps of 20 make 1300, in a list 600 high. So 700 are left to
    // scroll, up and down, and that gives the vertical type.
    Show(R"(<ScrollView name="List" component="RectMask" content="Rows" left="600" top="200" width="700" height="600">
                <Column name="Rows" left="0" right="0" top="0" height="0" fitHeight="true" gap="20">
                    <Key name="First" text="First" height="200"/><Key text="Second" height="200"/><Key text="Third" height="200"/>
                    <Key text="Fourth" height="200"/><Key text="Fifth" height="200"/><Key name="Last" text="Last" height="200"/>
                </Column>
            </ScrollView>)");
    CountClicksOn("First");
    auto* list = Find("List")->GetComponent<ScrollView>();
    EXPECT_EQ(TutorialSlideHand::SlideTypeOf(*list), SlideType::Vertical);
    const Ref<TutorialSlideHand> hand = Open<TutorialSlideHand>("TutorialSlideHandPanel");
    hand->SetTarget(list, Find("Last"), SlideType::Auto, 0.1f);
    Wait(0.8);
    Save("tutorial-slide-hand");
    // This is the middle of First: 600 + 700 / 2 across and 200 + 200 / 2 down. A press without a
    // drag neither reaches the key nor counts as scrolling.
    PressAt({950, 300});
    Frames(1);
    Release();
    EXPECT_EQ(Clicks["First"], 0);
    EXPECT_EQ(Done, 0);
    // Last begins 5 * 220 = 1100 below the top of the rows, at 1300 on the screen. Dragging by 600
    // brings it to about 700, above the list's lower edge at 800, so it comes into sight.
    PressAt({950, 700});
    DragTo({950, 100});
    Release();
    Wait(1);
    EXPECT_EQ(Done, 1);
    EXPECT_FALSE(hand);
}

}
