/*
 * Turns the presses of the Control on the same object into calls of OnFireRequested. OnDown starts
 * the Repeat routine, which waits and then fires at intervals; OnUp or a change of state ends it,
 * and a release before the first repeat fires once. Shake uses the same button and moves it about
 * the place noted at creation.
 */
#include "engine/ui/HoldButton.h"

#include "engine/app/PointerInput.h"
#include "engine/values/Random.h"

namespace Engine {

void HoldButton::OnCreate() {
    if (!_button) _button = GetComponent<Control>();
    if (!_button) return;
    _startLocalPos = _button->Object()->Transform.Position();
    _button->OnDown.Add(this, [this] {
        StopHolding();
        _isPointerDown = true;
        _holdRoutine = StartRoutine(Repeat());
    });
    _button->OnUp.Add(this, [this] {
        // A press that has become a drag is called off while the finger is still down.
        const bool isShort = _isPointerDown && !_isRepeating && _button->WasHeld() && !PointerInput::Instance->IsPressed();
        // isShort has to be worked out before this, as StopHolding clears the flags it reads.
        StopHolding();
        if (isShort) FirePress();
    });
    // It has slipped off.
    _button->OnStateChange.Add(this, [this](Control::State state) {
        if (_button->IsHeld() && state != Control::State::Pressed) StopHolding();
    });
}

void HoldButton::FirePress() {
    if (OnFireRequested) OnFireRequested();
}

void HoldButton::StopHolding() {
    _isPointerDown = _isRepeating = false;
    _holdRoutine.Stop();
}

Routine HoldButton::Repeat() {
    co_await RealSeconds(_holdDelay);
    _isRepeating = true;
    while (_isPointerDown) {
        FirePress();
        co_await RealSeconds(_repeatInterval);
    }
}

void HoldButton::PlayNotEnoughAnimation() {
    if (!IsActive() || !_button) return;
    StopHolding();
    // Ends a shake that still runs, so that two never move the button at once.
    StopRoutines();
    StartRoutine(Shake());
}

Routine HoldButton::Shake() {
    if (_targetImage) _targetImage->SetSprite(_notEnoughColor);
    for (const double end = Clock::RealNow() + _shakeDuration; _button && Clock::RealNow() < end; co_await NextFrame()) {
        // Float() of 0.75 and a magnitude of 6 give 0.25 * 2 * 6 = 3 units to the right.
        const float offset = (Random::Global().Float() - 0.5f) * 2 * _shakeMagnitude;
        _button->Object()->Transform.SetPosition(_startLocalPos + Vec2{offset, 0});
    }
    if (_button) _button->Object()->Transform.SetPosition(_startLocalPos);
    if (_targetImage) _targetImage->SetSprite(_normalColor);
}

}
