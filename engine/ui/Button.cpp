/*
 * Raises OnClick for a press that wasn't called off. Only the button's own switch, not a group's,
 * makes it shake and raise OnRefused.
 */
#include "engine/ui/Button.h"

#include "engine/ui/Shake.h"

namespace Engine {

void Button::Press() {
    if (IsWorking()) OnClick();
}

void Button::OnPointerClick(const Pointer&) {
    if (WasHeld()) {
        Press();
    } else if (!IsInteractable()) {
        Shake(*Object());
        OnRefused();
    }
}

}
