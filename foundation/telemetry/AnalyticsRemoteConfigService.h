#pragma once

#include "backend/service/SingletonService.h"
#include "foundation/telemetry/IAnalytics.h"
#include "foundation/telemetry/RemoteConfig.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// The way to the analytics service and to the values that it brings from afar. Until it is ready, events are dropped and the
// values are their defaults; it gets ready whether or not there were new values.
class AnalyticsRemoteConfigService : public QUELVOAPI::Service::SingletonService<AnalyticsRemoteConfigService, CBehaviour> {
public:
    // The local one, unless another is given before the start.
    std::unique_ptr<IAnalytics> Outside;

    void Execute() override;

    static bool Ready() { return Instance && Instance->_isReady; }
    // Calls the handler once it is ready: at once if it is already.
    static void OnRemoteConfigReady(const Listener* owner, std::function<void()> handler);

    // One that can't be read as what is asked for counts as missing. Without a service all are empty, 0 or false.
    static std::string GetRCString(std::string_view key);
    static int GetRCInt(std::string_view key);
    static std::int64_t GetRCLong(std::string_view key);
    static float GetRCFloat(std::string_view key);
    static double GetRCDouble(std::string_view key);
    static bool GetRCBool(std::string_view key);

    static void LogEvent(const std::string& eventName, const EventParameters& parameters);
    static void SetUserProperty(const std::string& propertyName, const std::string& value);

private:
    static inline Event<> WhenReady;

    // Null when there is none that is ready.
    static IAnalytics* Reach();
    template <class T> static T GetValue(std::string_view key);
    Routine Start();

    bool _isReady = false;
};

}
