#pragma once

#include "engine/time/Waits.h"
#include "engine/values/Exception.h"

namespace Engine {

// Thrown to whoever waits for a task that was cancelled.
class TaskCanceled : public Exception {
public:
    TaskCanceled() : Exception("The task was cancelled") {}
};

// What a task and those who wait for it share.
class TaskStateBase {
public:
    ~TaskStateBase();

    bool IsDone() const { return _done; }
    std::exception_ptr Error() const { return _error; }
    // Ends the task, once; later calls change nothing. Those who wait go on at once, in their order.
    void Finish(std::exception_ptr error);
    void Wait(Job& job);
    void ThrowIfFailed();

private:
    bool _done = false;
    bool _seen = false;
    std::exception_ptr _error;
    std::vector<std::weak_ptr<Job>> _waiting;
};

template <class T> struct TaskState : TaskStateBase { std::optional<T> Value; };
template <> struct TaskState<void> : TaskStateBase {};

// Work that ends with a result or an error: a coroutine that runs at once up to its first wait and goes on on the main
// thread, or the end of a TaskSource. Copies speak of the same work. Nobody needs to wait for it; an error that nobody
// has seen is logged.
template <class T = void> class [[nodiscard]] Task {
public:
    struct promise_type;

    explicit Task(std::shared_ptr<TaskState<T>> state) : _state(std::move(state)) {}

    bool IsDone() const { return _state->IsDone(); }
    bool IsFailed() const { return _state->IsDone() && _state->Error(); }
    std::exception_ptr Error() const { return _state->Error(); }
    // The result of a task that is done; throws what it failed with.
    T Result() const {
        if (!IsDone()) throw Exception("The task has no result yet");
        return await_resume();
    }
    // For those who start a task and go on without it.
    void Forget() const {}

    bool await_ready() const { return _state->IsDone(); }
    template <class Promise> void await_suspend(std::coroutine_handle<Promise> frame) const { _state->Wait(*frame.promise().Job); }
    T await_resume() const {
        _state->ThrowIfFailed();
        if constexpr (!std::is_void_v<T>) return *_state->Value;
    }

private:
    std::shared_ptr<TaskState<T>> _state;
};

// Ends a task from outside a coroutine: a callback, an event.
template <class T = void> class TaskSource {
public:
    Engine::Task<T> Task() const { return Engine::Task<T>(_state); }

    template <class U = T>
    requires(!std::is_void_v<T>) void SetResult(U&& value) const {
        if (_state->IsDone()) return;
        _state->Value.emplace(std::forward<U>(value));
        _state->Finish(nullptr);
    }
    void SetResult() const requires std::is_void_v<T> { _state->Finish(nullptr); }
    void SetError(std::exception_ptr error) const { _state->Finish(std::move(error)); }
    void Cancel() const { _state->Finish(std::make_exception_ptr(TaskCanceled())); }

private:
    std::shared_ptr<TaskState<T>> _state = std::make_shared<TaskState<T>>();
};

template <class T> struct TaskPromiseResult {
    std::shared_ptr<TaskState<T>> State = std::make_shared<TaskState<T>>();
    template <class U> void return_value(U&& value) { State->Value.emplace(std::forward<U>(value)); }
};
template <> struct TaskPromiseResult<void> {
    std::shared_ptr<TaskState<void>> State = std::make_shared<TaskState<void>>();
    void return_void() const {}
};

template <class T> struct Task<T>::promise_type : TaskPromiseResult<T> {
    Engine::Job* Job = nullptr;
    std::exception_ptr Error;

    struct End {
        bool await_ready() const noexcept { return false; }
        void await_suspend(std::coroutine_handle<promise_type> frame) const noexcept {
            const auto state = frame.promise().State;
            auto error = std::move(frame.promise().Error);
            frame.promise().Job->Finish();
            state->Finish(std::move(error));
        }
        void await_resume() const noexcept {}
    };

    Task get_return_object() {
        auto job = std::make_shared<Engine::Job>(std::coroutine_handle<promise_type>::from_promise(*this));
        Job = job.get();
        Jobs::Add(std::move(job));
        return Task(this->State);
    }
    std::suspend_never initial_suspend() const noexcept { return {}; }
    End final_suspend() const noexcept { return {}; }
    void unhandled_exception() { Error = std::current_exception(); }
};

// Calls a function on the main thread, at the start of the next frame. Any thread may ask.
void PostToMainThread(std::function<void()> call);
void RunPostedCalls();

// Runs work on a thread of the pool. It gets a token by which it is asked to stop when the process ends, where it is
// waited for. What it captures must be its own: off the main thread nobody touches objects, events or the profile.
template <class Work> auto Background(Work work) -> Task<std::invoke_result_t<Work, std::stop_token>>;

void RunOnPool(std::function<void(std::stop_token)> work);
// Asks all work to stop and waits for it.
void StopPool();

template <class Work> auto Background(Work work) -> Task<std::invoke_result_t<Work, std::stop_token>> {
    using Result = std::invoke_result_t<Work, std::stop_token>;
    auto kept = std::make_shared<TaskSource<Result>>();
    const auto task = kept->Task();
    RunOnPool([kept = std::move(kept), work = std::move(work), hold = Clock::Hold()](std::stop_token stop) mutable {
        std::function<void()> answer;
        try {
            if constexpr (std::is_void_v<Result>) {
                work(stop);
                answer = [kept] { kept->SetResult(); };
            } else {
                answer = [kept, value = std::make_shared<Result>(work(stop))] { kept->SetResult(std::move(*value)); };
            }
        } catch (...) {
            answer = [kept, error = std::current_exception()] { kept->SetError(error); };
        }
        // Handed back, so that the source is only ever let go of on the main thread.
        kept.reset();
        PostToMainThread([answer = std::move(answer), hold] { answer(); });
    });
    return task;
}

}
