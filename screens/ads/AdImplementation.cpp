/*
 * Keeps an ad in stock by answering the events of the mediation service. A load that fails leads
 * to a longer wait, while an ad that expired, closed or couldn't be shown leads to a short one;
 * both go through LoadAfter back to Load. The end of a show is also passed on as OnAdClosed. The
 * mediation must outlive this object, which holds just a reference to it.
 */
#include "screens/ads/AdImplementation.h"

#include "foundation/telemetry/ThreadedLogger.h"

namespace Wirecat {

namespace {

constexpr float ReloadSeconds = 1;
// The wait doubles with each failure up to this one.
constexpr int LongestWaitAttempt = 6;

}

AdImplementation::AdImplementation(IAdsMediation& mediation, AdType type, CBehaviour& runBehaviour, std::function<bool()> isAdsDisabled)
    : _mediation(mediation), _type(type), _runBehaviour(&runBehaviour), _isAdsDisabled(std::move(isAdsDisabled)) {
    IAdsMediation::Callbacks& callbacks = _mediation.Of(_type);
    callbacks.OnLoaded.Add(this, [this] {
        _retryAttempt = 0;
        _loadingState = AdLoadingState::Loaded;
    });
    callbacks.OnFailedToLoad.Add(this, [this] {
        // The first failure waits 2 seconds, the second 4, and from the sixth on it stays at 64. A
        // successful load sets the count back to 0.
        _retryAttempt = std::min(_retryAttempt + 1, LongestWaitAttempt);
        LoadAfter(std::exp2(static_cast<float>(_retryAttempt)));
    });
    callbacks.OnExpired.Add(this, [this] { LoadAfter(ReloadSeconds); });
    callbacks.OnShowFailed.Add(this, [this] { End(false); });
    callbacks.OnClosed.Add(this, &AdImplementation::End);
    Load();
}

void AdImplementation::Load() {
    if (_isAdsDisabled && _isAdsDisabled()) {
        _loadingState = AdLoadingState::Idle;
        return;
    }
    // Several ways lead here, such as a delayed call and CanShow, so a second request is dropped
    // while one is under way or an ad is ready.
    if (_loadingState == AdLoadingState::Loading || _mediation.CanShow(_type)) return;
    _loadingState = AdLoadingState::Loading;
    _mediation.Load(_type);
}

void AdImplementation::LoadAfter(float seconds) {
    // Idle during the wait lets CanShow load at once when somebody asks for an ad; the delayed
    // call then finds nothing to do.
    _loadingState = AdLoadingState::Idle;
    if (!_runBehaviour) return;
    _runBehaviour->Delay(seconds, [this, life = GetLife()] {
        // The delay belongs to another object and may outlast this one.
        if (life.IsAlive()) Load();
    });
}

bool AdImplementation::CanShow() {
    const bool isAvailable = _mediation.CanShow(_type);
    if (!isAvailable && _loadingState == AdLoadingState::Idle) Load();
    return isAvailable;
}

void AdImplementation::Show() {
    // With no ad ready OnAdClosed isn't raised, so a caller who waits for it must ask CanShow
    // first.
    if (CanShow()) _mediation.Show(_type);
}

void AdImplementation::End(bool earnedReward) {
    ThreadedLogger::ActionViaTryCatch([&] { OnAdClosed(earnedReward); });
    LoadAfter(ReloadSeconds);
}

}
