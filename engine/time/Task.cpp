/*
 * Carries work to other threads and its outcome back to the main one. Background queues work in
 * the pool, a thread runs it and posts an answer, and RunPostedCalls runs that answer, which
 * finishes the task's state and resumes the jobs waiting for it. The pool and the posted calls
 * each have a lock of their own; a task's state has none, so it must not be touched from two
 * threads at once.
 */
#include "engine/time/Task.h"

#include "engine/time/Pool.h"
#include "engine/values/Log.h"

#include <SDL_thread.h>
#include <deque>

namespace Engine {

namespace {

constexpr unsigned MaxPoolThreads = 4;

// Never destroyed: a thread may still post while the process ends.
struct Posts {
    std::mutex Lock;
    std::vector<std::function<void()>> Calls;
};
Posts& Posted() {
    static auto* posts = new Posts;
    return *posts;
}

class Pool {
public:
    void Run(std::function<void(std::stop_token)> work, bool isFirst) {
        // Found out once: the system reads files for it.
        static const unsigned most = std::min(MaxPoolThreads, std::max(2u, std::thread::hardware_concurrency()));
        const std::scoped_lock lock(_lock);
        _work.insert(isFirst ? _work.begin() : _work.end(), std::move(work));
        // A woken thread counts as idle until it has the lock and takes its work, so both numbers
        // fall together. With two idle threads, two queued pieces start no thread; a third does,
        // if the limit allows it.
        if (std::ssize(_work) > _idle && _threads.size() < most) {
            _threads.emplace_back([this](std::stop_token stop) { Serve(stop); });
        }
        _wake.notify_one();
    }

    // Drops queued work that nobody has begun. The threads are joined outside the lock, since each
    // needs it to leave Serve, and all are asked to stop before the first is waited for.
    void Stop() {
        std::vector<std::jthread> threads;
        {
            const std::scoped_lock lock(_lock);
            _work.clear();
            threads = std::move(_threads);
            _threads.clear();
        }
        for (std::jthread& thread : threads) thread.request_stop();
        // The threads' destructors wait for them here.
    }

private:
    void Serve(const std::stop_token& stop) {
        std::unique_lock lock(_lock);
        while (!stop.stop_requested()) {
            _idle++;
            _wake.wait(lock, stop, [this] { return !_work.empty(); });
            _idle--;
            // A request to stop ends the wait too, with nothing to take.
            if (_work.empty()) continue;
            const auto work = std::move(_work.front());
            _work.pop_front();
            lock.unlock();
            work(stop);
            lock.lock();
        }
        // Whoever has read pictures here leaves errors behind, which SDL keeps for each thread.
        SDL_TLSCleanup();
    }

    std::mutex _lock;
    std::condition_variable_any _wake;
    std::deque<std::function<void(std::stop_token)>> _work;
    std::vector<std::jthread> _threads;
    int _idle = 0;
};

Pool& SharedPool() {
    static Pool pool;
    return pool;
}

}

// Rethrowing is how the kind of error is found out: a cancelled task passes silently, others are
// logged.
TaskStateBase::~TaskStateBase() {
    if (!_error || _seen) return;
    try {
        std::rethrow_exception(_error);
    } catch (const TaskCanceled&) {
    } catch (...) { Log::Exception("A task failed that nobody waited for", _error); }
}

void TaskStateBase::Finish(std::exception_ptr error) {
    if (_done) return;
    _done = true;
    _error = std::move(error);
    // The list is emptied before anyone resumes, so a job may use this state again. Jobs that are
    // gone meanwhile are skipped.
    for (const auto& waiting : std::exchange(_waiting, {})) {
        if (const auto job = waiting.lock()) job->Resume();
    }
}

// For a state that isn't done yet, as Task::await_ready makes sure: Finish goes through the list
// only once.
void TaskStateBase::Wait(Job& job) {
    _waiting.push_back(job.weak_from_this());
    job.Park(Job::Wait::None);
}

void TaskStateBase::ThrowIfFailed() {
    _seen = true;
    if (_error) std::rethrow_exception(_error);
}

void PostToMainThread(std::function<void()> call) {
    Posts& posts = Posted();
    const std::scoped_lock lock(posts.Lock);
    posts.Calls.push_back(std::move(call));
}

void RunPostedCalls() {
    // The calls run without the lock, so they may post others, which then wait for the next round.
    std::vector<std::function<void()>> calls;
    {
        Posts& posts = Posted();
        const std::scoped_lock lock(posts.Lock);
        calls.swap(posts.Calls);
    }
    for (const auto& call : calls) {
        try {
            call();
        } catch (...) { Log::Exception("A call to the main thread failed", std::current_exception()); }
    }
}

void RunOnPool(std::function<void(std::stop_token)> work) { SharedPool().Run(std::move(work), false); }
void RunOnPoolFirst(std::function<void(std::stop_token)> work) { SharedPool().Run(std::move(work), true); }
void StopPool() { SharedPool().Stop(); }

}
