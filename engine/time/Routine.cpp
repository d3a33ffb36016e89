/*
 * Starts routines, either for an owner or as the child of another routine that waits for them.
 */
#include "engine/time/Routine.h"

#include "engine/values/Log.h"

namespace Engine {

void Routine::promise_type::unhandled_exception() const { Log::Exception("A routine failed", std::current_exception()); }

RoutineHandle Routine::Start(const Listener* owner) && {
    const auto job = std::move(_job);
    job->Owner = owner->GetLife();
    job->HasOwner = true;
    Jobs::Add(job);
    job->Resume();
    return RoutineHandle(job);
}

bool Routine::StartFor(const std::shared_ptr<Job>& parent) {
    const auto job = std::move(_job);
    job->Owner = parent->Owner;
    job->HasOwner = parent->HasOwner;
    Jobs::Add(job);
    job->Resume();
    // False lets the parent go on without suspending. Parent is set after this, so a child that
    // ends at once doesn't resume it.
    if (job->IsDone()) return false;
    job->Parent = parent;
    parent->Child = job;
    parent->Park(Job::Wait::None);
    return true;
}

}
