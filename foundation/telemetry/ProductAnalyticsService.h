#pragma once

#include "backend/service/SingletonService.h"
#include "engine/values/Log.h"
#include "foundation/telemetry/IProductAnalytics.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// The way to the product-analytics service. What it is told before that service is ready is dropped.
class ProductAnalyticsService : public QUELVOAPI::Service::SingletonService<ProductAnalyticsService, CBehaviour> {
public:
    // What the analytics services may know of the player.
    struct Player {
        std::string ID;
        int Level = 0;
        IProductAnalytics::Balances Balances;
    };
    // Asked for whoever plays now; nothing while no profile is loaded. The game's rules put it here.
    static inline std::function<std::optional<Player>()> GetPlayer = [] { return std::optional<Player>(); };

    // The local one, unless another is given before the start.
    std::unique_ptr<IProductAnalytics> Outside;

    void Execute() override;
    void SetUserID(const std::string& userId) { Outside->SetUserId(userId); }
    bool Ready() const { return _isReady; }

    // "level_up" goes out with the player's level and balances in place of the parameters.
    static void LogEvent(const std::string& eventName, const EventParameters& parameters);
    static void LogCurrentBalance(const IProductAnalytics::Balances& currencies);
    static void SetUserProperty(const std::string& propertyName, const std::string& value);
    static void LogCurrencyAccrual(const std::string& currency, float amount, const std::string& source,
                                   IProductAnalytics::AccrualType type);
    static void LogVirtualCurrencyPayment(const std::string& currency, float amount, const PaymentInfo& paymentInfo);
    static void LogTutorial(int step);
    static void LogProgressionStart(const std::string& eventName, const std::optional<IProductAnalytics::ProgressionStart>& parameters);
    static void LogProgressionEnd(const std::string& eventName);
    static void LogImpression(const std::string& adNetwork, double revenue, const std::string& placement, const std::string& unit);

    static void Members(auto& type) {
        SingletonService::Members(type);
        type.Field("_appId", &ProductAnalyticsService::_appId);
    }

private:
    // Null when there is none that is ready.
    static IProductAnalytics* Reach();
    void OnSdkInitialized();

    std::string _appId;
    bool _isReady = false;
};

}
