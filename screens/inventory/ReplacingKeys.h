#pragma once

#include "engine/time/Waits.h"
#include "engine/ui/CanvasGroup.h"

namespace Wirecat {

// Keys that take the place of another one. They wait a moment before they can be pressed: a quick second press on that one isn't
// meant for them.
class ReplacingKeys : public CanvasGroup {
public:
    static void Members(auto& type) { CanvasGroup::Members(type); }

protected:
    void OnEnable() override { StartRoutine(Wait()); }

private:
    Routine Wait() {
        Interactable = false;
        co_await Seconds(0.4);
        Interactable = true;
    }
};

}
