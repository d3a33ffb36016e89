#pragma once

#include "engine/ui/Control.h"

namespace Engine {

// Adds a long tap to the button beside it, which then hears nothing of that press.
class LongTapHandler : public Component {
public:
    Event<> OnLongTap;

    void ResetPointerState() { _countDown.Stop(); }

    static void Members(auto& type) { type.Field("_longTapDuration", &LongTapHandler::_longTapDuration); }

protected:
    void OnCreate() override;

private:
    Routine CountDown();

    float _longTapDuration = 1;
    Ref<Control> _button;
    RoutineHandle _countDown;
};

}
