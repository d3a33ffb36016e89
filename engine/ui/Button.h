#pragma once

#include "engine/ui/Control.h"

namespace Engine {

// What can be pressed. A press counts when it is released over the button.
class Button : public Control {
public:
    Event<> OnClick;
    // It was pressed while it is switched off: the moment to tell why.
    Event<> OnRefused;

    // Does what a press of the player would do.
    void Press();

    static void Members(auto& type) { Control::Members(type); }

protected:
    void OnPointerClick(const Pointer& pointer) override;
};

}
