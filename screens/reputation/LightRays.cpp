#include "screens/reputation/LightRays.h"

#include "engine/draw/Painter.h"

#include <numbers>

namespace Wirecat {

namespace {

constexpr int Count = 14;
// The widths of the rays, which are broad and narrow in turn, as parts of the distance to the next one.
constexpr float Broad = 0.62f;
constexpr float Narrow = 0.4f;
// Where they begin, and how far the glow in the middle reaches, of the way to the edge.
constexpr float Start = 0.06f;
constexpr float GlowReach = 0.62f;
constexpr float RayAlpha = 0.75f;
constexpr float GlowAlpha = 0.5f;

}

void LightRays::OnDraw(Painter& painter) {
    const Vec2 middle = Object()->Transform.Size() / 2;
    if (!IsInSight(painter, {0, 0, middle.X * 2, middle.Y * 2})) return;
    // Turns are counted in rays.
    const auto at = [&](float turn, float reach, float alpha) {
        const float angle = turn / Count * 2 * std::numbers::pi_v<float>;
        return Painter::Corner{middle + Vec2{std::cos(angle), std::sin(angle)} * middle * reach, {}, Tint().WithAlpha(alpha * Alpha())};
    };
    std::vector<Painter::Corner> corners;
    for (int i = 0; i < Count; i++) {
        const auto ray = static_cast<float>(i);
        corners.insert(corners.end(), {at(0, 0, GlowAlpha), at(ray, GlowReach, 0), at(ray + 1, GlowReach, 0)});
        // It ends in a sliver on each side, which makes its edges smooth.
        const auto start = at(ray, Start, RayAlpha), end = at(ray, 1, 0);
        for (const float side : {-0.5f, 0.5f}) {
            const float edge = ray + side * (i % 2 == 0 ? Broad : Narrow);
            const auto sideStart = at(edge, Start, 0), sideEnd = at(edge, 1, 0);
            corners.insert(corners.end(), {start, sideStart, sideEnd, start, sideEnd, end});
        }
    }
    painter.DrawTriangles(Painter::White, Object()->Transform.ToRoot(), corners);
}

}
