#pragma once

#include "backend/core/Request.h"

namespace QUELVOAPI::Modules {

// What time the backend has.
class TimeStampModule {
public:
    struct TimeStampResponse {
        // Milliseconds since 1970, in UTC.
        std::int64_t ticks = 0;
        Engine::DateTime DateTime() const { return DateTime::UnixEpoch + TimeSpan(ticks * TimeSpan::TicksPerMillisecond); }

        static void Members(auto& type) { type.Field("ticks", &TimeStampResponse::ticks); }
    };

    Core::Request<TimeStampResponse> Get();

    // The time by the backend's clock, as far as it has told it; else by this device's.
    static DateTime UtcNow();

private:
    // How far its clock is ahead of this device's.
    static inline TimeSpan _skew;
};

}
