#pragma once

#include "engine/collections/OrderedMap.h"
#include "foundation/telemetry/EventParameters.h"
#include "foundation/telemetry/PaymentInfo.h"

namespace Wirecat {

// An outside service that follows how players fare: what they earn and spend, and how far they come. Names and amounts
// are taken as they are; the amounts of money are whole.
class IProductAnalytics {
public:
    // The currencies' names are the keys.
    using Balances = OrderedMap<std::string, std::int64_t>;
    enum class AccrualType { Earned, Bought };

    struct Config {
        std::string AppVersion;
        // Empty while nobody is known.
        std::string UserId = {};
        std::optional<int> CurrentLevel = {};
    };
    struct ProgressionStart {
        std::string Source;
        int Difficulty = 0;
    };

    virtual ~IProductAnalytics() = default;

    // Calls back when it is ready for all the others.
    virtual void Initialize(const std::string& appId, const Config& config, std::function<void()> onInitialized) = 0;
    // From now on it reports by itself what is bought in the store.
    virtual void TrackPurchases() = 0;
    virtual void SetUserId(const std::string& userId) = 0;
    virtual void SetUserProperty(const std::string& name, const std::string& value) = 0;

    virtual void CustomEvent(const std::string& name, const EventParameters& parameters) = 0;
    virtual void LevelUp(int level, const Balances& balances) = 0;
    virtual void CurrentBalance(const Balances& balances) = 0;
    virtual void CurrencyAccrual(const std::string& currency, int amount, const std::string& source, AccrualType type) = 0;
    virtual void VirtualCurrencyPayment(const PaymentInfo& payment, int price, const std::string& currency) = 0;
    virtual void Tutorial(int step) = 0;
    virtual void StartProgression(const std::string& name, const std::optional<ProgressionStart>& parameters) = 0;
    virtual void FinishProgression(const std::string& name, bool isSuccessful) = 0;
    virtual void AdImpression(const std::string& network, double revenue, const std::string& placement, const std::string& unit) = 0;
};

}
