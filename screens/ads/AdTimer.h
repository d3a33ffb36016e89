#pragma once

#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Counts down to an ad, above everything and in nobody's way. There is one at a time.
class AdTimer : public CBehaviour {
public:
    static void ShowAndThen(std::function<void()> afterTimer, int sec);
    // Whether one is counting.
    static bool IsAdPending() { return static_cast<bool>(_instance); }
    // The player begins something that must not be disturbed, so a pending ad comes now.
    static void OnAdFreeSystemOpened();

    static void Members(auto& type) { type.Field("timeLeft", &AdTimer::timeLeft).Field("hand", &AdTimer::_hand); }

protected:
    void OnStart() override;

private:
    Routine Count();
    Routine Turn();

    static inline Ref<AdTimer> _instance;

    Ref<Label> timeLeft;
    Ref<GameObject> _hand;
    int _remainingTime = 5;
    std::function<void()> OnTimerComplete;
};

}
