#pragma once

#include "engine/ui/Control.h"

namespace Engine {

// What can be pressed. A press counts when it is released over the button.
class Button : public Control {
public:
    Event<> OnClick;

    // As if the player had pressed it.
    void Press();

    static void Members(auto& type) { Control::Members(type); }

protected:
    void OnPointerClick(const Pointer& pointer) override;
};

}
