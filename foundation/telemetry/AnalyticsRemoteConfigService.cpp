/*
 * Brings up the analytics service, fetches remote values over the built-in defaults, and hands out
 * typed values and a path for events. Start does this step by step as a routine, and its last
 * steps set the ready flag and call those who wait. The static calls go through Instance and that
 * flag, so they may come before either exists.
 */
#include "foundation/telemetry/AnalyticsRemoteConfigService.h"

#include "engine/data/TextForm.h"
#include "engine/values/Exception.h"
#include "engine/values/Format.h"
#include "engine/values/Log.h"
#include "foundation/telemetry/LocalServices.h"

namespace Wirecat {

namespace {

using RemoteConfig::RemoteConfigDefinition, RemoteConfig::RemoteConfigEntry;

const TimeSpan CacheExpiration = TimeSpan::FromHours(1);

// A key that isn't in the table gives nothing, so Read ends at T{} if there is no remote value
// either.
std::optional<std::string> DefaultOf(std::string_view key) {
    const auto* entry = std::ranges::find(RemoteConfigDefinition, key, &RemoteConfigEntry::Key);
    return entry == std::end(RemoteConfigDefinition) ? std::nullopt : std::optional<std::string>(entry->Default);
}

// The first of the texts that stands for a T.
template <class T> T Read(std::initializer_list<std::optional<std::string>> texts) {
    // GetValue puts the remote text before the default. If the remote text of an int makes
    // SetFromText throw ArgumentException and the default is "5", the error is logged and 5 is
    // returned. Each text gets a fresh value, so nothing of a failed reading is left in the next.
    for (const std::optional<std::string>& text : texts) {
        try {
            T value{};
            if (!text) continue;
            SetFromText(&value, TypeOf<T>(), *text);
            return value;
        } catch (const ArgumentException& error) { Log::Once(LogKind::Warning, error.Message()); }
    }
    return T{};
}

}

void AnalyticsRemoteConfigService::Execute() { StartRoutine(Start()); }

Routine AnalyticsRemoteConfigService::Start() {
    if (!Outside) Outside = LocalServices::MakeAnalytics();
    const std::string status = co_await Outside->CheckDependencies();
    if (status != "available") {
        Log::Error("The analytics service can't be used: " + status);
        // The ready flag stays unset here: waiting handlers aren't called, the getters keep to the
        // defaults, and Reach gives null.
        co_return;
    }
    IAnalytics::Values defaults;
    for (const RemoteConfigEntry& entry : RemoteConfigDefinition) defaults.emplace(entry.Key, entry.Default);
    co_await Outside->SetDefaults(std::move(defaults));
    try {
        const IAnalytics::FetchInfo info = co_await Outside->Fetch(CacheExpiration);
        ServiceLog(Format("RemoteConfig fetch status: {0}, time: {1}", info.IsSuccessful ? "Success" : "Failure", info.Time));
        if (info.IsSuccessful) {
            co_await Outside->Activate();
            ServiceLog("RemoteConfig activated.");
        }
    } catch (...) { Log::Error("RemoteConfig Fetch failed: " + MessageOf(std::current_exception())); }
    // Set before the handlers run, so that they already read remote values, and so that one that
    // calls OnRemoteConfigReady again is served at once, not added to a list that is about to be
    // cleared.
    _isReady = true;
    WhenReady();
    // The event is static and would otherwise keep the handlers after their one call.
    WhenReady.Clear();
}

void AnalyticsRemoteConfigService::OnRemoteConfigReady(const Listener* owner, std::function<void()> handler) {
    if (Ready()) return handler();
    WhenReady.Add(owner, std::move(handler));
}

template <class T> T AnalyticsRemoteConfigService::GetValue(std::string_view key) {
    // Without an instance the table of defaults isn't asked either.
    if (!Instance) return T{};
    return Read<T>({Ready() ? Instance->Outside->GetValue(key) : std::nullopt, DefaultOf(key)});
}

std::string AnalyticsRemoteConfigService::GetRCString(std::string_view key) { return GetValue<std::string>(key); }
int AnalyticsRemoteConfigService::GetRCInt(std::string_view key) { return GetValue<int>(key); }
std::int64_t AnalyticsRemoteConfigService::GetRCLong(std::string_view key) { return GetValue<std::int64_t>(key); }
float AnalyticsRemoteConfigService::GetRCFloat(std::string_view key) { return GetValue<float>(key); }
double AnalyticsRemoteConfigService::GetRCDouble(std::string_view key) { return GetValue<double>(key); }
bool AnalyticsRemoteConfigService::GetRCBool(std::string_view key) { return GetValue<bool>(key); }

// A missing instance is logged once as an error; one that isn't ready yet gives null without a
// word.
IAnalytics* AnalyticsRemoteConfigService::Reach() {
    if (!Instance) {
        Log::Once(LogKind::Error, "[AnalyticsRemoteConfigService] No instance");
        return nullptr;
    }
    return Instance->_isReady ? Instance->Outside.get() : nullptr;
}

void AnalyticsRemoteConfigService::LogEvent(const std::string& eventName, const EventParameters& parameters) {
    if (IAnalytics* outside = Reach()) outside->LogEvent(eventName, parameters);
}

void AnalyticsRemoteConfigService::SetUserProperty(const std::string& propertyName, const std::string& value) {
    if (IAnalytics* outside = Reach()) outside->SetUserProperty(propertyName, value);
}

}
