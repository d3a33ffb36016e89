#pragma once

#include "engine/time/Clock.h"
#include "engine/time/Jobs.h"

namespace Engine {

// What a Routine or a Task can wait for: `co_await Seconds(1)`. Each ends in a later frame, never in the same.

template <Job::Wait Kind> struct TimedWait {
    double Until = 0;

    bool await_ready() const { return false; }
    template <class Promise> void await_suspend(std::coroutine_handle<Promise> frame) const { frame.promise().Job->Park(Kind, Until); }
    void await_resume() const {}
};

// Seconds of play.
inline auto Seconds(double seconds) { return TimedWait<Job::Wait::Seconds>{Clock::Now() + seconds}; }
// Seconds on the wall, whatever the game's scale of time.
inline auto RealSeconds(double seconds) { return TimedWait<Job::Wait::RealSeconds>{Clock::RealNow() + seconds}; }
inline auto NextFrame() { return TimedWait<Job::Wait::Frame>{}; }
// Waits until everything has moved, before the frame is drawn.
inline auto EndOfFrame() { return TimedWait<Job::Wait::EndOfFrame>{}; }

// Waits until the condition holds; it is tested once a frame, from the next one on.
struct Until {
    std::function<bool()> Condition;

    explicit Until(std::function<bool()> condition) : Condition(std::move(condition)) {}
    bool await_ready() const { return false; }
    template <class Promise> void await_suspend(std::coroutine_handle<Promise> frame) const {
        frame.promise().Job->Park(Job::Wait::Condition, 0, &Condition);
    }
    void await_resume() const {}
};

}
