/*
 * Starts the attribution service with the player's ID and sends it purchases, milestones and ad
 * revenue. Each Track call asks Reach for the service and does nothing more when it gets null. In
 * the other direction, what the service finds out comes back through OnAttributionChanged and goes
 * to EventLogsAdapter as user properties.
 */
#include "foundation/telemetry/AttributionService.h"

#include "backend-data/core/StringExtensions.h"
#include "engine/values/Log.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/telemetry/LocalServices.h"
#include "foundation/telemetry/ProductAnalyticsService.h"

namespace Wirecat {

namespace {

// What the events are called in the service's own settings.
constexpr const char* PurchaseToken = "qz7k2m";
constexpr const char* FirstSessionToken = "w4tp9x";
constexpr const char* FirstOfferPurchaseToken = "h8vn3r";
constexpr const char* RetentionNewDayToken = "j5cb6y";

// Each property is set by a call of its own, so three of them make three entries in the session
// log. The tag only views the local key, which lives until the call is over.
void OnAttributionChanged(const IAttribution::Properties& attribution) {
    for (const auto& [name, value] : attribution) {
        const std::string key = QUELVOAPI::Data::StringExtensions::WordToSnakeCase(name);
        EventLogsAdapter::SetUserProperty(PropertyTag{key}, value);
    }
}

}

void AttributionService::Execute() {
    if (!Outside) Outside = LocalServices::MakeAttribution();
    // There may be no player here; the service is then started with an empty ID.
    const auto player = ProductAnalyticsService::GetPlayer();
    Outside->Start({.AppToken = _appToken,
                    .Environment = IAttribution::Environment::Sandbox,
                    .ExternalDeviceId = player ? player->ID : "",
                    .IsLinkMatchingEnabled = true,
                    .OnAttributionChanged = OnAttributionChanged});
    // Set only after Start has returned, so a Track call made while it runs is dropped.
    _isInitialized = true;
}

// A missing instance is logged only once, but one that isn't started is logged at each call.
IAttribution* AttributionService::Reach() {
    if (!Instance) {
        Log::Once(LogKind::Error, "Not yet initialized");
        return nullptr;
    }
    if (Instance->_isInitialized) return Instance->Outside.get();
    Instance->ServiceLog("<color=red><b>Not initialized</b></color>");
    return nullptr;
}

// The product ID goes along twice, as a field of the event and as a partner parameter.
void AttributionService::TrackPurchase(const std::string& productId, const std::string& transactionId, double price,
                                       const std::string& currency) {
    if (IAttribution* outside = Reach())
        outside->TrackEvent({.Token = PurchaseToken,
                             .Revenue = IAttribution::Money{price, currency},
                             .ProductId = productId,
                             .TransactionId = transactionId,
                             .PartnerParameters = {{"product_id", productId}}});
}

void AttributionService::TrackFirstSession() {
    if (IAttribution* outside = Reach()) outside->TrackEvent({.Token = FirstSessionToken});
}

void AttributionService::TrackTutorialFinish() { Reach(); }

void AttributionService::TrackFirstOfferPurchase() {
    if (IAttribution* outside = Reach()) outside->TrackEvent({.Token = FirstOfferPurchaseToken});
}

// Partner parameters are texts: day 3 with a streak of 5 is sent as "3" and "5".
void AttributionService::TrackRetentionNewDay(int retentionDay, int maxStreak) {
    if (IAttribution* outside = Reach())
        outside->TrackEvent(
            {.Token = RetentionNewDayToken,
             .PartnerParameters = {{"retention_day", std::to_string(retentionDay)}, {"max_streak", std::to_string(maxStreak)}}});
}

// Ad revenue has its own call in the interface and needs no event token.
void AttributionService::TrackAdRevenue(const std::string& source, const std::string& adNetwork, double revenue,
                                        const std::string& revenueCurrency) {
    if (IAttribution* outside = Reach()) outside->TrackAdRevenue(source, adNetwork, {revenue, revenueCurrency});
}

}
