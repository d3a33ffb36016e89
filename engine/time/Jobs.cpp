/*
 * Keeps the started coroutines in a list and resumes those whose wait is over, in one pass for the
 * end of the frame and one for the other waits. A job alternates between Running and Parked until
 * Finish or Stop makes it Done, which destroys its coroutine frame. Finished jobs stay listed
 * until the end-of-frame pass.
 */
#include "engine/time/Jobs.h"

#include "engine/time/Clock.h"
#include "engine/values/Log.h"

namespace Engine {

namespace {

std::vector<std::shared_ptr<Job>> Live;

}

Job::~Job() { Release(); }

// The condition isn't copied and has to live as long as the wait.
void Job::Park(Wait wait, double until, const std::function<bool()>* condition) {
    _state = State::Parked;
    _wait = wait;
    _until = until;
    _condition = condition;
    _since = Clock::Frame();
    // A Stop that came while the coroutine ran takes effect here.
    if (_stopped) Stop();
}

void Job::Resume() {
    if (_state != State::Parked) return;
    if (HasOwner && !Owner.IsAlive()) {
        Stop();
        return;
    }
    // The coroutine may end and let go of this job while it runs.
    const auto self = shared_from_this();
    _state = State::Running;
    _wait = Wait::None;
    _frame.resume();
}

void Job::Stop() {
    if (_state == State::Done) return;
    if (const auto child = Child.lock()) child->Stop();
    if (_state == State::Running) {
        _stopped = true;
        return;
    }
    const auto self = shared_from_this();
    Release();
}

// The parent is locked and the frame destroyed first, so what this coroutine held is gone when the
// parent goes on.
void Job::Finish() {
    const auto self = shared_from_this();
    _state = State::Done;
    const auto parent = Parent.lock();
    std::exchange(_frame, nullptr).destroy();
    if (parent) parent->Resume();
}

void Job::Release() {
    _state = State::Done;
    if (const auto frame = std::exchange(_frame, nullptr)) frame.destroy();
}

bool Job::IsDue() const {
    switch (_wait) {
    case Wait::None:
        return false;
    case Wait::EndOfFrame:
        return true;
    case Wait::Frame:
        // A wait begun in this frame ends in a later one at the earliest, even one for zero
        // seconds.
        return Clock::Frame() > _since;
    case Wait::Seconds:
        return Clock::Frame() > _since && Clock::Now() >= _until;
    case Wait::RealSeconds:
        return Clock::Frame() > _since && Clock::RealNow() >= _until;
    case Wait::Condition:
        return Clock::Frame() > _since && (*_condition)();
    }
    return false;
}

void Jobs::Add(std::shared_ptr<Job> job) { Live.push_back(std::move(job)); }
void Jobs::Run() { Run(false); }
void Jobs::RunEndOfFrame() { Run(true); }
std::size_t Jobs::Count() { return Live.size(); }

void Jobs::Run(bool endOfFrame) {
    // Those that are started meanwhile have made their first step already.
    for (std::size_t i = 0, count = Live.size(); i < count && i < Live.size(); i++) {
        Job& job = *Live[i];
        if (job._state != Job::State::Parked) continue;
        if (job.HasOwner && !job.Owner.IsAlive()) {
            job.Stop();
            continue;
        }
        if ((job._wait == Job::Wait::EndOfFrame) != endOfFrame) continue;
        try {
            if (job.IsDue()) job.Resume();
        } catch (...) {
            // Only a condition can throw here: what a coroutine throws is kept or logged by itself.
            Log::Exception("A condition that a routine waits for failed", std::current_exception());
            Live[i]->Stop();
        }
    }
    // Left to the last pass, so that the indices of a running loop don't shift.
    if (endOfFrame) std::erase_if(Live, [](const auto& job) { return job->IsDone(); });
}

void Jobs::StopAll(Life owner) {
    for (std::size_t i = 0; i < Live.size(); i++) {
        const auto job = Live[i];
        if (job->HasOwner && job->Owner == owner) job->Stop();
    }
}

void Jobs::Clear() {
    // Destroying a coroutine may start another, so this repeats until none is left.
    while (!Live.empty()) {
        const auto jobs = std::exchange(Live, {});
        for (const auto& job : jobs) job->Stop();
    }
}

}
