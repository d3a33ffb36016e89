/*
 * Drives tweens by hand through a simulated clock and checks the values they leave on a GameObject
 * and its Lamp. Step does the work of a frame: it advances the clock, runs jobs, updates the
 * tweens and then buries destroyed objects, so no test waits for real time. Callbacks made by Say
 * append to Said, whose order shows which ends were reported. Sequences and coroutines that wait
 * for a tween are driven the same way. Clock and world outlive a single test, so the fixture
 * resets the one and clears the other.
 */
#include "engine/motion/Tween.h"

#include "engine/objects/World.h"
#include "engine/values/Exception.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

using Calls = std::vector<std::string>;

struct Lamp : Component {
    float Alpha() const { return _alpha; }
    void SetAlpha(float alpha) { _alpha = alpha; }

private:
    float _alpha = 1;
};

struct TweenTest : testing::Test {
    Calls Said;
    GameObject* Object;
    Lamp* Light;

    TweenTest() {
        Clock::Reset(0);
        Object = GameObject::Create("Card");
        Light = Object->AddComponent<Lamp>();
    }
    ~TweenTest() override {
        World::Clear();
        // Runs while Said and the other members still exist, since callbacks from Say hold a
        // pointer to this fixture.
        Tween::UpdateAll();
    }

    static void Step(double seconds = 0.1, int frames = 1) {
        for (int i = 0; i < frames; i++) {
            Clock::Advance(seconds);
            Jobs::Run();
            Tween::UpdateAll();
            World::Bury();
        }
    }
    auto Say(std::string text) {
        return [this, text] { Said.push_back(text); };
    }
    Vec2 Place() const { return Object->Transform.Position(); }
};

Routine WaitFor(Tween tween, Calls* said) {
    co_await tween;
    said->push_back("went on");
}

}

TEST_F(TweenTest, ChangesFromWhatItFindsToExactlyItsEnd) {
    const Tween fade = Tween::To(Light, &Lamp::Alpha, &Lamp::SetAlpha, 0, 0.3f).Ease(Easing::Linear).Delay(0.1f).OnComplete(Say("faded"));
    // Set after the tween was made, yet the fade starts from 0.8, so the start value isn't read at
    // creation. After 0.1 s of delay and 0.15 of its 0.3 s it stands at 0.4.
    Light->SetAlpha(0.8f);
    Step();
    EXPECT_EQ(Light->Alpha(), 0.8f);
    Step(0.15);
    EXPECT_FLOAT_EQ(Light->Alpha(), 0.4f);
    EXPECT_TRUE(fade.IsPlaying());
    Step(0.15);
    EXPECT_EQ(Light->Alpha(), 0);
    EXPECT_FALSE(fade.IsPlaying());
    // One more frame, to show that the end isn't reported twice.
    Step();
    EXPECT_EQ(Said, Calls{"faded"});
}

TEST_F(TweenTest, MovesScalesTurnsAndJumps) {
    // The turn begins from 360 as if it were 0: a quarter of the way to 720 is then 180, where
    // counting from 360 would give 450.
    Object->Transform.SetRotation(360);
    Tween::Scale(Object, 2, 1).Ease(Easing::Linear);
    Tween::Rotate(Object, 720, 1).Ease(Easing::Linear);
    Tween::Resize(Object, {40, 20}, 1).Ease(Easing::Linear);
    Tween::Jump(Object, {100, 0}, 50, 2, 1).Ease(Easing::Linear);
    Step(0.25);
    EXPECT_EQ(Object->Transform.Scale(), (Vec2{1.25f, 1.25f}));
    EXPECT_EQ(Object->Transform.Rotation(), 180);
    EXPECT_EQ(Object->Transform.Size(), (Vec2{10, 5}));
    // Two hops of half a second each: at 0.25 s the first is at its top, 50 up, which is negative
    // Y, and at 0.5 s it has landed.
    EXPECT_EQ(Place(), (Vec2{25, -50}));
    Step(0.25);
    EXPECT_EQ(Place(), (Vec2{50, 0}));
    Step(0.5);
    EXPECT_EQ(Place(), (Vec2{100, 0}));
    EXPECT_EQ(Object->Transform.Rotation(), 720);
}

TEST_F(TweenTest, FollowsACurveThroughItsPoints) {
    Tween::Follow(Object, {{100, -100}, {200, 0}}, 1).Ease(Easing::Linear);
    Step(0.25);
    // A straight line would give -50. On a Catmull-Rom curve with the missing point before the
    // start mirrored to (-100, 100), Y is (-100 + 9 * 0 + 9 * -100 - 0) / 16 = -62.5.
    EXPECT_EQ(Place(), (Vec2{50, -62.5f}));
    Step(0.25);
    EXPECT_EQ(Place(), (Vec2{100, -100}));
    Step(0.5);
    EXPECT_EQ(Place(), (Vec2{200, 0}));
}

TEST_F(TweenTest, FindsAPointOfTheRootFromInsideAScaledParent) {
    GameObject* child = GameObject::Create("Star", Object);
    Object->Transform.SetPosition({300, 100});
    Object->Transform.SetScale({2, 2});
    // The target is given in root coordinates and has to be taken back through the parent's
    // position and scale, so the result is compared with RootPosition, leaving room for rounding.
    Tween::Move(child, {500, 500}, 0.2f, Tween::Space::Root);
    Step(0.2);
    EXPECT_NEAR(child->Transform.RootPosition().X, 500, 0.01);
    EXPECT_NEAR(child->Transform.RootPosition().Y, 500, 0.01);
}

TEST_F(TweenTest, RepeatsFromTheStartOrThereAndBack) {
    std::vector<float> spin, bob;
    Tween::To(Object, 0, 4, 0.4f, [&](float value) { spin.push_back(value); }).Ease(Easing::Linear).Loop(2).OnComplete(Say("spun"));
    const Tween endless = Tween::To(Object, 0, 2, 0.2f, [&](float value) { bob.push_back(value); }).Ease(Easing::Linear).BackAndForth();
    Step(0.1, 9);
    // Loop(2) means two rounds in all. The frame on the seam, at 0.4 s, shows the new round's 0
    // and not the old one's 4, which appears only at the very end. The ninth frame adds nothing.
    EXPECT_EQ(spin, (std::vector<float>{1, 2, 3, 0, 1, 2, 3, 4}));
    EXPECT_EQ(bob, (std::vector<float>{1, 2, 1, 0, 1, 2, 1, 0, 1}));
    EXPECT_EQ(Said, Calls{"spun"});
    // A single frame of an hour spans 18000 legs of 0.2 s.
    Step(3600);
    EXPECT_TRUE(endless.IsPlaying());
}

TEST_F(TweenTest, AKilledOneStaysWhereItIsAndACompletedOneJumpsToItsEnd) {
    const auto fade = [&](float to) {
        return Tween::To(Light, &Lamp::Alpha, &Lamp::SetAlpha, to, 1)
            .Ease(Easing::Linear)
            .OnKill(Say("killed"))
            .OnComplete(Say("completed"));
    };
    const Tween first = fade(0);
    Step(0.5);
    first.Kill();
    // Has no effect after Kill: alpha stays at 0.5 and no "completed" is said.
    first.Complete();
    EXPECT_EQ(Light->Alpha(), 0.5f);
    const Tween second = fade(1);
    second.Complete();
    second.Kill();
    EXPECT_EQ(Light->Alpha(), 1);
    fade(0);
    Tween::Scale(Object, 0, 1);
    // Goes by the owner given: Light sits on Object, yet the Scale owned by Object itself runs on
    // to 0.
    Tween::KillAll(Light);
    Step(1);
    EXPECT_EQ(Light->Alpha(), 1);
    EXPECT_EQ(Object->Transform.Scale(), Vec2{});
    EXPECT_EQ(Said, (Calls{"killed", "completed", "killed"}));
}

TEST_F(TweenTest, EndsWithoutAWordWithItsOwner) {
    // The owner dies in the middle of a step, so nothing more may be called.
    Tween::To(Light, 0, 1, 0.1f, [this](float) { Object->Destroy(); }).OnUpdate(Say("updated")).OnComplete(Say("completed"));
    const Tween other = Tween::Scale(Object, 0, 1).OnKill(Say("killed")).OnUpdate(Say("updated"));
    // Owns a routine without being part of Object, and so outlives it. The wait ends even when the
    // tween's owner dies, but the routine owned by Light is dropped with it, so "went on" is said
    // once and not twice.
    struct : Listener {
    } stays;
    const RoutineHandle waiting = WaitFor(other, &Said).Start(&stays);
    const RoutineHandle dies = WaitFor(other, &Said).Start(Light);
    Step(0.1, 2);
    EXPECT_FALSE(other.IsPlaying());
    EXPECT_FALSE(waiting.IsRunning());
    EXPECT_FALSE(dies.IsRunning());
    EXPECT_EQ(Said, Calls{"went on"});
}

TEST_F(TweenTest, FollowsTheGamesTimeOrTheWallClock) {
    Clock::SetScale(0.5f);
    Tween::Move(Object, {100, 0}, 1).Ease(Easing::Linear);
    Tween::Scale(Object, 3, 1).Ease(Easing::Linear).InRealTime();
    // At scale 0.5 this is 0.25 s of game time, a quarter of the move. The scaling in real time
    // gets the full 0.5 s, half the way from 1 to 3.
    Step(0.5);
    EXPECT_EQ(Place(), (Vec2{25, 0}));
    EXPECT_EQ(Object->Transform.Scale(), (Vec2{2, 2}));
}

TEST_F(TweenTest, AnErrorEndsOnlyItsOwnTween) {
    // Throws in the same update that must still carry the Move below to its end.
    const Tween broken = Tween::To(Object, 0, 1, 1, [](float) { throw Exception("broken"); });
    Tween::Move(Object, {10, 0}, 0.1f);
    Step();
    EXPECT_FALSE(broken.IsPlaying());
    EXPECT_EQ(Place(), (Vec2{10, 0}));
}

TEST_F(TweenTest, WhatIsStartedAtAnEndShowsInTheSameFrame) {
    // Refers to itself, so the end of each tween without length starts another one.
    std::function<void()> again = [&] { Tween::To(Object, 5, 6, 0, [&](float) { Said.push_back("again"); }).OnComplete(again); };
    Tween::Move(Object, {}, 0.1f).OnComplete([&] { Tween::To(Light, 0, 1, 1, [&](float alpha) { Light->SetAlpha(alpha); }); });
    again();
    // One that starts itself anew without taking time does not hold up the frame.
    Step();
    // Alpha was 1, so the 0 shows that the tween begun at Move's end has already applied its first
    // value.
    EXPECT_EQ(Light->Alpha(), 0);
    EXPECT_EQ(Said, (Calls{"again", "again"}));
}

TEST_F(TweenTest, ASequenceRunsItsPartsInOrderAndBesideEachOther) {
    const auto grow = [&](float to, float seconds) { return Tween::Scale(Object, to, seconds).Ease(Easing::Linear); };
    // On the time line, scale grows from 0 to 0.2 s, the joined move runs from 0 to 0.4 s and the
    // inserted fade from 0.1 to 0.2 s. The wait lasts from 0.4 to 0.6 s, and the shrinking from
    // there to 0.8 s, where "ends" comes just before "completed".
    Sequence(Object)
        .Call(Say("begins"))
        .Append(grow(3, 0.2f))
        .Join(Tween::Move(Object, {0, 40}, 0.4f).Ease(Easing::Linear).OnComplete(Say("moved")))
        .Insert(0.1f, Tween::To(Light, &Lamp::Alpha, &Lamp::SetAlpha, 0, 0.1f))
        .Wait(0.2f)
        .Append(grow(0, 0.2f))
        .Call(Say("ends"))
        .OnComplete(Say("completed"));
    // Even a frame without length runs what stands at time 0.
    Step(0);
    EXPECT_EQ(Said, Calls{"begins"});
    Step();
    EXPECT_EQ(Object->Transform.Scale().X, 2);
    EXPECT_EQ(Light->Alpha(), 1);
    Step();
    EXPECT_EQ(Light->Alpha(), 0);
    EXPECT_EQ(Place(), (Vec2{0, 20}));
    // The wait begins after all that came before it, the longer companion too.
    Step(0.1, 4);
    EXPECT_EQ(Object->Transform.Scale().X, 3);
    Step();
    EXPECT_EQ(Object->Transform.Scale().X, 1.5f);
    EXPECT_EQ(Said, (Calls{"begins", "moved"}));
    Step();
    EXPECT_EQ(Said, (Calls{"begins", "moved", "ends", "completed"}));
}

TEST_F(TweenTest, ASequenceRepeatsFromItsStartEvenAfterALongFrame) {
    const Tween pulse = Sequence(Object)
                            .Append(Tween::Scale(Object, 2, 0.1f).Ease(Easing::Linear))
                            .Append(Tween::Scale(Object, 4, 0.1f).Ease(Easing::Linear))
                            .Call(Say("pulse"))
                            .Loop();
    // This is three rounds of 0.2 s and 0.05 s over: three calls, and the first part half done.
    // The 1.5 shows that a round starts again from 1 and not from the 4 where the last one ended.
    Step(0.65);
    EXPECT_FLOAT_EQ(Object->Transform.Scale().X, 1.5f);
    EXPECT_EQ(Said.size(), 3u);
    pulse.Kill();
    Step();
    EXPECT_FLOAT_EQ(Object->Transform.Scale().X, 1.5f);
}

TEST_F(TweenTest, CompletingASequenceLeavesOutTheCallsThatWereStillToCome) {
    const Tween show = Sequence(Object).Append(Tween::Scale(Object, 3, 0.5f)).Wait(2).Call(Say("hide")).OnComplete(Say("completed"));
    Step();
    show.Complete();
    // Goes past 2.5 s, where "hide" would have had its turn.
    Step(3);
    EXPECT_EQ(Object->Transform.Scale().X, 3);
    EXPECT_EQ(Said, Calls{"completed"});
}

TEST_F(TweenTest, WithoutAnOwnerThereIsAnError) {
    GameObject* const none = nullptr;
    EXPECT_THROW(Tween::Scale(none, 2, 1), ArgumentException);
    EXPECT_THROW(Tween::To(none, 0, 1, 1, [](float) {}), ArgumentException);
    // The braces matter: with round brackets this statement would be read as declaring a variable
    // called none.
    EXPECT_THROW(Sequence{none}, ArgumentException);
    EXPECT_THROW(Tween::KillAll(none), ArgumentException);
}

TEST_F(TweenTest, ARoutineWaitsForTheEnd) {
    WaitFor(Tween::Scale(Object, 3, 0.2f), &Said).Start(Light);
    const Tween killed = Tween::Scale(Object, 3, 2);
    WaitFor(killed, &Said).Start(Light);
    // An empty tween holds nobody up, so this routine is through at once.
    WaitFor({}, &Said).Start(Light);
    EXPECT_EQ(Said.size(), 1u);
    Step(0.1, 2);
    EXPECT_EQ(Said.size(), 2u);
    // Wakes the waiting routine within the call itself, without a frame.
    killed.Kill();
    EXPECT_EQ(Said.size(), 3u);
}
