/*
 * Gives a dimmed layer one round hole over the middle of the target's rectangle, or none without a
 * target. The radius is set at once or shrinks from 1200 to 344 through SetRadius, which asks for
 * a new drawing each time.
 */
#include "engine/world/DimHole.h"

#include "engine/motion/Tween.h"
#include "engine/objects/World.h"

namespace Engine {

namespace {

// Beyond the edges of any screen.
constexpr float WideRadius = 1200;
constexpr float ClosingSeconds = 0.5f;

}

void DimHole::SetRadius(float radius) {
    _radius = radius;
    World::RequestDraw();
}

void DimHole::CloseIn() {
    Tween::To(this, WideRadius, NearRadius, ClosingSeconds, [this](float radius) { SetRadius(radius); });
}

std::vector<Dim::Hole> DimHole::Holes() const {
    if (!Target) return {};
    return {Hole::Round(Target->Transform.RootRect().Center(), _radius)};
}

}
