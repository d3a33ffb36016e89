#include "engine/ui/Graphic.h"

#include "engine/objects/World.h"

namespace Engine {

void Graphic::SetTint(Color tint) {
    if (_tint == tint) return;
    _tint = tint;
    World::RequestDraw();
}

bool Graphic::IsHit(Vec2 point) const {
    const Vec2 place = Object()->Transform.ToRoot().Inverse() * point;
    const Vec2 size = Object()->Transform.Size();
    return BlocksPointer && Rect{0, 0, size.X, size.Y}.Contains(place);
}

}
