#pragma once

#include "engine/ui/Control.h"

namespace Engine {

// Tells a short tap, on release, from a long one, which comes while the finger is still down. The mouse's other button is a long
// tap too.
class LongShortTapButton : public Control {
public:
    Event<> OnShortTap;
    Event<> OnLongTap;

    void ResetPointerState() { CallOff(); }

    static void Members(auto& type) {
        Control::Members(type);
        type.Field("_longTapDuration", &LongShortTapButton::_longTapDuration);
    }

protected:
    bool OnPointerDown(const Pointer& pointer) override;
    void OnPointerUp(const Pointer& pointer) override;
    void OnPointerExit(const Pointer& pointer) override;
    void OnPointerClick(const Pointer& pointer) override;
    bool OnSecondaryClick(const Pointer& pointer) override;

private:
    Routine CountDown();

    float _longTapDuration = 1;
    bool _isLongTap = false;
    RoutineHandle _countDown;
};

}
