#pragma once

#include "foundation/ui/CBehaviour.h"
#include "screens/ads/IAdsMediation.h"

namespace Wirecat {

// Keeps an ad of one type ready: after each that was shown, has expired or failed it loads the next. While the service has none it
// asks again and again, ever more rarely.
class AdImplementation : public Listener {
public:
    enum class AdLoadingState { Idle, Loading, Loaded };

    // Its times run on `runBehaviour`. While ads are disabled it loads none.
    AdImplementation(IAdsMediation& mediation, AdType type, CBehaviour& runBehaviour, std::function<bool()> isAdsDisabled = {});

    // Says whether it was watched to its end; false too when it could not be shown.
    Event<bool> OnAdClosed;

    // If there is none, it sees to it that one comes.
    bool CanShow();
    void Show();

private:
    void Load();
    void LoadAfter(float seconds);
    void End(bool earnedReward);

    IAdsMediation& _mediation;
    const AdType _type;
    Ref<CBehaviour> _runBehaviour;
    std::function<bool()> _isAdsDisabled;
    // Failed loadings since the last that succeeded.
    int _retryAttempt = 0;
    AdLoadingState _loadingState = AdLoadingState::Idle;
};

}
