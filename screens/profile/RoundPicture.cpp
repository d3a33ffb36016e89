/*
 * Draws the sprite as a square with rounded corners. Three rectangles cover a cross in the middle,
 * and a fan of thin triangles fills each corner, ending in a rim that fades to nothing. Both kinds
 * of piece take their texture place from their place in the square, so the picture runs on
 * unbroken across them.
 */
#include "screens/profile/RoundPicture.h"

#include "engine/draw/Canvas.h"

#include <numbers>

namespace Wirecat {

namespace {

// A side is 1.
constexpr float Radius = 0.25f;
// A quarter circle in 12 pieces makes each 7.5 degrees wide.
constexpr int PiecesOfCorner = 12;
// Pixels over which the rim fades out.
constexpr float Softness = 1.5f;

}

void RoundPicture::OnDraw(Painter& painter) {
    const Vec2 size = Object()->Transform.Size();
    if (Sprite().empty() || !IsInSight(painter, {0, 0, size.X, size.Y})) return;
    Canvas& canvas = *Canvas::Instance;
    const Picture& picture = canvas.Find(Sprite());
    // All pieces meet on whole pixels, so that no seam is seen.
    const float pixels = painter.Scale();
    const auto settle = [pixels](float place) { return std::round(place * pixels) / pixels; };
    const Rect exact = Object()->Transform.RootRect();
    const Vec2 corner{settle(exact.X), settle(exact.Y)};
    // Only the width is read, since the picture is taken to be square. A width of 50.3 from 0 at
    // scale 2 gives 100.6 pixels, settled to 101, so side is 50.5.
    const float side = settle(exact.Right()) - corner.X, round = settle(side * Radius), straight = side - 2 * round;

    // What lies between the corners is drawn in rectangles: without a graphics card only those are scaled smoothly.
    for (const Rect piece : {Rect{round, 0, straight, side}, {0, round, round, straight}, {side - round, round, round, straight}}) {
        // With side 100 and round 25, the first piece is 50 wide and 100 high, and the two beside
        // it are 25 by 50.
        canvas.DrawPart(picture, {piece.X / side, piece.Y / side, piece.Width / side, piece.Height / side}, {},
                        {corner.X + piece.X, corner.Y + piece.Y, piece.Width, piece.Height}, Tint());
    }

    std::vector<Painter::Corner> corners;
    for (const Vec2 outwards : {Vec2{-1, -1}, {1, -1}, {1, 1}, {-1, 1}}) {
        const Vec2 middle = Vec2{side, side} / 2 + outwards * (side / 2 - round);
        const auto at = [&](int piece, float reach, Color tint) {
            const float angle = static_cast<float>(piece) / PiecesOfCorner * std::numbers::pi_v<float> / 2;
            const Vec2 place = middle + outwards * Vec2{std::sin(angle), std::cos(angle)} * reach;
            return Painter::Corner{corner + place, place / side, tint};
        };
        const Color solid = Tint(), gone = Tint().WithAlpha(0);
        // Softness is in pixels, so it is divided by the scale: at scale 2 the rim is 0.75 units
        // wide.
        const float inner = round - Softness / pixels;
        for (int i = 0; i < PiecesOfCorner; i++) {
            const auto in1 = at(i, inner, solid), in2 = at(i + 1, inner, solid), out1 = at(i, round, gone), out2 = at(i + 1, round, gone);
            // One triangle runs from the middle to the inner edge, and two more make up the fading
            // rim.
            corners.insert(corners.end(), {at(0, 0, solid), in1, in2, in1, out1, out2, in1, out2, in2});
        }
    }
    canvas.DrawTriangles(picture, {}, corners);
}

}
