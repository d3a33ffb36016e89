#pragma once

#include "engine/time/Waits.h"

namespace Engine {

// A running routine, by which it can be stopped. It may outlive the routine.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(std::weak_ptr<Job> job) : _job(std::move(job)) {}

    void Stop() const {
        if (const auto job = _job.lock()) job->Stop();
    }
    bool IsRunning() const {
        const auto job = _job.lock();
        return job && !job->IsDone();
    }

private:
    std::weak_ptr<Job> _job;
};

// Timed work that belongs to an owner: a coroutine that waits with co_await and ends without a word when its owner is
// disabled or destroyed, releasing what it holds. It runs at once up to its first wait. An error ends it and is logged.
//
//     Routine Blink(Ref<Image> lamp) {
//         for (;;) {
//             co_await Seconds(1);
//             lamp->SetEnabled(!lamp->IsEnabled());
//         }
//     }
//     StartRoutine(Blink(_lamp));
//
// A coroutine takes its parameters by value and is never a lambda with captures: both would be gone after the first wait.
class [[nodiscard]] Routine {
public:
    struct promise_type {
        Engine::Job* Job = nullptr;

        struct End {
            bool await_ready() const noexcept { return false; }
            void await_suspend(std::coroutine_handle<promise_type> frame) const noexcept { frame.promise().Job->Finish(); }
            void await_resume() const noexcept {}
        };

        Routine get_return_object() {
            auto job = std::make_shared<Engine::Job>(std::coroutine_handle<promise_type>::from_promise(*this));
            Job = job.get();
            return Routine(std::move(job));
        }
        std::suspend_always initial_suspend() const noexcept { return {}; }
        End final_suspend() const noexcept { return {}; }
        void return_void() const {}
        void unhandled_exception() const;
    };

    Routine(Routine&&) = default;
    Routine& operator=(Routine&&) = default;

    // Starts it for an owner.
    RoutineHandle Start(const Listener* owner) &&;

    // A routine that waits for another runs it as its own: both end together.
    bool await_ready() const { return false; }
    template <class Promise> bool await_suspend(std::coroutine_handle<Promise> frame) {
        return StartFor(frame.promise().Job->shared_from_this());
    }
    void await_resume() const {}

private:
    explicit Routine(std::shared_ptr<Job> job) : _job(std::move(job)) { _job->Park(Job::Wait::None); }
    bool StartFor(const std::shared_ptr<Job>& parent);

    std::shared_ptr<Job> _job;
};

}
