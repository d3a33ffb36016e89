/*
 * Runs a countdown on a clock that is moved by hand, and checks its label, its steps and its end.
 * The timer writes into the label on the same object. Frame moves the clock and then updates the
 * world once, and Play does so in frames of a twentieth of a second. Steps and Ends count what the
 * timer tells.
 */
#include "foundation/widgets/TimerUIController.h"

#include "engine/objects/World.h"
#include "engine/time/Clock.h"
#include "engine/values/Exception.h"
#include "foundation/widgets/TimeSpanConverters.h"

#include <gtest/gtest.h>

using namespace Wirecat;

namespace {

struct Countdown : testing::Test {
    Label* Text = nullptr;
    TimerUIController* Timer = nullptr;
    int Steps = 0, Ends = 0;

    Countdown() {
        Clock::Reset(0);
        GameObject* object = GameObject::Create("Timer");
        Text = object->AddComponent<Label>();
        Timer = object->AddComponent<TimerUIController>();
        Timer->OnIntervalElapsed.Add([this] { Steps++; });
    }
    ~Countdown() override { World::Clear(); }

    void Start(double seconds, const TimerEnding& ending = {}) {
        Timer->StartTimer(
            TimeSpanConverters::TotalTime, TimeSpan::FromSeconds(1), TimeSpan::FromSeconds(seconds), [this] { Ends++; }, false, ending);
    }
    static void Frame(double seconds) { Clock::Advance(seconds), World::Update(); }
    static void Play(double seconds) {
        for (int i = 0; i < std::lround(seconds * 20); i++) Frame(0.05);
    }
};

}

TEST_F(Countdown, CountsInStepsAndEndsOnce) {
    Start(10);
    EXPECT_EQ(Text->Text(), "10\u00A0s");
    Play(1);
    EXPECT_EQ(Text->Text(), "9\u00A0s");
    // One step is done. 2.5 seconds add two more and leave half a second, which the next 0.5
    // completes to the fourth.
    Frame(2.5);
    EXPECT_EQ(Steps, 3) << "two steps in a long frame";
    Frame(0.5);
    EXPECT_EQ(Steps, 4) << "and the rest is kept";
    Play(6);
    EXPECT_EQ(Ends, 0);
    Play(1);
    EXPECT_EQ(Ends, 1);
    EXPECT_EQ(Steps, 10);

    // No handler is given here, yet Ends rises: the one from Start is still attached.
    Timer->StartTimer(TimeSpanConverters::TotalTime, TimeSpan::FromSeconds(1), {});
    EXPECT_EQ(Ends, 2) << "without a time left it ends at once";
}

TEST_F(Countdown, CanEndEarlyAndSlowly) {
    // Three steps leave half a second. That is less than a second, so the timer ends there and
    // keeps the 0.5.
    Start(3.5, {.WhenLessThanSecond = true});
    Play(4);
    EXPECT_EQ(Ends, 1);
    EXPECT_EQ(Timer->TimeLeft(), TimeSpan::FromSeconds(0.5));

    Steps = 0;
    // Once 5 seconds are left, time runs at half its pace and a step takes 2 seconds: the second
    // one falls at 3, between the looks at 2.9 and 3.1.
    Start(6, {.StretchThreshold = TimeSpan::FromSeconds(5), .StretchMultiplier = 0.5f});
    Play(1);
    EXPECT_EQ(Steps, 1);
    Play(1.9);
    EXPECT_EQ(Steps, 1);
    Play(0.2);
    EXPECT_EQ(Steps, 2);
}

TEST_F(Countdown, RunsSmoothlyToAnotherTime) {
    Start(60);
    Timer->SetTimeLeft(TimeSpan::FromSeconds(30));
    Play(0.1);
    EXPECT_EQ(Text->Text(), "49\u00A0s") << "three tenths of the curve";
    Play(0.2);
    EXPECT_EQ(Text->Text(), "30\u00A0s");
}

TEST_F(Countdown, MissesNoTimeWhileNobodySeesIt) {
    Start(600);
    Timer->Object()->SetActive(false);
    Play(60);
    Timer->Object()->SetActive(true);
    Play(0.5);
    EXPECT_EQ(Text->Text(), "9\u00A0min");

    // The computer slept: play went on as if nothing had been.
    Clock::Advance(300, 0.05);
    World::Update();
    Play(0.5);
    // 60 + 0.5 + 300 + 0.5 = 361 seconds are gone, and 600 - 361 leaves 239.
    EXPECT_EQ(Text->Text(), "3\u00A0min 59\u00A0s");
    // Time that is made up must not bring a step for each second that was missed.
    EXPECT_LT(Steps, 3);
}

TEST_F(Countdown, MayBeStartedAnewByItsOwnStep) {
    Start(1);
    Timer->OnTimerEnd.Add([this] {
        // Only the first end starts it again. The condition counts on Ends being raised before
        // OnTimerEnd gets here.
        if (Ends == 1) Start(5);
    });
    Play(1.1);
    EXPECT_EQ(Text->Text(), "5\u00A0s");
    EXPECT_THROW(Timer->StartTimer({}, TimeSpan::FromSeconds(1), {}), ArgumentException);
    EXPECT_THROW(Timer->StartTimer(TimeSpanConverters::TotalTime, {}, TimeSpan::FromSeconds(1)), ArgumentException);
    // A refused start also empties the label.
    EXPECT_EQ(Text->Text(), "");
}

TEST(TimeSpanConverters, WriteTheLargestUnits) {
    const TimeSpan day = TimeSpan::FromDays(1), hours = TimeSpan::FromSeconds(2 * 3600 + 3 * 60 + 4);
    EXPECT_EQ(TimeSpanConverters::TotalHours(day + hours), "26:03:04");
    EXPECT_EQ(TimeSpanConverters::FullView(hours), "2:03:04");
    EXPECT_EQ(TimeSpanConverters::FullView(TimeSpan::FromHours(100)), "100:00:00");
    // The two largest units are written, so the 3 minutes and 4 seconds are dropped here. A second
    // unit that is zero is left out, as in the next line.
    EXPECT_EQ(TimeSpanConverters::TotalTime(day + hours), "1\u00A0d 2\u00A0h");
    EXPECT_EQ(TimeSpanConverters::TotalTime(day), "1\u00A0d");
    EXPECT_EQ(TimeSpanConverters::TotalTime(hours), "2\u00A0h 3\u00A0min");
    EXPECT_EQ(TimeSpanConverters::TotalTime({}), "0\u00A0s");
}
