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

    Core::Request<TimeStampResponse> Get() { return Core::Request<TimeStampResponse>({.Path = "/api/timestamp", .NeedAuth = false}); }
};

}
