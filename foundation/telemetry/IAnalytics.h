#pragma once

#include "engine/time/Task.h"
#include "foundation/telemetry/EventParameters.h"

namespace Wirecat {

// An outside service that takes events, and gives out values by which the game can be changed from afar. The values are texts;
// whoever reads one knows what it stands for.
class IAnalytics {
public:
    using Values = std::map<std::string, std::string, std::less<>>;
    struct FetchInfo {
        bool IsSuccessful = false;
        DateTime Time;
    };

    virtual ~IAnalytics() = default;

    // Puts in order what it needs on this device. Answers "available", or what is in the way.
    virtual Task<std::string> CheckDependencies() = 0;
    virtual Task<> SetDefaults(Values defaults) = 0;
    // Gets new values, unless the last ones are younger than that. They count once they are activated.
    virtual Task<FetchInfo> Fetch(TimeSpan cacheExpiration) = 0;
    virtual Task<> Activate() = 0;
    // The value from afar, else the default, else nothing.
    virtual std::optional<std::string> GetValue(std::string_view key) const = 0;

    virtual void LogEvent(const std::string& name, const EventParameters& parameters) = 0;
    virtual void SetUserProperty(const std::string& name, const std::string& value) = 0;
};

}
