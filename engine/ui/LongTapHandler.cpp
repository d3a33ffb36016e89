/*
 * Listens to the Control on the same object and counts down from each press. If no release stops
 * the count, the press is called off and OnLongTap fires.
 */
#include "engine/ui/LongTapHandler.h"

#include "engine/values/Log.h"

namespace Engine {

void LongTapHandler::OnCreate() {
    _button = GetComponent<Control>();
    if (!_button) return;
    _button->OnDown.Add(this, [this] {
        _countDown.Stop();
        _countDown = StartRoutine(CountDown());
    });
    _button->OnUp.Add(this, [this] { _countDown.Stop(); });
}

Routine LongTapHandler::CountDown() {
    co_await Seconds(_longTapDuration);
    Log::Info("Long tap detected!");
    // Its end of the press would stop this routine.
    const Ref<LongTapHandler> self = this;
    _countDown = {};
    if (_button) _button->CallOff();
    // Calling off runs other listeners, which may have removed this component.
    if (self) OnLongTap();
}

}
