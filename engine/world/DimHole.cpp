#include "engine/world/DimHole.h"

#include "engine/draw/Canvas.h"
#include "engine/motion/Tween.h"
#include "engine/objects/World.h"

namespace Engine {

namespace {

constexpr const char* Hole = "dim-hole";
// The colour round the hole of the picture.
constexpr Color Dusk{0x07, 0x14, 0x1A, 0xCC};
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

void DimHole::OnDraw(Painter& painter) {
    const Affine& toRoot = Object()->Transform.ToRoot();
    const Vec2 size = Object()->Transform.Size();
    const Color dusk = Dusk * Tint();
    if (!Target) {
        painter.DrawRect(toRoot, {0, 0, size.X, size.Y}, dusk);
        return;
    }
    Canvas& canvas = Canvas::Current();
    const Picture& hole = canvas.Find(Hole);
    // On whole pixels, or a line shows where the pieces meet.
    const float pixels = painter.Scale(), side = std::round(hole.Size.X * _radius / NearRadius * pixels) / pixels;
    const Vec2 middle = toRoot.Inverse() * Target->Transform.RootRect().Center();
    const float left = std::round((middle.X - side / 2) * pixels) / pixels, top = std::round((middle.Y - side / 2) * pixels) / pixels;
    canvas.DrawPart(hole, {0, 0, 1, 1}, toRoot, {left, top, side, side}, Tint());
    const Rect above{0, 0, size.X, top}, below{0, top + side, size.X, size.Y - top - side}, before{0, top, left, side},
        behind{left + side, top, size.X - left - side, side};
    for (const Rect& rest : {above, below, before, behind}) {
        if (rest.Width > 0 && rest.Height > 0) painter.DrawRect(toRoot, rest, dusk);
    }
}

bool DimHole::IsHit(Vec2 point) const {
    return Graphic::IsHit(point) && !(Target && (Target->Transform.RootRect().Center() - point).Length() < _radius);
}

}
