#pragma once

#include "foundation/ui/CBehaviour.h"
#include "screens/ads/IAdsMediation.h"

namespace Wirecat {

// Stands in for the outside service: its ads are for shops that don't exist, and nobody pays for them. They take a moment to load
// and don't keep for ever.
class LocalAds : public IAdsMediation {
public:
    // Lets every loading fail, as without a network.
    static inline bool IsAway = false;

    // Its times run on the owner, and end with it.
    explicit LocalAds(CBehaviour& owner) : _owner(&owner) {}

    void Initialize(const std::string& applicationKey, std::function<void()> onInitialized) override;
    void SetUserId(const std::string&) override {}
    bool CanShow(AdType type) const override { return _isLoaded[static_cast<std::size_t>(type)]; }
    void Load(AdType type) override;
    void Show(AdType type) override;

private:
    bool& IsLoaded(AdType type) { return _isLoaded[static_cast<std::size_t>(type)]; }

    Ref<CBehaviour> _owner;
    std::array<bool, 2> _isLoaded{};
    std::array<TimeService::TimerPtr, 2> _expiries;
};

}
