#include "screens/city/Breath.h"

#include "engine/motion/Animation.h"
#include "engine/world/Camera.h"
#include "engine/world/Sprite.h"

#include <numbers>

namespace Wirecat {

namespace {

// Each step draws a part of the world anew, so there are no more than the eye asks for: fewer for a lamp, which reaches far and
// hardly changes.
constexpr double StepsPerSecond = 12, LampStepsPerSecond = 4;
constexpr float LampDims = 0.2f;
// Neighbours don't breathe together: how much later one is for each unit that it stands further to the right.
constexpr float Lag = 0.004f;

}

void Breath::OnUpdate() {
    const double steps = Swells == 0 && Dims <= LampDims ? LampStepsPerSecond : StepsPerSecond;
    const auto step = static_cast<std::int64_t>(Clock::Now() * steps);
    const Camera* camera = Camera::Of(*Object());
    if (std::exchange(_step, step) == step || !camera || !camera->Sees(*Object())) return;
    Transform& transform = Object()->Transform;
    const double time = static_cast<double>(step) / steps - transform.Position().X * Lag;
    const auto part = static_cast<float>(0.5 - 0.5 * std::cos(time / _period * 2 * std::numbers::pi));
    if (Dims > 0) GetComponent<Sprite>()->SetAlpha(1 - Dims * part);
    const auto* animation = GetComponent<Animation>();
    if (Swells > 0 && !(animation && animation->IsPlaying())) transform.SetScale(_size * Vec2{1, 1 + Swells * part});
}

}
