/*
 * Timers are started for an owner, and time is played in small steps while Note records the index
 * each call receives. The clock and the world have to move together, as the timers are watched
 * from update to update.
 */
#include "foundation/time/TimeService.h"

#include "engine/objects/World.h"
#include "engine/time/Clock.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct Timers : testing::Test {
    GameObject* Object = nullptr;
    Component* Owner = nullptr;
    std::vector<int> Calls;
    std::function<void(int)> Note = [this](int index) { Calls.push_back(index); };

    Timers() {
        Clock::Reset(0);
        Object = GameObject::Create("Owner");
        Owner = Object->AddComponent<Component>();
    }
    ~Timers() override { World::Clear(); }

    // Steps of a tenth of a second; the rounding keeps 5.8 from losing a step.
    static void Play(double seconds) {
        for (int i = 0; i < std::lround(seconds * 10); i++) Clock::Advance(0.1), World::Update();
    }
};

}

TEST_F(Timers, CountTheirCallsInTheirOwnWays) {
    struct Case {
        std::function<void()> Start;
        std::vector<int> AtOnce, After4Seconds;
    };
    // In the plain form the last flag adds a call at once, after which the count begins again at
    // 1. In the form with a number of calls, the call at once is the rule and the flag leaves it
    // out. Even a number of 0 brings one timed call.
    const std::vector<Case> cases{
        {[&] { TimeService::Interval(1, Note, Owner); }, {}, {1, 2, 3}},
        {[&] { TimeService::Interval(1, Note, Owner, true); }, {1}, {1, 1, 2, 3}},
        {[&] { TimeService::Interval(1, 2, Note, Owner); }, {1}, {1, 1, 2}},
        {[&] { TimeService::Interval(1, 2, Note, Owner, true); }, {}, {1, 2}},
        {[&] { TimeService::Interval(1, 0, Note, Owner); }, {1}, {1, 1}},
        {[&] { TimeService::Delay(0, [&] { Note(7); }, Owner); }, {}, {7}},
        {[&] { TimeService::SkipFrames([&] { Note(7); }, Owner, 0); }, {7}, {7}},
    };
    for (std::size_t i = 0; i < cases.size(); i++) {
        Calls.clear();
        cases[i].Start();
        EXPECT_EQ(Calls, cases[i].AtOnce) << i;
        // Half a second past the third call, so small errors in adding up tenths can't move a call
        // over the edge.
        Play(3.5);
        EXPECT_EQ(Calls, cases[i].After4Seconds) << i;
        // Timers without an end would otherwise go on noting calls in the next case.
        Owner->StopRoutines();
    }
    EXPECT_THROW(TimeService::Interval(0, Note, Owner), ArgumentException);
}

TEST_F(Timers, PauseAndEnd) {
    const auto paused = TimeService::Delay(10, [&] { Note(1); }, Owner);
    // 4 seconds before the pause and 5.8 after it make 9.8 of 10; the 20 in between don't count.
    // Half a second more and it fires.
    Play(4);
    paused->Pause();
    Play(20);
    paused->Resume();
    Play(5.8);
    EXPECT_THAT(Calls, IsEmpty());
    Play(0.5);
    EXPECT_THAT(Calls, ElementsAre(1));

    const auto killed = TimeService::Delay(1, [&] { Note(2); }, Owner);
    const auto end = killed->WaitAsync();
    killed->Kill();
    // Whoever waits for a killed timer gets a failure and doesn't wait for ever.
    EXPECT_TRUE(end.IsFailed());
    const auto orphan = TimeService::Delay(1, [&] { Note(3); }, Owner);
    // The timer ends with its owner, and killing it afterwards does no harm.
    Object->Destroy();
    Play(2);
    orphan->Kill();
    EXPECT_THAT(Calls, ElementsAre(1));
    EXPECT_EQ(TimeService::Delay(1, [] {}, nullptr), nullptr);
}
