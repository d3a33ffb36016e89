#include "engine/world/DimHole.h"

#include "engine/objects/World.h"

namespace Engine {

void DimHole::SetRadius(float radius) {
    _radius = radius;
    World::RequestDraw();
}

std::vector<Dim::Hole> DimHole::Holes() const {
    if (!Target) return {};
    return {Hole::Round(Target->Transform.RootRect().Center(), _radius)};
}

}
