#pragma once

#include "engine/objects/Life.h"

namespace Engine {

// The frame of a running coroutine and what it waits for. Routine and Task are the ways to write one; Jobs resumes them.
class Job : public std::enable_shared_from_this<Job> {
public:
    enum class Wait { None, Frame, EndOfFrame, Seconds, RealSeconds, Condition };

    explicit Job(std::coroutine_handle<> frame) : _frame(frame) {}
    ~Job();

    // Suspends the coroutine until the wait is over (None: until somebody calls Resume).
    void Park(Wait wait, double until = 0, const std::function<bool()>* condition = nullptr);
    // Goes on with a parked coroutine; nothing happens to one that runs or has ended.
    void Resume();
    // Ends it without a word and releases what it holds: at once, or at its next wait when it is the one that runs.
    void Stop();
    void Finish();
    bool IsDone() const { return _state == State::Done; }

    // What it runs for. Without an owner it runs until it ends by itself.
    Life Owner;
    bool HasOwner = false;
    // The routine that waits for this one's end.
    std::weak_ptr<Job> Parent;
    std::weak_ptr<Job> Child;

private:
    friend class Jobs;
    enum class State { Running, Parked, Done };

    bool IsDue() const;
    void Release();

    std::coroutine_handle<> _frame;
    State _state = State::Running;
    bool _stopped = false;
    Wait _wait = Wait::None;
    double _until = 0;
    std::uint64_t _since = 0;
    const std::function<bool()>* _condition = nullptr;
};

// Resumes the coroutines whose waits are over, once a frame and in the order in which they were started.
class Jobs {
public:
    static void Add(std::shared_ptr<Job> job);
    static void Run();
    static void RunEndOfFrame();
    // Ends all that an owner has started.
    static void StopAll(Life owner);
    // Ends everything: before the process ends, and between tests.
    static void Clear();
    static std::size_t Count();

private:
    static void Run(bool endOfFrame);
};

}
