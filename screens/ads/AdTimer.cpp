/*
 * Counts the seconds down on a small overlay and then runs a callback. Two routines share the
 * work: one counts and ends the timer, the other turns the hand until the object goes. The static
 * _instance marks the running timer and lets others cut it short.
 */
#include "screens/ads/AdTimer.h"

#include "engine/objects/World.h"
#include "engine/values/Readable.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

namespace {

// The hand of the film's leader jumps on by a quarter turn.
constexpr double TurnSeconds = 0.25;
constexpr float TurnAngle = 90;

}

void AdTimer::ShowAndThen(std::function<void()> afterTimer, int sec) {
    if (_instance) _instance->DestroyMySelf();
    _instance = PrefabsService::OpenUI<AdTimer>("AdTimer", PrefabType::Global, World::KeptRoot());
    _instance->_remainingTime = sec;
    _instance->OnTimerComplete = std::move(afterTimer);
}

void AdTimer::OnAdFreeSystemOpened() {
    // The routine notices this after its current second, so the callback comes within about a
    // second, not inside this call.
    if (_instance) _instance->_remainingTime = 0;
}

void AdTimer::OnStart() {
    StartAnim();
    StartRoutine(Count());
    StartRoutine(Turn());
}

Routine AdTimer::Count() {
    for (; _remainingTime >= 1; --_remainingTime) {
        timeLeft->SetText(Readable(_remainingTime));
        co_await RealSeconds(1);
    }
    timeLeft->SetText("0");
    // Cleared before the callback, so that no ad counts as pending by then and a new timer started
    // there doesn't destroy this one in its closing animation.
    _instance = nullptr;
    EndAnim([this] { DestroyMySelf(); });
    if (OnTimerComplete) OnTimerComplete();
}

Routine AdTimer::Turn() {
    for (;;) {
        co_await RealSeconds(TurnSeconds);
        // Keeps the angle below a full turn: 270 plus 90 gives 360, which becomes 0.
        _hand->Transform.SetRotation(std::fmod(_hand->Transform.Rotation() + TurnAngle, 4 * TurnAngle));
    }
}

}
