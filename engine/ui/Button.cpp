#include "engine/ui/Button.h"

#include "engine/motion/Tween.h"

namespace Engine {

namespace {

// Larger ones are grounds and no keys.
constexpr float WidestKey = 700;

// A key that can't be pressed shakes its head. One that stands askew, or shakes already, doesn't.
void Shake(GameObject* key) {
    if (key->Transform.Rotation() != 0 || key->Transform.Size().X > WidestKey) return;
    Sequence shaking(key);
    for (const float angle : {-1.6f, 1.6f, -1.0f, 0.6f, 0.0f}) shaking.Append(Tween::Rotate(key, angle, 0.05f));
}

}

void Button::Press() {
    if (IsWorking()) OnClick();
}

void Button::OnPointerClick(const Pointer&) {
    if (WasHeld()) {
        Press();
    } else if (!IsInteractable()) {
        Shake(Object());
        OnRefused();
    }
}

}
