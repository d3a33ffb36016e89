/*
 * Turns waits into routines that run on an owner and hands back a timer for each, by which the
 * caller can end it. The local coroutines do the waiting and call back; the factory methods check
 * their arguments, pick a coroutine and pass it to Start, which ties the routine's handle to a new
 * timer. A timer can also wait without an owner: then EndAfter polls once a frame and the outcome
 * goes to the timer's completion.
 */
#include "foundation/time/TimeService.h"

namespace Wirecat {

namespace {

using Action = std::function<void()>;
using IndexedAction = std::function<void(int)>;

Routine WaitThen(float time, Action action) {
    co_await Seconds(time);
    action();
}

Routine Repeat(float time, IndexedAction action, bool onStart) {
    if (onStart) action(1);
    for (int index = 1;; index++) {
        co_await Seconds(time);
        action(index);
    }
}

// With `onStart`, 3 iterations give the calls 1, 2, 3. Without it they give 1 at once and then 1,
// 2, 3, and even 0 iterations give 1 at once and 1 after a wait.
Routine RepeatSome(float time, int iterations, IndexedAction action, bool onStart) {
    if (!onStart) {
        action(1);
        iterations = std::max(1, iterations);
    }
    for (int index = 1; index <= iterations; index++) {
        co_await Seconds(time);
        action(index);
    }
}

Routine WaitForCondition(std::function<bool()> condition, Action action) {
    co_await Until(std::move(condition));
    action();
}

Routine WaitForFrames(int frames, Action action) {
    for (int i = 0; i < frames; i++) co_await NextFrame();
    action();
}

// Both the time and the frames must have passed, so a caller passes zero for the one it does not
// need. Cancelling is tested again after the loop, because the loop ends on it too and `end` must
// not run then.
Task<> EndAfter(float seconds, int frames, std::function<bool()> isCancelled, Action end) {
    const double until = Clock::RealNow() + seconds;
    // A negative count would become a huge unsigned number, so it is raised to zero first.
    const std::uint64_t frame = Clock::Frame() + static_cast<std::uint64_t>(std::max(0, frames));
    while (!isCancelled() && (Clock::RealNow() < until || Clock::Frame() < frame)) co_await NextFrame();
    if (!isCancelled()) end();
}

void CheckInterval(float time) {
    // The negation also turns away NaN, which `time <= 0` would let through.
    if (!(time > 0)) throw ArgumentException("An interval must take time");
}

TimeService::TimerPtr Start(Component* owner, Routine routine) {
    auto timer = std::make_shared<TimeService::Timer>();
    timer->SetTimer(owner->StartRoutine(std::move(routine)));
    return timer;
}

}

TimeService::TimerPtr TimeService::Delay(float time, Action onTimerComplete, Component* owner) {
    if (!Ref<Component>(owner)) return nullptr;
    TimerPtr timer = Start(owner, WaitThen(time, onTimerComplete));
    const double start = Clock::RealNow();
    // The timer stores this closure itself, so a shared pointer here would keep the timer alive in
    // a circle. A delay of 5 seconds that is paused after 2 leaves 3 for Resume to start anew.
    timer->_onPause = [self = std::weak_ptr(timer), owner = Ref<Component>(owner), start, time, onTimerComplete] {
        const TimerPtr paused = self.lock();
        paused->Stop();
        const float left = time - static_cast<float>(Clock::RealNow() - start);
        paused->_onPauseResume = [owner, left, onTimerComplete] { Delay(left, onTimerComplete, owner.Get()); };
    };
    return timer;
}

TimeService::TimerPtr TimeService::Interval(float time, Action onInterval, Component* owner, bool onStart) {
    return Interval(time, IndexedAction([onInterval = std::move(onInterval)](int) { onInterval(); }), owner, onStart);
}

TimeService::TimerPtr TimeService::Interval(float time, IndexedAction onInterval, Component* owner, bool onStart) {
    CheckInterval(time);
    return Start(owner, Repeat(time, std::move(onInterval), onStart));
}

TimeService::TimerPtr TimeService::Interval(float time, int iterations, IndexedAction onInterval, Component* owner, bool onStart) {
    CheckInterval(time);
    return Start(owner, RepeatSome(time, iterations, std::move(onInterval), onStart));
}

TimeService::TimerPtr TimeService::WaitUntil(std::function<bool()> condition, Action onUntil, Component* owner) {
    return Start(owner, WaitForCondition(std::move(condition), std::move(onUntil)));
}

TimeService::TimerPtr TimeService::SkipFrames(Action afterFrames, Component* owner, int framesCount) {
    if (!Ref<Component>(owner)) return std::make_shared<Timer>();
    return Start(owner, WaitForFrames(framesCount, std::move(afterFrames)));
}

void TimeService::Timer::SetTimer(RoutineHandle timer) {
    _timer = std::move(timer);
    _hasTimer = true;
}

void TimeService::Timer::Kill() {
    if (!_hasTimer) return;
    Stop();
    // From here on Pause and Resume do nothing, and what the closures captured is let go.
    _onPause = {};
    _onPauseResume = {};
    _isCancelled = true;
    _completion.Cancel();
}

TimeService::Timer& TimeService::Timer::Pause() {
    // A copy is run, since the action may replace or clear the stored one meanwhile.
    if (const Action action = _onPause) action();
    return *this;
}

TimeService::Timer& TimeService::Timer::Resume() {
    if (const Action action = _onPauseResume) action();
    return *this;
}

void TimeService::Timer::TimerAsync(float time, Action onTimerComplete) {
    // The closures share ownership, so the timer outlives a caller that drops it. It must already
    // belong to a shared_ptr, or shared_from_this throws.
    const auto self = shared_from_this();
    EndAfter(
        time, 0, [self] { return self->_isCancelled; },
        [self, onTimerComplete] {
            if (onTimerComplete) onTimerComplete();
            self->_completion.SetResult(true);
        })
        .Forget();
}

void TimeService::Timer::SkipFramesAsync(int countFrames) {
    const auto self = shared_from_this();
    EndAfter(
        0, countFrames, [self] { return self->_isCancelled; }, [self] { self->_completion.SetResult(true); })
        .Forget();
}

}
