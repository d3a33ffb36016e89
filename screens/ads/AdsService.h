#pragma once

#include "backend/service/SingletonService.h"
#include "foundation/widgets/ObjectsRegistry.h"
#include "screens/ads/AdManagers.h"

namespace Wirecat {

// Shows ads: those that the player asks for, and now and then one between two things that they do in the workshop, with five
// seconds' notice. Whoever has paid to be rid of them sees only the former.
class AdsService : public QUELVOAPI::Service::SingletonService<AdsService, CBehaviour> {
public:
    // The local one, unless another is given before the start.
    std::unique_ptr<IAdsMediation> Outside;

    // This is called when the player begins to play. Later calls are for another player.
    void Execute() override;

    // Null before the outside service has started.
    InterstitialManager* Interstitial() const { return _interstitialManager.get(); }
    RewardedManager* Rewarded() const { return _rewardedManager.get(); }

    // Those who don't want the player to be disturbed now: a monitor that they work at, a running game, the tutorial. Put an
    // AdFreeSystem on a window to enter it here.
    static ObjectsRegistrySystem::ObjectsRegistry& AdFreeSystems();

    bool IsInterstitialAdsDisabled() const;
    bool CanShowInterstitialAd() const;
    // Waits for the next moment that is fit for an ad, and after it for the next.
    void LaunchInterstitial();

    static void Members(auto& type) {
        SingletonService::Members(type);
        type.Field("_sdkId", &AdsService::_sdkId);
    }

protected:
    void OnDestroy() override;

private:
    void OnInitialized();
    Routine WaitForMoment();

    // The outside service knows the game by this ID.
    std::string _sdkId;
    std::unique_ptr<InterstitialManager> _interstitialManager;
    std::unique_ptr<RewardedManager> _rewardedManager;
    bool _initialized = false;
    // A player who has just learned the game is left alone for a while.
    bool _adFreeTimePassed = false;
};

// Keeps ads away for as long as it is active.
class AdFreeSystem : public ObjectsRegistrySystem::RegistryObject {
public:
    static void Members(auto& type) { type.Field("_letsAnnouncedPass", &AdFreeSystem::_letsAnnouncedPass); }

protected:
    ObjectsRegistrySystem::ObjectsRegistry* Registry() const override { return &AdsService::AdFreeSystems(); }
    void OnEnable() override;

private:
    Routine AskAfterFilm();

    // Whether an ad that was announced before still comes, at once. Where something runs from the beginning, it would disturb.
    bool _letsAnnouncedPass = false;
};

}
