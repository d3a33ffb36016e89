#pragma once

#include "backend/models/Configuration.h"
#include "backend/models/RequestError.h"
#include "engine/objects/Event.h"

namespace QUELVOAPI {

namespace Modules {
class AuthenticationModule;
class ChatModule;
class CurrencyRateModule;
class GDPRModule;
class GuildModule;
class InternetConnectionModule;
class LeaderboardsModule;
class MessengerModule;
class PromoCodeModule;
class QUELVOIDModule;
class RemoteConfigModule;
class ReportsModule;
class SessionModule;
class StorageModule;
class TimeStampModule;
class TradingModule;
class VersionValidatorModule;
}

// The way to everything that the backend offers: its settings, and one module for each of its services, whose headers are
// included by those who use them. For the main thread.
class QUELVO_API {
public:
    static Models::Environment Environment();
    // Reads the other environment's configuration at once.
    static void SetEnvironment(Models::Environment environment);
    // Read on first use from a file of the program's resources; throws when there is none.
    static const Models::Configuration& Configuration();
    // Where the backend listens, such as "http://127.0.0.1:8080": it stands for "{backend}" in the configuration.
    static void SetBackend(std::string address);
    static Models::Options& Options();
    // The ID that the backend gave in its last answer to a request for a token.
    static const std::string& ServerID();

    // Signs in, by the way that the configuration names, and tells how it went.
    static void Initialize(Models::Options options, std::function<void(bool success, const Models::RequestError* error)> onInitialized);
    // Raised by Initialize under the default method.
    static Event<bool>& OnInitialized();
    // Back to how it was at first, with new modules. Where the backend listens is kept.
    static void Reset();

    // Whether a known player was let in without the backend, which hasn't answered since.
    static bool IsOffline();
    static Event<bool>& OnOfflineChange();
    static void SetOffline(bool isOffline);
    // How long to wait for an answer without which the game can start: so many seconds, but hardly any while the backend is away.
    // Whoever was let in without it has waited long enough.
    static double Patience(double seconds);

    static Modules::AuthenticationModule& Authentication();
    static Modules::QUELVOIDModule& QUELVOID();
    static Modules::GDPRModule& GDPR();
    static Modules::StorageModule& Storage();
    static Modules::RemoteConfigModule& RemoteConfig();
    static Modules::TimeStampModule& TimeStamp();
    static Modules::VersionValidatorModule& Version();
    static Modules::LeaderboardsModule& Leaderboard();
    static Modules::PromoCodeModule& PromoCode();
    static Modules::ReportsModule& Reports();
    static Modules::InternetConnectionModule& InternetConnection();
    static Modules::MessengerModule& Messenger();
    static Modules::ChatModule& Chat();
    static Modules::GuildModule& Guild();
    static Modules::TradingModule& Trading();
    static Modules::SessionModule& Session();
    static Modules::CurrencyRateModule& CurrencyRate();

private:
    struct State;
    static State& Get();
};

}
