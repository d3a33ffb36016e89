/*
 * Puts a callback for each request on top of an ad that is kept ready. ShowAd stores the callback
 * and either shows the ad, whose OnAdClosed later calls it, or calls it straight away. Both
 * managers empty the slot before they call, so a callback may itself ask for the next ad without
 * its new request being wiped out.
 */
#include "screens/ads/AdManagers.h"

#include "Core/Outside.h"
#include "engine/time/Clock.h"
#include "foundation/telemetry/ThreadedLogger.h"

namespace Wirecat {

InterstitialManager::InterstitialManager(std::unique_ptr<AdImplementation> interstitial, std::function<bool()> canShowAd)
    : _interstitial(std::move(interstitial)), _canShowAd(std::move(canShowAd)) {
    _interstitial->OnAdClosed.Add(this, [this] {
        // An ad that failed to show ends here too, so it also starts the waiting time anew.
        _lastWatchedTime = Clock::RealNow();
        InvokeAction();
    });
}

TimeSpan InterstitialManager::TimePassed() const {
    // Before the first ad the greatest span stands in, which passes any test for a minimum wait.
    return _lastWatchedTime ? TimeSpan::FromSeconds(Clock::RealNow() - *_lastWatchedTime) : TimeSpan::MaxValue;
}

void InterstitialManager::ShowAd(std::function<void()> onAdClosed) {
    _onAdClosed = std::move(onAdClosed);
    if (_canShowAd() && _interstitial->CanShow())
        _interstitial->Show();
    else
        InvokeAction();
}

void InterstitialManager::InvokeAction() { ThreadedLogger::ActionViaTryCatch(std::exchange(_onAdClosed, {})); }

RewardedManager::RewardedManager(std::unique_ptr<AdImplementation> rewarded) : _rewarded(std::move(rewarded)) {
    _rewarded->OnAdClosed.Add(this, &RewardedManager::Close);
}

void RewardedManager::ShowAd(AdClosed onAdClosed, bool skip) {
    // Whoever asked before and still waits gets an answer first.
    InvokeAction(false);
    // Stored only after the earlier request was answered, or that answer would go to the new one.
    _onAdClosed = std::move(onAdClosed);
    // Skipping goes through Close, so it is also reported as a watched ad. Without an ad to show
    // only the caller hears of it.
    if (skip)
        Close(true);
    else if (_rewarded->CanShow())
        _rewarded->Show();
    else
        InvokeAction(false);
}

void RewardedManager::Close(bool earnedReward) {
    InvokeAction(earnedReward);
    ThreadedLogger::ActionViaTryCatch([&] { Core::Outside::OnAdWatched(earnedReward); });
}

void RewardedManager::InvokeAction(bool earnedReward) {
    // A second closing event finds the slot empty, so nobody is answered twice.
    const AdClosed answer = std::exchange(_onAdClosed, {});
    if (answer) ThreadedLogger::ActionViaTryCatch([&] { answer(earnedReward); });
}

}
