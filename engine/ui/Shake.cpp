#include "engine/ui/Shake.h"

#include "engine/motion/Tween.h"

namespace Engine {

namespace {

// Larger controls are whole areas, which would look odd shaking.
constexpr float WidestKey = 700;

}

void Shake(GameObject& key) {
    if (key.Transform.Rotation() != 0 || key.Transform.Size().X > WidestKey) return;
    Sequence shaking(&key);
    for (const float angle : {-1.6f, 1.6f, -1.0f, 0.6f, 0.0f}) shaking.Append(Tween::Rotate(&key, angle, 0.05f));
}

}
