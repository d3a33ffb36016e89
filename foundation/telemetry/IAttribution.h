#pragma once

#include "engine/collections/OrderedMap.h"
#include "foundation/Names.h"

namespace Wirecat {

// An outside service that finds out which campaign brought a player, and what that was worth.
class IAttribution {
public:
    enum class Environment { Sandbox, Production };
    using Properties = OrderedMap<std::string, std::string>;

    struct Config {
        std::string AppToken;
        Environment Environment = Environment::Sandbox;
        // The player's.
        std::string ExternalDeviceId;
        bool IsLinkMatchingEnabled = false;
        // Told whenever something new is known of where the player came from.
        std::function<void(const Properties&)> OnAttributionChanged;
    };
    struct Money {
        double Amount = 0;
        // Its ISO code.
        std::string Currency;
    };
    struct Event {
        // Stands for the event in the service's own settings.
        std::string Token;
        std::optional<Money> Revenue = {};
        std::string ProductId = {};
        std::string TransactionId = {};
        Properties PartnerParameters = {};
    };

    virtual ~IAttribution() = default;

    virtual void Start(const Config& config) = 0;
    virtual void TrackEvent(const Event& event) = 0;
    virtual void TrackAdRevenue(const std::string& source, const std::string& adNetwork, const Money& revenue) = 0;
};

}
