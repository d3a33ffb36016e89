#include "screens/profile/RoundPicture.h"

#include "engine/draw/Canvas.h"

#include <numbers>

namespace Wirecat {

namespace {

// Of a side.
constexpr float Radius = 0.25f;
constexpr int PiecesOfCorner = 12;
// Pixels over which the rim fades out.
constexpr float Softness = 1.5f;

}

void RoundPicture::OnDraw(Painter& painter) {
    const Vec2 size = Object()->Transform.Size();
    if (Sprite().empty() || !IsInSight(painter, {0, 0, size.X, size.Y})) return;
    Canvas& canvas = Canvas::Current();
    const Picture& picture = canvas.Find(Sprite());
    const Affine& toRoot = Object()->Transform.ToRoot();

    // What lies between the corners is drawn in rectangles: without a graphics card only those are scaled smoothly.
    for (const Rect part :
         {Rect{Radius, 0, 1 - 2 * Radius, 1}, {0, Radius, Radius, 1 - 2 * Radius}, {1 - Radius, Radius, Radius, 1 - 2 * Radius}})
        canvas.DrawPart(picture, part, toRoot, {part.X * size.X, part.Y * size.Y, part.Width * size.X, part.Height * size.Y}, Tint());

    const float soft = Softness / (painter.Scale() * std::hypot(toRoot.XX, toRoot.XY) * size.X);
    std::vector<Painter::Corner> corners;
    for (const Vec2 side : {Vec2{-1, -1}, {1, -1}, {1, 1}, {-1, 1}}) {
        const Vec2 middle = Vec2{0.5f, 0.5f} + side * (0.5f - Radius);
        const auto at = [&](int piece, float radius, Color tint) {
            const float angle = static_cast<float>(piece) / PiecesOfCorner * std::numbers::pi_v<float> / 2;
            const Vec2 place = middle + side * Vec2{std::sin(angle), std::cos(angle)} * radius;
            return Painter::Corner{place * size, place, tint};
        };
        const Color gone = Tint().WithAlpha(0);
        const float inner = Radius - soft;
        for (int i = 0; i < PiecesOfCorner; i++) {
            const auto in1 = at(i, inner, Tint()), in2 = at(i + 1, inner, Tint()), out1 = at(i, Radius, gone),
                       out2 = at(i + 1, Radius, gone);
            corners.insert(corners.end(), {at(0, 0, Tint()), in1, in2, in1, out1, out2, in1, out2, in2});
        }
    }
    canvas.DrawTriangles(picture, toRoot, corners);
}

}
