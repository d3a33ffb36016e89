#pragma once

#include "engine/objects/Event.h"
#include "foundation/Names.h"

namespace Wirecat {

// Ads that come by themselves between two screens, and those that the player asks for because these earn them something.
enum class AdType { Interstitial, RewardedVideo };

// The outside service that has the ads. It holds one of each type at a time, and loads none by itself.
class IAdsMediation {
public:
    // What happens to the ads of one type.
    struct Callbacks {
        Event<> OnLoaded;
        Event<> OnFailedToLoad;
        Event<> OnShowFailed;
        // Whether it was watched to its end.
        Event<bool> OnClosed;
        // It was loaded too long ago.
        Event<> OnExpired;
    };
    struct Revenue {
        std::string Network;
        std::string Unit;
        std::string Placement;
        double Amount = 0;
        std::string Currency;
    };

    virtual ~IAdsMediation() = default;
    // Calls back when it is ready for all the others.
    virtual void Initialize(const std::string& applicationKey, std::function<void()> onInitialized) = 0;
    virtual void SetUserId(const std::string& userId) = 0;
    virtual bool CanShow(AdType type) const = 0;
    virtual void Load(AdType type) = 0;
    virtual void Show(AdType type) = 0;

    Callbacks& Of(AdType type) { return type == AdType::Interstitial ? _interstitial : _rewarded; }
    Event<const Revenue&> OnRevenue;

private:
    Callbacks _interstitial, _rewarded;
};

}
