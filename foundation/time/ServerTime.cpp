#include "foundation/time/ServerTime.h"

#include "backend/QUELVO_API.h"
#include "backend/modules/TimeStampModule.h"
#include "engine/time/Task.h"
#include "foundation/telemetry/ThreadedLogger.h"

namespace Wirecat {

namespace {

using TimeStampResponse = QUELVOAPI::Modules::TimeStampModule::TimeStampResponse;

// How long until the log says that the time is not known yet, and until a question to the backend is given up.
constexpr float PatienceSeconds = 6;
constexpr double TimeoutSeconds = 30;
// How long it waits between attempts, while they fail.
constexpr double FirstPause = 1, LongestPause = 30;

}

DateTime ServerTime::Now() {
    if (!IsGotExecuted() || IsGotCrashed() || !Instance->_isInitialized) return Clock::UtcNow();
    return Instance->_now + TimeSpan::FromSeconds(Clock::RealNow() - Instance->_answeredAt);
}

void ServerTime::OnServerTimeInitialized(const Listener* owner, std::function<void(DateTime)> listener) {
    if (Instance && Instance->_isInitialized) return listener(Now());
    ServerTimeListeners.Add(owner, [listener = std::move(listener)](DateTime now) {
        // The others want to know the time as well.
        ThreadedLogger::ActionViaTryCatch([&] { listener(now); });
    });
}

void ServerTime::Execute() { StartRoutine(Synchronize()); }

Routine ServerTime::Synchronize() {
    for (double pause = FirstPause; !_isInitialized; pause = std::min(2 * pause, LongestPause)) {
        const TimeService::TimerPtr patience = Delay(PatienceSeconds, [this] { ServiceLog("Server time is not initialized!!!"); });
        const TaskSource<> attempt;
        UpdateTime([attempt] { attempt.SetResult(); });
        co_await attempt.Task();
        patience->Kill();
        if (!_isInitialized) co_await RealSeconds(pause);
    }
}

void ServerTime::UpdateTime(std::function<void()> onUpdate) {
    const Ref<ServerTime> self = this;
    QUELVOAPI::QUELVO_API::TimeStamp()
        .Get()
        .SetTimeout(TimeoutSeconds)
        .OnResponse([self](const TimeStampResponse& answer) {
            // An answer without a time comes from somebody else.
            if (self && answer.ticks > 0) self->Take(answer.DateTime());
        })
        .OnFinish([self, onUpdate = std::move(onUpdate)] {
            if (!self) return;
            onUpdate();
            OnServerTimeUpdate();
        })
        .Execute();
}

void ServerTime::Take(DateTime answer) {
    _now = answer;
    _answeredAt = Clock::RealNow();
    if (std::exchange(_isInitialized, true)) return;
    ServiceLog("Server time is Initialized!");
    ServerTimeListeners(Now());
    ServerTimeListeners.Clear();
}

void ServerTime::OnApplicationFocus(bool inFocus) {
    if (inFocus) UpdateTime([this] { ServiceLog("Server time is updated while application was not in focus!"); });
}

}
