/*
 * Turns a held Control into repeated onPush events, with a routine that starts on press and is
 * stopped on release. The Control has to sit on the same object, as it is looked up once in
 * OnCreate and used right away.
 */
#pragma once

#include "engine/time/Waits.h"
#include "engine/ui/Control.h"
#include "foundation/Names.h"

namespace Wirecat {

// Makes the key beside it act at once when it is pressed, and again and again while it is held.
class PushButton : public Component {
public:
    Event<> onPush;

    static void Members(auto& type) {
        type.Field("pushAndHoldDelay", &PushButton::pushAndHoldDelay)
            .Field("pushAndHoldRepeatInterval", &PushButton::pushAndHoldRepeatInterval)
            .Field("repeatPushAndHold", &PushButton::repeatPushAndHold);
    }

protected:
    void OnCreate() override {
        auto* key = GetComponent<Control>();
        key->OnDown.Add(this, [this] {
            onPush();
            if (repeatPushAndHold) StartRoutine(Repeat());
        });
        key->OnUp.Add(this, [this] { StopRoutines(); });
    }

private:
    // With the default times, a key held for 0.3 seconds pushes at 0, 0.18 and 0.25.
    Routine Repeat() {
        co_await Seconds(pushAndHoldDelay);
        for (;;) {
            onPush();
            co_await Seconds(pushAndHoldRepeatInterval);
        }
    }

    float pushAndHoldDelay = 0.18f;
    float pushAndHoldRepeatInterval = 0.07f;
    bool repeatPushAndHold = true;
};

}
