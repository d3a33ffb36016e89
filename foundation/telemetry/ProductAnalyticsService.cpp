/*
 * Starts a product-analytics service and passes the game's events on to it. Execute chooses the
 * service and hands it the current player; its callback leads to OnSdkInitialized, which marks it
 * as ready. The static methods all go through Reach, which yields the service only after that, so
 * they can be called at any time and do nothing until then. Amounts are cut to whole numbers on
 * the way.
 */
#include "foundation/telemetry/ProductAnalyticsService.h"

#include "backend/core/Device.h"
#include "engine/values/Number.h"
#include "foundation/telemetry/AnalyticsTags.h"
#include "foundation/telemetry/LocalServices.h"

namespace Wirecat {

void ProductAnalyticsService::Execute() {
    if (!Outside) Outside = LocalServices::MakeProductAnalytics();
    IProductAnalytics::Config config{.AppVersion = QUELVOAPI::Device::Version};
    // With no profile loaded the user ID stays empty and the level unset; SetUserID can supply the
    // ID later.
    if (const std::optional<Player> player = GetPlayer()) {
        config.UserId = player->ID;
        config.CurrentLevel = player->Level;
    }
    // The callback may come after this object has gone, hence the reference that is checked before
    // use. The local service calls back at once, so there _isReady is already true when Execute
    // returns.
    Outside->Initialize(_appId, config, [self = Ref(this)] {
        if (self) self->OnSdkInitialized();
    });
}

void ProductAnalyticsService::OnSdkInitialized() {
    ServiceLog("Initialized");
    _isReady = true;
    Outside->TrackPurchases();
}

// Tells two cases apart: a missing instance is logged as an error, and only once however many
// events follow, while one that isn't ready yet gives null silently.
IProductAnalytics* ProductAnalyticsService::Reach() {
    if (!Instance) {
        Log::Once(LogKind::Error, "[ProductAnalyticsService] No instance");
        return nullptr;
    }
    return Instance->_isReady ? Instance->Outside.get() : nullptr;
}

void ProductAnalyticsService::LogEvent(const std::string& eventName, const EventParameters& parameters) {
    IProductAnalytics* outside = Reach();
    if (!outside) return;
    if (eventName != UserEventTags::LevelUp.Name) return outside->CustomEvent(eventName, parameters);
    // Without a player the event is dropped; it doesn't go out as a custom event instead.
    if (const std::optional<Player> player = GetPlayer()) outside->LevelUp(player->Level, player->Balances);
}

void ProductAnalyticsService::LogCurrentBalance(const IProductAnalytics::Balances& currencies) {
    if (IProductAnalytics* outside = Reach()) outside->CurrentBalance(currencies);
}

void ProductAnalyticsService::SetUserProperty(const std::string& propertyName, const std::string& value) {
    if (IProductAnalytics* outside = Reach()) outside->SetUserProperty(propertyName, value);
}

void ProductAnalyticsService::LogCurrencyAccrual(const std::string& currency, float amount, const std::string& source,
                                                 IProductAnalytics::AccrualType type) {
    // The interface takes whole amounts, so the fraction is lost: 12.9 is reported as 12, and 0.5
    // as 0.
    if (IProductAnalytics* outside = Reach()) outside->CurrencyAccrual(currency, Number::Truncate<int>(amount), source, type);
}

void ProductAnalyticsService::LogVirtualCurrencyPayment(const std::string& currency, float amount, const PaymentInfo& paymentInfo) {
    // The amount here is the price, not the number of things bought, which is in the payment info:
    // three items for 150 coins give a price of 150 and an Amount of 3.
    if (IProductAnalytics* outside = Reach()) outside->VirtualCurrencyPayment(paymentInfo, Number::Truncate<int>(amount), currency);
}

void ProductAnalyticsService::LogTutorial(int step) {
    if (IProductAnalytics* outside = Reach()) outside->Tutorial(step);
}

void ProductAnalyticsService::LogProgressionStart(const std::string& eventName,
                                                  const std::optional<IProductAnalytics::ProgressionStart>& parameters) {
    if (IProductAnalytics* outside = Reach()) outside->StartProgression(eventName, parameters);
}

void ProductAnalyticsService::LogProgressionEnd(const std::string& eventName) {
    // Each end reported through here counts as a success.
    if (IProductAnalytics* outside = Reach()) outside->FinishProgression(eventName, true);
}

void ProductAnalyticsService::LogImpression(const std::string& adNetwork, double revenue, const std::string& placement,
                                            const std::string& unit) {
    if (IProductAnalytics* outside = Reach()) outside->AdImpression(adNetwork, revenue, placement, unit);
}

}
