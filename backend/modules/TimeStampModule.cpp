/*
 * Asks the backend for its time and keeps how far that is from the device's clock, which UtcNow
 * adds to each reading.
 */
#include "backend/modules/TimeStampModule.h"

#include "engine/time/Clock.h"

namespace QUELVOAPI::Modules {

Core::Request<TimeStampModule::TimeStampResponse> TimeStampModule::Get() {
    const Core::Request<TimeStampResponse> request({.Path = "/api/timestamp", .NeedAuth = false});
    return request.OnResponse([](const TimeStampResponse& answer) {
        // An answer whose ticks are 0 leaves the earlier difference as it was.
        if (answer.ticks > 0) _skew = answer.DateTime() - Clock::UtcNow();
    });
}

DateTime TimeStampModule::UtcNow() { return Clock::UtcNow() + _skew; }

}
