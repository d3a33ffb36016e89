#include "engine/ui/Button.h"

namespace Engine {

void Button::Press() {
    if (IsWorking()) OnClick();
}

void Button::OnPointerClick(const Pointer&) {
    if (WasHeld())
        Press();
    else if (!IsInteractable())
        OnRefused();
}

}
