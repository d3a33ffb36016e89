/*
 * Gives the game one shared entry to the backend's modules, its options, its configuration and the
 * sign-in. Everything but the backend's address and the server ID lives in a single State, which
 * Get creates on first use and Reset replaces. The configuration is read from the app's resources
 * when first asked for and kept until the environment or the address changes. Initialize stores
 * the options, then lets the configuration choose how to sign in.
 */
#include "backend/QUELVO_API.h"

#include "backend/core/ApiDebugger.h"
#include "backend/core/Device.h"
#include "backend/modules/AuthenticationModule.h"
#include "backend/modules/ChatModule.h"
#include "backend/modules/CurrencyRateModule.h"
#include "backend/modules/GuildModule.h"
#include "backend/modules/InternetConnectionModule.h"
#include "backend/modules/LeaderboardsModule.h"
#include "backend/modules/MessengerModule.h"
#include "backend/modules/PromoCodeModule.h"
#include "backend/modules/QUELVOIDModule.h"
#include "backend/modules/RemoteConfigModule.h"
#include "backend/modules/ReportsModule.h"
#include "backend/modules/SessionModule.h"
#include "backend/modules/StorageModule.h"
#include "backend/modules/TimeStampModule.h"
#include "backend/modules/TradingModule.h"
#include "backend/modules/VersionValidatorModule.h"
#include "engine/storage/Files.h"
#include "engine/values/Text.h"

namespace QUELVOAPI {

namespace {

constexpr const char* FileName = "quelvo-api-configuration.";
constexpr const char* BackendMark = "{backend}";

// Kept outside State, so that the address survives a Reset.
std::string Backend;

// Calls one of those who are told how the sign-in went; the others hear of it whatever this one does.
void Tell(const std::function<void()>& call) {
    // An empty function ends here as well: calling it throws std::bad_function_call, which is
    // logged like any other std::exception.
    try {
        call();
    } catch (const std::exception& error) { ApiDebugger::LogError(error.what()); }
}

}

struct QUELVO_API::State {
    Models::Environment Environment = Models::Environment::Production;
    // Empty until Configuration() has loaded it, and again after a change of environment or
    // address.
    std::optional<Models::Configuration> Configuration;
    Models::Options Options;
    Event<bool> OnInitialized;
    bool IsOffline = false;
    Event<bool> OnOfflineChange;

    Modules::AuthenticationModule Authentication;
    Modules::QUELVOIDModule QUELVOID;
    Modules::GDPRModule GDPR;
    Modules::StorageModule Storage;
    Modules::TimeStampModule TimeStamp;
    Modules::VersionValidatorModule Version;
    Modules::RemoteConfigModule RemoteConfig;
    Modules::LeaderboardsModule Leaderboard;
    Modules::PromoCodeModule PromoCode;
    Modules::ReportsModule Reports;
    Modules::InternetConnectionModule InternetConnection;
    Modules::MessengerModule Messenger;
    Modules::ChatModule Chat;
    Modules::GuildModule Guild;
    Modules::TradingModule Trading;
    Modules::SessionModule Session;
    Modules::CurrencyRateModule CurrencyRate;

    static inline std::unique_ptr<State> Current;
};

QUELVO_API::State& QUELVO_API::Get() {
    if (!State::Current) State::Current = std::make_unique<State>();
    return *State::Current;
}

// The new State is complete before the old one is destroyed. References to modules, options,
// events or the configuration from before this call are invalid afterwards and must be fetched
// again.
void QUELVO_API::Reset() { State::Current = std::make_unique<State>(); }

Models::Environment QUELVO_API::Environment() { return Get().Environment; }

void QUELVO_API::SetEnvironment(Models::Environment environment) {
    // Setting the same environment again keeps the loaded configuration, and references to it stay
    // valid.
    if (environment == Get().Environment) return;
    Get().Environment = environment;
    Get().Configuration.reset();
    // Loads at once, so a missing file shows here and not at some later request. The new
    // environment is already set when this throws.
    Configuration();
}

void QUELVO_API::SetBackend(std::string address) {
    Backend = std::move(address);
    // The address is put in while loading, so a loaded configuration would keep the old one. The
    // next call of Configuration() reads the file again.
    Get().Configuration.reset();
}

const Models::Configuration& QUELVO_API::Configuration() {
    std::optional<Models::Configuration>& configuration = Get().Configuration;
    if (!configuration) {
        const std::string name = FileName + Text::Lower(NameOf(Environment()));
        std::string text;
        try {
            // A file that can't be read leaves the text empty and so ends in the same exception as
            // an empty file.
            text = Files::Read(Device::Resources / name);
        } catch (const std::exception&) {}
        if (text.empty()) throw Exception("\"" + name + "\" was not found among the app's resources. Configuration was not loaded!");
        // The mark is replaced in the raw text before parsing, so the address has to be valid
        // inside a JSON string. If parsing throws, nothing is kept and the next call tries again.
        configuration = JSON::From<Models::Configuration>(Text::Replace(text, BackendMark, Backend));
    }
    return *configuration;
}

Models::Options& QUELVO_API::Options() { return Get().Options; }
// A static member of the module and not part of State, so a new State alone doesn't replace it.
const std::string& QUELVO_API::ServerID() { return Modules::AuthenticationModule::ID; }
Event<bool>& QUELVO_API::OnInitialized() { return Get().OnInitialized; }

void QUELVO_API::Initialize(Models::Options options, std::function<void(bool, const Models::RequestError*)> onInitialized) {
    // Whatever version the caller has set is overwritten with the device's.
    options.Version = Device::Version;
    Options() = std::move(options);
    // Throws if the configuration can't be loaded, and then onInitialized isn't called. The
    // options are stored by then.
    switch (Configuration().AuthMethod) {
    case Models::Configuration::AuthenticationMethod::QUELVOID:
        return QUELVOID().Initialize(std::move(onInitialized));
    case Models::Configuration::AuthenticationMethod::Default: {
        // Holds its own copy of the callback, since the answer may come after Initialize has
        // returned.
        const auto finish = [onInitialized](bool success, const Models::RequestError* error) {
            // The caller hears first, then the event's listeners. Each has a Tell of its own, so
            // an exception from the first doesn't keep the news from the second.
            Tell([&] { onInitialized(success, error); });
            Tell([&] { OnInitialized()(success); });
            ApiDebugger::Log(success ? "Authenticated on Initialize" : "Failed to authenticate on Initialize");
        };
        Authentication()
            .Authenticate(Options())
            .OnResponse([finish](const auto&) { finish(true, nullptr); })
            .OnError([finish](const Models::RequestError& error) { finish(false, &error); })
            .Execute();
        return;
    }
    }
    // Reached only when the method matches neither case, as both of them return.
    const Models::RequestError error("The configuration names no known way to sign in", "auth_method_unknown", {});
    onInitialized(false, &error);
}

bool QUELVO_API::IsOffline() { return Get().IsOffline; }
Event<bool>& QUELVO_API::OnOfflineChange() { return Get().OnOfflineChange; }
void QUELVO_API::SetOffline(bool isOffline) {
    // The new value is stored before the event goes out, so listeners that ask IsOffline() already
    // see it. Setting the same value again tells nobody.
    if (std::exchange(Get().IsOffline, isOffline) != isOffline) OnOfflineChange()(isOffline);
}

double QUELVO_API::Patience(double seconds) {
    constexpr double offline = 0.05;
    // Offline the given time doesn't matter: Patience(10) gives 10 online and 0.05 offline.
    return IsOffline() ? offline : seconds;
}

// This and the accessors below go through Get each time, so after a Reset they lead to the new
// State's modules.
Modules::AuthenticationModule& QUELVO_API::Authentication() { return Get().Authentication; }
Modules::QUELVOIDModule& QUELVO_API::QUELVOID() { return Get().QUELVOID; }
Modules::GDPRModule& QUELVO_API::GDPR() { return Get().GDPR; }
Modules::StorageModule& QUELVO_API::Storage() { return Get().Storage; }
Modules::TimeStampModule& QUELVO_API::TimeStamp() { return Get().TimeStamp; }
Modules::VersionValidatorModule& QUELVO_API::Version() { return Get().Version; }
Modules::RemoteConfigModule& QUELVO_API::RemoteConfig() { return Get().RemoteConfig; }
Modules::LeaderboardsModule& QUELVO_API::Leaderboard() { return Get().Leaderboard; }
Modules::PromoCodeModule& QUELVO_API::PromoCode() { return Get().PromoCode; }
Modules::ReportsModule& QUELVO_API::Reports() { return Get().Reports; }
Modules::InternetConnectionModule& QUELVO_API::InternetConnection() { return Get().InternetConnection; }
Modules::MessengerModule& QUELVO_API::Messenger() { return Get().Messenger; }
Modules::ChatModule& QUELVO_API::Chat() { return Get().Chat; }
Modules::GuildModule& QUELVO_API::Guild() { return Get().Guild; }
Modules::TradingModule& QUELVO_API::Trading() { return Get().Trading; }
Modules::SessionModule& QUELVO_API::Session() { return Get().Session; }
Modules::CurrencyRateModule& QUELVO_API::CurrencyRate() { return Get().CurrencyRate; }

}
