#pragma once

#include "engine/objects/Component.h"
#include "engine/time/Task.h"
#include "foundation/Names.h"

namespace Wirecat {

// Makes timers: one-shot delays, repeating intervals, waits for a condition or for some frames. Each runs on an owner and
// ends with it, without a word. Times are seconds of play.
class TimeService {
public:
    class Timer;
    using TimerPtr = std::shared_ptr<Timer>;

    // Null, and nothing is started, without an owner.
    static TimerPtr Delay(float time, std::function<void()> onTimerComplete, Component* owner);
    // Endless. With `onStart` it is also called at once, so that the index 1 comes twice. The time must be positive.
    static TimerPtr Interval(float time, std::function<void()> onInterval, Component* owner, bool onStart = false);
    static TimerPtr Interval(float time, std::function<void(int)> onInterval, Component* owner, bool onStart = false);
    // So many calls, each after a wait. Here `onStart` works the other way round: without it, one more call comes at once, and
    // at least one follows.
    static TimerPtr Interval(float time, int iterations, std::function<void(int)> onInterval, Component* owner, bool onStart = false);
    // The condition is tested once a frame.
    static TimerPtr WaitUntil(std::function<bool()> condition, std::function<void()> onUntil, Component* owner);
    // Calls back at once when no frames are to pass.
    static TimerPtr SkipFrames(std::function<void()> afterFrames, Component* owner, int framesCount = 1);
};

// A started timer, by which it can be ended.
class TimeService::Timer : public std::enable_shared_from_this<Timer> {
public:
    void Stop() const { _timer.Stop(); }
    // Ends it for good; whoever waits for it is told that it was cancelled.
    void Kill();
    // Only delays can pause, unless an action is given.
    Timer& Pause();
    Timer& Resume();
    void OnPause(std::function<void()> action) { _onPause = std::move(action); }
    const RoutineHandle& GetTimer() const { return _timer; }
    void SetTimer(RoutineHandle timer);

    // Ends when TimerAsync or SkipFramesAsync does; fails as cancelled when the timer is killed.
    Task<bool> WaitAsync() const { return _completion.Task(); }
    // A delay in real time that needs no owner.
    void TimerAsync(float time, std::function<void()> onTimerComplete = {});
    void SkipFramesAsync(int countFrames);

private:
    friend class TimeService;

    bool _isCancelled = false;
    TaskSource<bool> _completion;
    RoutineHandle _timer;
    bool _hasTimer = false;
    std::function<void()> _onPause;
    std::function<void()> _onPauseResume;
};

}
