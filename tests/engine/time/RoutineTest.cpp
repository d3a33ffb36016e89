/*
 * Checks coroutines that run frame by frame for an owner, and tasks that carry results between
 * them. The small routines at the top write to a list what they reach and when their locals are
 * released; the tests start them, play frames with Step and compare the list, in which the order
 * counts.
 */
#include "engine/time/Routine.h"
#include "engine/time/Task.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

using Calls = std::vector<std::string>;

// Says when it is let go of.
struct Held {
    Calls* Said;
    std::string Name;
    Held(Calls* said, std::string name) : Said(said), Name(std::move(name)) {}
    Held(const Held&) = delete;
    ~Held() { Said->push_back(Name + " released"); }
};

struct RoutineTest : testing::Test {
    Calls Said;
    struct Somebody : Listener {
    } Owner;
    RoutineTest() { Clock::Reset(0); }
    // Runs while Said and Owner still exist, so routines let go of here can still write to Said.
    ~RoutineTest() override { Jobs::Clear(); }

    // Plays whole frames: the clock goes first, so waits see the new time when the jobs run.
    static void Step(double seconds = 0.1, int frames = 1) {
        for (int i = 0; i < frames; i++) {
            Clock::Advance(seconds);
            RunPostedCalls();
            Jobs::Run();
            Jobs::RunEndOfFrame();
        }
    }
};

Routine Count(Calls* said, double seconds) {
    const Held held(said, "count");
    for (int i = 0;; i++) {
        said->push_back(std::to_string(i));
        co_await Seconds(seconds);
    }
}

Routine Nested(Calls* said) {
    said->push_back("in");
    co_await NextFrame();
    said->push_back("out");
}

Routine Outer(Calls* said) {
    const Held held(said, "outer");
    co_await Nested(said);
    co_await Nested(said);
    throw Exception("ends it, and only it");
}

Routine Ask(int* times) {
    co_await Until([times] { return ++*times == 2; });
}

Task<int> Add(Task<int> a, Task<int> b) { co_return co_await a + co_await b; }

Routine WaitFor(Calls* said, Task<int> task) {
    try {
        said->push_back(std::to_string(co_await task));
    } catch (const Exception& error) { said->push_back(error.Message()); }
}

}

TEST_F(RoutineTest, RunsAtOnceUpToItsFirstWaitAndEndsWithItsOwner) {
    {
        const Somebody owner;
        Count(&Said, 1).Start(&owner);
        EXPECT_EQ(Said, Calls{"0"});
        // Two frames of 0.6 make 1.2 seconds, so the wait of 1 second ends in the second frame,
        // and the next is still running.
        Step(0.6, 2);
        EXPECT_EQ(Said, (Calls{"0", "1"}));
    }
    Step();
    EXPECT_EQ(Said, (Calls{"0", "1", "count released"}));
    EXPECT_EQ(Jobs::Count(), 0u);
}

TEST_F(RoutineTest, ANestedOneBelongsToTheOneThatWaits) {
    Outer(&Said).Start(&Owner);
    Step();
    // The second Nested starts in the same frame in which the first ends.
    EXPECT_EQ(Said, (Calls{"in", "out", "in"}));
    Step();
    EXPECT_EQ(Said, (Calls{"in", "out", "in", "out", "outer released"}));
    Said.clear();
    const RoutineHandle stopped = Outer(&Said).Start(&Owner);
    stopped.Stop();
    EXPECT_FALSE(stopped.IsRunning());
    Step(0.1, 3);
    // Stopping the outer one also ends the Nested it waits for, so no "out" follows.
    EXPECT_EQ(Said, (Calls{"in", "outer released"}));
}

TEST_F(RoutineTest, AConditionIsTestedOnceAFrameFromTheNextOneOn) {
    int times = 0;
    const RoutineHandle asking = Ask(&times).Start(&Owner);
    // Without a new frame the condition is not tested, so times stays 0.
    Jobs::Run();
    EXPECT_EQ(times, 0);
    Step();
    EXPECT_TRUE(asking.IsRunning());
    Step();
    EXPECT_FALSE(asking.IsRunning());
    EXPECT_EQ(times, 2);
}

TEST_F(RoutineTest, OneThatIsNeverStartedReleasesWhatItWasGiven) {
    const auto value = std::make_shared<int>(1);
    {
        // The copy of value lives in the coroutine's frame and has to go with it, though its body
        // has not run.
        const Routine unused = [](std::shared_ptr<int>) -> Routine { co_return; }(value);
    }
    EXPECT_EQ(value.use_count(), 1);
}

TEST_F(RoutineTest, TasksHandOverResultsAndErrors) {
    const TaskSource<int> one, two;
    const Task<int> sum = Add(one.Task(), two.Task());
    WaitFor(&Said, sum).Start(&Owner);
    one.SetResult(1);
    EXPECT_FALSE(sum.IsDone());
    two.SetResult(2);
    // The second result is ignored: 1 + 2 gives 3. No frame passes in this test, so waiting
    // routines go on within SetResult, SetError and Cancel.
    two.SetResult(5);
    EXPECT_EQ(sum.Result(), 3);

    const TaskSource<int> broken;
    WaitFor(&Said, Add(one.Task(), broken.Task())).Start(&Owner);
    broken.SetError(std::make_exception_ptr(Exception("broken")));
    const TaskSource<int> cancelled;
    WaitFor(&Said, cancelled.Task()).Start(&Owner);
    cancelled.Cancel();
    EXPECT_EQ(Said, (Calls{"3", "broken", "The task was cancelled"}));
}

TEST_F(RoutineTest, BackgroundWorkAnswersOnTheMainThreadAndHoldsTheClock) {
    const auto here = std::this_thread::get_id();
    const Task<bool> elsewhere = Background([here](std::stop_token) { return std::this_thread::get_id() != here; });
    EXPECT_TRUE(Clock::IsHeld());
    while (Clock::IsHeld()) Step(0);
    EXPECT_TRUE(elsewhere.Result());
    StopPool();
}
