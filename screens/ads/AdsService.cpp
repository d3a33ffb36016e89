/*
 * Connects the ad service with the game and decides when an ad may interrupt. Execute sets the
 * user and, the first time, starts the service; when that is ready, OnInitialized builds the two
 * managers and begins the round. A round waits out the tutorial, the delay and a quiet moment,
 * shows the timer and asks for the ad, whose callback starts the next round. Windows with an
 * AdFreeSystem enter a shared registry, and while it holds any no interstitial is shown.
 */
#include "screens/ads/AdsService.h"

#include "Core/Purchasing/PurchaseData.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"
#include "engine/app/PointerInput.h"
#include "foundation/telemetry/AnalyticsRemoteConfigService.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "screens/ads/AdTimer.h"
#include "screens/ads/LocalAds.h"
#include "screens/hud/QuietMoment.h"
#include "screens/store/NoADSPopUp.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

constexpr int AdNotifySeconds = 5;
constexpr double AdFreeSeconds = 300;
// After so many seconds without a press or a new window, an ad interrupts nothing.
constexpr double PauseSeconds = 3;

int AdsDelay() { return AnalyticsRemoteConfigService::GetRCInt(RemoteConfig::RemoteConfigKeys::InterstitialAdsDelay); }

bool IsTutorialCompleted() {
    const auto& user = User::Instance;
    // A value of -1 stands for a tutorial that isn't completed; without a user the answer is no as
    // well.
    return user && user->Statistics->TutorialSessionCompleted != -1;
}

}

ObjectsRegistrySystem::ObjectsRegistry& AdsService::AdFreeSystems() {
    static ObjectsRegistrySystem::ObjectsRegistry registry;
    return registry;
}

void AdsService::Execute() {
    // Whoever has finished the tutorial before this start skips the first ad-free time.
    _adFreeTimePassed = IsTutorialCompleted();
    if (!Outside) Outside = std::make_unique<LocalAds>(*this);
    Outside->SetUserId(User::Instance->ID);
    // A later call for another player changes just the values above; going on would add the
    // listener and start the service twice.
    if (std::exchange(_initialized, true)) return;
    Outside->OnRevenue.Add(this, [](const IAdsMediation::Revenue& revenue) {
        EventLogsAdapter::LogAdImpression("", revenue.Network, revenue.Amount, revenue.Currency, revenue.Placement, revenue.Unit);
    });
    Outside->Initialize(_sdkId, [this] { OnInitialized(); });
}

void AdsService::OnInitialized() {
    auto interstitial =
        std::make_unique<AdImplementation>(*Outside, AdType::Interstitial, *this, [this] { return IsInterstitialAdsDisabled(); });
    // Whoever left it early minds films all the more.
    interstitial->OnAdClosed.Add(this, [] { NoADSPopUp::Open(); });
    // The condition reads _interstitialManager, which is still null while this line builds it.
    // That works because it is asked only in ShowAd.
    _interstitialManager = std::make_unique<InterstitialManager>(std::move(interstitial), [this] { return CanShowInterstitialAd(); });
    // No condition for disabled ads is given here, so these still load for players who have paid
    // to remove the others.
    _rewardedManager = std::make_unique<RewardedManager>(std::make_unique<AdImplementation>(*Outside, AdType::RewardedVideo, *this));
    LaunchInterstitial();
}

void AdsService::OnDestroy() {
    // The managers go first, since their ads use Outside and run their delays on this object.
    _interstitialManager.reset();
    _rewardedManager.reset();
    CBehaviour::OnDestroy();
}

bool AdsService::IsInterstitialAdsDisabled() const {
    const auto& user = User::Instance;
    return !user || user->NonConsumablePurchases->RemoveAds;
}

bool AdsService::CanShowInterstitialAd() const {
    // The time must be longer than the delay, not equal to it.
    return _interstitialManager->TimePassed().TotalSeconds() > AdsDelay() && AdFreeSystems().Count() == 0 && !IsInterstitialAdsDisabled();
}

void AdsService::LaunchInterstitial() {
    // Once ads are disabled the chain of rounds ends here, until somebody calls this again.
    if (!IsInterstitialAdsDisabled()) StartRoutine(WaitForMoment());
}

Routine AdsService::WaitForMoment() {
    // The notice is part of the delay: of 120 seconds, 115 pass here and 5 on the timer.
    const int delay = AdsDelay() - AdNotifySeconds;
    co_await Until(&IsTutorialCompleted);
    if (!_adFreeTimePassed) co_await Seconds(AdFreeSeconds);
    _adFreeTimePassed = true;
    co_await Seconds(delay);
    co_await QuietMoment(PauseSeconds, [] { return AdFreeSystems().Count() == 0 && !PointerInput::Instance->IsPressed(); });
    // ShowAd calls back even when no ad may be shown, so a refused ad doesn't break the chain.
    AdTimer::ShowAndThen([this] { _interstitialManager->ShowAd([this] { LaunchInterstitial(); }); }, AdNotifySeconds);
}

void AdFreeSystem::OnEnable() {
    // An object in the registry makes CanShowInterstitialAd refuse. To let the announced ad
    // through, entering is put off until the timer is done; otherwise the object enters at once
    // and the shortened timer ends without an ad.
    if (_letsAnnouncedPass && AdTimer::IsAdPending())
        StartRoutine(AskAfterFilm());
    else
        RegistryObject::OnEnable();
    AdTimer::OnAdFreeSystemOpened();
}

Routine AdFreeSystem::AskAfterFilm() {
    co_await Until([] { return !AdTimer::IsAdPending(); });
    // The object may have been switched off during the wait, and must not enter the registry then.
    if (IsActive()) RegistryObject::OnEnable();
}

}
