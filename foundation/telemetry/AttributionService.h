#pragma once

#include "backend/service/SingletonService.h"
#include "foundation/telemetry/IAttribution.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// The way to the attribution service, which is started once the player is known; what it is told before that is dropped. What
// it finds out becomes properties of the user.
class AttributionService : public QUELVOAPI::Service::SingletonService<AttributionService, CBehaviour> {
public:
    // The local one, unless another is given before the start.
    std::unique_ptr<IAttribution> Outside;

    void Execute() override;
    bool Initialized() const { return _isInitialized; }

    // Something was bought in the store, at this price.
    static void TrackPurchase(const std::string& productId, const std::string& transactionId, double price, const std::string& currency);
    static void TrackFirstSession();
    // Only checks that the service runs: it knows no such event.
    static void TrackTutorialFinish();
    static void TrackFirstOfferPurchase();
    static void TrackRetentionNewDay(int retentionDay, int maxStreak);
    static void TrackAdRevenue(const std::string& source, const std::string& adNetwork, double revenue, const std::string& revenueCurrency);

    static void Members(auto& type) {
        SingletonService::Members(type);
        type.Field("_appToken", &AttributionService::_appToken);
    }

private:
    // Null when there is none that is started.
    static IAttribution* Reach();

    std::string _appToken;
    bool _isInitialized = false;
};

}
