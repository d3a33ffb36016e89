#pragma once

#include "engine/values/TimeSpan.h"
#include "screens/ads/AdImplementation.h"

namespace Wirecat {

// The ads between screens. Whoever asks for one is called back when it is over, or at once when there is to be none.
class InterstitialManager : public Listener {
public:
    InterstitialManager(std::unique_ptr<AdImplementation> interstitial, std::function<bool()> canShowAd);

    void ShowAd(std::function<void()> onAdClosed);
    // Since the last one, and for ever before the first.
    TimeSpan TimePassed() const;

private:
    void InvokeAction();

    std::unique_ptr<AdImplementation> _interstitial;
    std::function<bool()> _canShowAd;
    std::optional<double> _lastWatchedTime;
    std::function<void()> _onAdClosed;
};

// The ads that the player chooses to watch, for what these earn them:
//
//     ads->Rewarded()->ShowAd([this](bool earnedReward) { … });
class RewardedManager : public Listener {
public:
    using AdClosed = std::function<void(bool earnedReward)>;

    explicit RewardedManager(std::unique_ptr<AdImplementation> rewarded);

    // Everybody gets one answer: false when there is no ad at the moment, or another one is being shown. With `skip` nothing is
    // shown, and it counts as watched.
    void ShowAd(AdClosed onAdClosed, bool skip = false);
    // If there is none, one is on its way.
    bool CanShow() { return _rewarded->CanShow(); }

private:
    void Close(bool earnedReward);
    void InvokeAction(bool earnedReward);

    std::unique_ptr<AdImplementation> _rewarded;
    AdClosed _onAdClosed;
};

}
