/*
 * Takes two UTC readings and subtracts them. Start and Stop return the timer for chaining; Total
 * means something only after both.
 */
#pragma once

#include "engine/time/Clock.h"

namespace QUELVOAPI::Models::Storage {

// A stopwatch.
struct ExecutionTimer {
    Engine::DateTime StartTime;
    Engine::DateTime EndTime;
    Engine::TimeSpan Total() const { return EndTime - StartTime; }

    ExecutionTimer& Start() {
        StartTime = Engine::Clock::UtcNow();
        return *this;
    }
    ExecutionTimer& Stop() {
        EndTime = Engine::Clock::UtcNow();
        return *this;
    }
};

}
