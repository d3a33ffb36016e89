/*
 * Holds what visible components share: a tint that asks for a new frame only when it changes, a
 * pointer test and a rough test of whether drawing is worthwhile.
 */
#include "engine/ui/Graphic.h"

#include "engine/draw/Painter.h"
#include "engine/objects/World.h"

namespace Engine {

namespace {

// How far the largest shadow reaches.
constexpr float Reach = 80;

}

void Graphic::SetTint(Color tint) {
    if (_tint == tint) return;
    _tint = tint;
    World::RequestDraw();
}

bool Graphic::IsHit(Vec2 point) const {
    // The point is brought into the object's own space, so the test also holds for scaled or
    // turned objects.
    const Vec2 place = Object()->Transform.ToRoot().Inverse() * point;
    const Vec2 size = Object()->Transform.Size();
    return BlocksPointer && Rect{0, 0, size.X, size.Y}.Contains(place);
}

bool Graphic::IsInSight(const Painter& painter, const Rect& own) const {
    const Affine& toRoot = Object()->Transform.ToRoot();
    // Few things are turned or mirrored, so those are always drawn.
    if (!toRoot.IsStraight() || toRoot.XX < 0 || toRoot.YY < 0) return true;
    const Vec2 from = toRoot * own.Position(), to = toRoot * Vec2{own.Right(), own.Bottom()};
    const Rect& clip = painter.Clip();
    // The clip is widened on all sides: something that ends 50 units left of it still counts, as
    // its shadow may reach in.
    return from.X < clip.Right() + Reach && from.Y < clip.Bottom() + Reach && to.X > clip.X - Reach && to.Y > clip.Y - Reach;
}

}
