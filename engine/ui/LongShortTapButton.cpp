/*
 * Extends Control's press with a countdown that starts on pointer down and ends on release or
 * exit. If it runs out first, OnLongTap fires at once; otherwise the click brings OnShortTap.
 */
#include "engine/ui/LongShortTapButton.h"

#include "engine/values/Log.h"

namespace Engine {

bool LongShortTapButton::OnPointerDown(const Pointer& pointer) {
    Control::OnPointerDown(pointer);
    _isLongTap = false;
    _countDown.Stop();
    // Control may have turned the press down, and then nothing is counted.
    if (IsHeld()) _countDown = StartRoutine(CountDown());
    return true;
}

void LongShortTapButton::OnPointerUp(const Pointer& pointer) {
    _countDown.Stop();
    Control::OnPointerUp(pointer);
}

void LongShortTapButton::OnPointerExit(const Pointer& pointer) {
    _countDown.Stop();
    Control::OnPointerExit(pointer);
}

void LongShortTapButton::OnPointerClick(const Pointer&) {
    if (WasHeld() && !_isLongTap && IsWorking()) OnShortTap();
}

bool LongShortTapButton::OnSecondaryClick(const Pointer&) {
    if (IsWorking()) OnLongTap();
    return true;
}

Routine LongShortTapButton::CountDown() {
    co_await Seconds(_longTapDuration);
    if (!IsHeld()) co_return;
    // Set before the event, so that the click after release isn't taken for a short tap as well.
    _isLongTap = true;
    Log::Info("Long tap detected!");
    OnLongTap();
}

}
