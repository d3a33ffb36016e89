/*
 * Plays clips on a small object tree and checks places, events and log messages as the time goes
 * by. The clips come from the text below, apart from those of the last test, which are read from
 * the built assets. The fixture sets the clock to 0 and moves it by hand in Step(), so each
 * expected value can be worked out from the keys. Events and log lines are collected in Said and
 * Logged in the order in which they come.
 */
#include "engine/motion/Animation.h"
#include "Source.h"

#include "engine/objects/World.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/values/Exception.h"
#include "engine/values/Log.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// "Slide Glide" is one clip with two names. In "Odd" all tracks but the last have a mistake, and
// "Broken" has a time that isn't a number, so it doesn't become a clip at all.
constexpr const char* Written = R"(<Clips>
    <Clip name="Slide Glide">
        <Track property="offset"> <Key at="0" value="0 40"/> <Key at="0.4" value="0" ease="linear"/> </Track>
        <Track property="active" target="Mark"> <Key at="0" value="false"/> <Key at="0.2" value="true"/> </Track>
        <Event at="0" name="begun"/> <Event at="0.2" name="shown"/> <Event at="0.4" name="done"/>
    </Clip>
    <Clip name="Spin" repeat="loop">
        <Track property="rotation"> <Key at="0" value="0"/> <Key at="0.4" value="360" ease="linear"/> </Track>
        <Event at="0.1" name="first"/> <Event at="0.4" name="last"/>
    </Clip>
    <Clip name="Breathe" repeat="back-and-forth">
        <Track property="scale"> <Key at="0" value="1"/> <Key at="0.2" value="2" ease="linear"/> </Track>
    </Clip>
    <Clip name="Leave">
        <Track property="active"> <Key at="0" value="true"/> <Key at="0.2" value="false"/> </Track>
        <Event at="0.2" name="left"/>
    </Clip>
    <Clip name="Odd">
        <Track property="smell"> <Key at="0" value="1"/> </Track>
        <Track property="scale" target="Nobody"> <Key at="0" value="1"/> </Track>
        <Track property="rotation"> <Key at="0" value="left"/> </Track>
        <Track property="scale"> <Key at="0" value="3 2"/> </Track>
    </Clip>
    <Clip name="Broken"> <Track property="scale"> <Key at="0,5" value="1"/> </Track> </Clip>
</Clips>)";

struct AnimationTest : testing::Test {
    std::vector<std::string> Said, Logged;
    // Added before the constructor's body runs, so it also hears what loading the clips has to
    // say. It writes to Logged, which is therefore declared before it.
    int Sink = Log::AddSink([this](LogKind, std::string_view text) { Logged.emplace_back(text); });
    GameObject *Object, *Mark;
    Animation* Player;

    AnimationTest() {
        Clock::Reset(0);
        Clip::Load(Written);
        Object = GameObject::Create("Panel");
        Mark = GameObject::Create("Mark", Object);
        Object->Transform.SetPosition({100, 100});
        Player = Object->AddComponent<Animation>();
        Player->OnEvent.Add([this](const std::string& name) { Said.push_back(name); });
    }
    ~AnimationTest() override {
        // The sink points to this fixture and must not outlive it.
        Log::RemoveSink(Sink);
        World::Clear();
        Tween::UpdateAll();
    }

    // One frame is the clock, then the tweens, then the burying of objects. Step(0.4) is a single
    // long frame, while Step(0.1, 4) covers the same time in four.
    static void Step(double seconds = 0.1, int frames = 1) {
        for (int i = 0; i < frames; i++) {
            Clock::Advance(seconds);
            Tween::UpdateAll();
            World::Bury();
        }
    }
    float Y() const { return Object->Transform.Position().Y; }
};

using Names = std::vector<std::string>;

}

TEST_F(AnimationTest, ShowsItsFirstKeysAtOnceAndRaisesEventsOnTheWay) {
    Player->Play("Slide");
    EXPECT_TRUE(Player->IsPlaying());
    // The first key adds an offset of 40 to the object's own place of 100, without waiting for a
    // frame.
    EXPECT_EQ(Y(), 140);
    EXPECT_FALSE(Mark->IsActive());
    Step(0.1, 2);
    // Halfway through 0.4 seconds the offset has fallen from 40 to 20.
    EXPECT_EQ(Y(), 120);
    EXPECT_TRUE(Mark->IsActive());
    EXPECT_EQ(Said, (Names{"begun", "shown"}));
    Step(0.1, 2);
    EXPECT_EQ(Y(), 100);
    EXPECT_FALSE(Player->IsPlaying());
    EXPECT_EQ(Said, (Names{"begun", "shown", "done"}));
    EXPECT_EQ(Player->Length("Glide"), 0.4f);
    EXPECT_EQ(Player->Length("Nothing"), 0);
}

TEST_F(AnimationTest, ALoopCanBeginInItsMiddle) {
    Player->From = 0.5f;
    Player->Play("Spin");
    // Half of 0.4 seconds is half of the turn. Each step of 0.1 seconds then adds 90 degrees.
    EXPECT_FLOAT_EQ(Object->Transform.Rotation(), 180);
    Step();
    EXPECT_FLOAT_EQ(Object->Transform.Rotation(), 270);
    Step();
    // At the seam the rotation may be 360 or 0, which look the same.
    EXPECT_FLOAT_EQ(std::fmod(Object->Transform.Rotation(), 360.0f), 0);
}

TEST_F(AnimationTest, AnObjectThatIsMovedMeanwhileEndsAtItsNewPlace) {
    // At double speed the clip's 0.4 seconds take 0.2, which is two steps.
    Player->Speed = 2;
    Player->Play("Slide");
    Step();
    Object->Transform.SetPosition({100, 500});
    Step();
    // The track holds an offset and not a place, so when it reaches 0 the object is where it was
    // put meanwhile.
    EXPECT_EQ(Y(), 500);
    EXPECT_FALSE(Player->IsPlaying());
}

TEST_F(AnimationTest, RepeatsUntilItIsStopped) {
    Player->Play("Spin");
    Step(0.1, 5);
    // 0.5 seconds are one round of 0.4 and a quarter of the next.
    EXPECT_FLOAT_EQ(Object->Transform.Rotation(), 90);
    EXPECT_EQ(Said, (Names{"first", "last", "first"}));
    Object->SetActive(false);
    // A clip that repeats has no end to jump to, so it goes on while its object is switched off.
    EXPECT_TRUE(Player->IsPlaying());
    Player->Play("Breathe");
    Step(0.1, 3);
    // The scale reaches 2 after 0.2 seconds and is halfway back to 1 after 0.3.
    EXPECT_FLOAT_EQ(Object->Transform.Scale().X, 1.5f);
    Player->Stop();
    Step();
    // Stop() leaves the object as it is, and doesn't go to the end or back to the beginning.
    EXPECT_FLOAT_EQ(Object->Transform.Scale().X, 1.5f);
    EXPECT_FALSE(Player->IsPlaying());
}

TEST_F(AnimationTest, AHandlerMayPlayOnOrDestroyTheObject) {
    Player->OnEvent.Add([this](const std::string& name) {
        // The fixture's handler was added first, so Said already has the current name. At the
        // first "done" it holds 3 names and the clip starts again. At the second it holds 6 and
        // the clip stays finished.
        if (name == "done" && Said.size() < 6) Player->Play("Slide");
        if (name == "shown") throw Exception("is logged and does not stop the clip");
    });
    Player->Play("Slide");
    // One frame that passes both "shown" and "done". The exception from the first must not keep
    // the second from coming.
    Step(0.4);
    EXPECT_TRUE(Player->IsPlaying());
    EXPECT_EQ(Y(), 140);
    Step(0.4);
    EXPECT_EQ(Said, (Names{"begun", "shown", "done", "begun", "shown", "done"}));
    // Destroys the player's own object while its event is being raised. The test just has to come
    // through this, and Object must not be used afterwards.
    Player->OnEvent.Add([this](const std::string&) { Object->DestroyNow(); });
    Player->Play("Slide");
    Step(0.4);
}

TEST_F(AnimationTest, WhatIsSwitchedOffIsDoneAtOnce) {
    Player->Play("Slide");
    Step();
    Object->SetActive(false);
    EXPECT_FALSE(Player->IsPlaying());
    // The clip jumps to its last keys, where the offset is 0.
    EXPECT_EQ(Y(), 100);
    Player->Play("Slide");
    EXPECT_FALSE(Player->IsPlaying());
    EXPECT_EQ(Y(), 100);
    // Events that were skipped by the jump aren't raised, and playing on an object that is
    // switched off raises none either.
    EXPECT_EQ(Said, Names{"begun"});
    // One that switches its own object off has been seen to its end.
    Object->SetActive(true);
    Player->Play("Leave");
    Step(0.2);
    EXPECT_FALSE(Object->IsActive());
    EXPECT_EQ(Said, (Names{"begun", "left"}));
}

TEST_F(AnimationTest, NamesWhatIsMissingOnce) {
    Player->DefaultClip = "Spin";
    Player->Play();
    EXPECT_TRUE(Player->IsPlaying());
    // Drops what was logged so far, so that the list below holds just what Play() complains about.
    Logged.clear();
    // Two rounds, yet each complaint may appear once.
    for (int i = 0; i < 2; i++) {
        Player->Play("Nowhere");
        EXPECT_FALSE(Player->IsPlaying());
        Player->Play("Odd");
        Player->Play("Broken");
    }
    // The tracks that can't work don't keep the good one from being applied.
    EXPECT_EQ(Object->Transform.Scale(), (Vec2{3, 2}));
    EXPECT_EQ(Logged,
              (Names{"There is no clip \"Nowhere\"", "The clip \"Odd\" can't change \"smell\" of \"Panel\": there is no such property",
                     "The clip \"Odd\" can't change \"scale\" of \"Nobody\": there is no such object",
                     "The clip \"Odd\" can't change \"rotation\" of \"Panel\": it takes numbers", "There is no clip \"Broken\""}));
}

TEST_F(AnimationTest, AHiddenPanelCanNeitherBeSeenNorTouchedAndComesBackWhole) {
    auto* group = Object->AddComponent<CanvasGroup>();
    // The type of the second parameter decides what a key's value is read as, here a number and
    // below a yes or no. Clips that name a property before it is registered would log that there
    // is none.
    Clip::RegisterProperty("alpha", [](GameObject& object, float value) { object.GetComponent<CanvasGroup>()->SetAlpha(value); });
    Clip::RegisterProperty("interactable",
                           [](GameObject& object, bool value) { object.GetComponent<CanvasGroup>()->Interactable = value; });
    Clip::RegisterProperty("blocksPointer",
                           [](GameObject& object, bool value) { object.GetComponent<CanvasGroup>()->BlocksPointer = value; });
    Logged.clear();
    Clip::LoadAll((BuiltAssets / "clips").string());
    for (const auto& [show, hide] :
         {std::pair("UniversalPanelShow", "UniversalPanelHide"), std::pair("ShowWithRectMask", "HideWithRectMask")}) {
        Player->Play(show);
        EXPECT_EQ(group->Alpha(), 0);
        // While the panel appears it can't be used yet, but already keeps the pointer from what
        // lies behind it.
        EXPECT_TRUE(!group->Interactable && group->BlocksPointer);
        Step(0.22);
        EXPECT_FALSE(Player->IsPlaying());
        EXPECT_EQ(group->Alpha(), 1);
        EXPECT_TRUE(group->Interactable && group->BlocksPointer);
        EXPECT_EQ(Object->Transform.Position(), (Vec2{100, 100}));
        EXPECT_EQ(Object->Transform.Scale(), (Vec2{1, 1}));
        Player->Play(hide);
        // Hiding takes effect on use at once, while the pointer is let through when the clip has
        // ended.
        EXPECT_TRUE(!group->Interactable && group->BlocksPointer);
        Step(0.14);
        EXPECT_FALSE(Player->IsPlaying());
        EXPECT_EQ(group->Alpha(), 0);
        EXPECT_FALSE(group->BlocksPointer);
    }
    EXPECT_EQ(Logged, Names{});
}
