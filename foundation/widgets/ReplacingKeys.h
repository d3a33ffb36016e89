#pragma once

#include "engine/time/Waits.h"
#include "engine/ui/CanvasGroup.h"

namespace Wirecat {

// Keys that appear under the pointer, or begin to mean something else. They don't answer for their first half second, as a hasty press
// is still meant for what was there before.
//
//     <Row name="Keys" component="ReplacingKeys">
//
// They wait by themselves whenever they appear. Whoever gives them another meaning while they are seen calls Wait.
class ReplacingKeys : public CanvasGroup {
public:
    void Wait() {
        _waiting.Stop();
        _waiting = StartRoutine(WaitForFinger());
    }

    static void Members(auto& type) {
        CanvasGroup::Members(type);
        type.Field("seconds", &ReplacingKeys::_seconds);
    }

protected:
    void OnEnable() override { Wait(); }

private:
    Routine WaitForFinger() {
        Interactable = false;
        co_await Seconds(_seconds);
        Interactable = true;
    }

    float _seconds = 0.5f;
    RoutineHandle _waiting;
};

}
