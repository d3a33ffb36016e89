/*
 * Paints the dark layer as rows of rectangles that leave out the holes, then lays a smooth rim of
 * triangles over each hole's stepped edge. The fill and the pointer test share Hole::InsetAt, so
 * they agree on the shape up to the height of a row. Holes() is asked anew for each drawing and
 * each test, so a subclass may move its holes freely.
 */
#include "engine/ui/Dim.h"

#include "engine/draw/Painter.h"

namespace Engine {

namespace {

constexpr Color Night{0x07, 0x14, 0x1A, 0xCC};
constexpr Color Rim{0xFF, 0xF3, 0xDC};
// The rim covers the steps that the hole's edge is made of.
constexpr float StepHeight = 2;
constexpr float RimWidth = 6;
constexpr int PointsPerCorner = 24;

// A point of the hole's edge, and the direction away from the hole.
struct EdgePoint {
    Vec2 Place, Outwards;
};

std::vector<EdgePoint> Edge(const Dim::Hole& hole) {
    std::vector<EdgePoint> points;
    const Rect& place = hole.Place;
    const float corner = hole.Corner;
    // Clockwise from the right end of the upper edge.
    const std::array<Vec2, 4> middles{Vec2{place.Right() - corner, place.Y + corner}, Vec2{place.Right() - corner, place.Bottom() - corner},
                                      Vec2{place.X + corner, place.Bottom() - corner}, Vec2{place.X + corner, place.Y + corner}};
    for (std::size_t i = 0; i < middles.size(); i++) {
        for (int k = 0; k <= PointsPerCorner; k++) {
            // Each corner covers a quarter turn. Turn 0 points up, as y grows downwards, and the
            // second corner begins at a half pi, pointing right. The straight sides need no points
            // of their own: they join the last point of one corner to the first of the next.
            const float turn = (static_cast<float>(i) + static_cast<float>(k) / PointsPerCorner) * std::numbers::pi_v<float> / 2;
            const Vec2 outwards{std::sin(turn), -std::cos(turn)};
            points.push_back({middles[i] + outwards * corner, outwards});
        }
    }
    return points;
}

}

float Dim::Hole::InsetAt(float y) const {
    // How deep the height lies in the upper or lower corner; zero or less means the straight part.
    // With a corner of 10 and a height 4 below the top it is 6, and the inset is 10 - sqrt(100 -
    // 36) = 2.
    const float intoCorner = Corner - std::min(y - Place.Y, Place.Bottom() - y);
    return intoCorner <= 0 ? 0 : Corner - std::sqrt(std::max(0.0f, Corner * Corner - intoCorner * intoCorner));
}

bool Dim::Hole::Contains(Vec2 point) const {
    if (!Place.Contains(point)) return false;
    const float inset = InsetAt(point.Y);
    return point.X >= Place.X + inset && point.X < Place.Right() - inset;
}

void Dim::OnDraw(Painter& painter) {
    const std::vector<Hole> holes = Holes();
    // The night comes first, since the inner half of each rim lies in the hole and the outer half
    // on the dark.
    DrawNight(painter, Object()->Transform.RootRect(), holes, Night * Tint());
    for (const Hole& hole : holes) DrawRim(painter, hole, holes, Rim * Tint());
}

void Dim::DrawNight(Painter& painter, const Rect& place, const std::vector<Hole>& holes, Color color) {
    // Rows meet on whole pixels, or lines show between them.
    const float pixels = painter.Scale(), step = std::round(StepHeight * pixels) / pixels;
    const auto whole = [pixels](float y) { return std::round(y * pixels) / pixels; };
    std::vector<std::pair<float, float>> gaps;
    for (float y = place.Y, next; y < place.Bottom(); y = next) {
        // A row reaches to the bottom unless a hole cuts it short: one further down ends it where
        // that hole begins, one beside it after a single step. So stretches without holes take one
        // rectangle.
        next = place.Bottom();
        gaps.clear();
        for (const Hole& hole : holes) {
            if (whole(hole.Place.Y) > y) {
                next = std::min(next, whole(hole.Place.Y));
            } else if (const float middle = y + step / 2; middle < hole.Place.Bottom()) {
                next = std::min(next, y + step);
                const float inset = hole.InsetAt(middle);
                gaps.emplace_back(hole.Place.X + inset, hole.Place.Right() - inset);
            }
        }
        // Sorted by their left ends, gaps may overlap. After 10 to 50, a gap from 30 to 40 fills
        // nothing and leaves x at 50, so no part is painted twice, which would show in a
        // translucent colour.
        std::ranges::sort(gaps);
        float x = place.X;
        const auto fillTo = [&](float end) {
            if (end > x) painter.DrawRect({}, {x, y, end - x, next - y}, color);
        };
        for (const auto& [begin, end] : gaps) {
            fillTo(std::min(begin, place.Right()));
            x = std::max(x, end);
        }
        fillTo(place.Right());
    }
}

void Dim::DrawRim(Painter& painter, const Hole& hole, const std::vector<Hole>& all, Color color) {
    // It fades within a unit at both sides, so that it is smooth.
    const std::array<std::pair<float, Color>, 4> lines{{{-RimWidth / 2 - 0.5f, color.WithAlpha(0)},
                                                        {-RimWidth / 2 + 0.5f, color},
                                                        {RimWidth / 2 - 0.5f, color},
                                                        {RimWidth / 2 + 0.5f, color.WithAlpha(0)}}};
    const std::vector<EdgePoint> edge = Edge(hole);
    const auto isInAnother = [&](Vec2 point) {
        // The hole is told from the others by its address, so it must be an element of the list,
        // not a copy.
        return std::ranges::any_of(all, [&](const Hole& other) { return &other != &hole && other.Contains(point); });
    };
    std::vector<Painter::Corner> corners;
    for (std::size_t i = 0; i < edge.size(); i++) {
        // The last point joins the first again, which closes the upper side.
        const EdgePoint &from = edge[i], &to = edge[(i + 1) % edge.size()];
        // Pieces inside another hole are left out, so that overlapping holes get one outline
        // around both.
        if (isInAnother((from.Place + to.Place) / 2)) continue;
        for (std::size_t k = 0; k + 1 < lines.size(); k++) {
            const auto corner = [&](const EdgePoint& point, std::size_t line) {
                return Painter::Corner{point.Place + point.Outwards * lines[line].first, {}, lines[line].second};
            };
            const std::array<Painter::Corner, 4> piece{corner(from, k), corner(from, k + 1), corner(to, k + 1), corner(to, k)};
            for (const int index : {0, 1, 2, 0, 2, 3}) corners.push_back(piece[static_cast<std::size_t>(index)]);
        }
    }
    painter.DrawTriangles(Painter::White, {}, corners);
}

bool Dim::IsHit(Vec2 point) const {
    return Graphic::IsHit(point) && std::ranges::none_of(Holes(), [point](const Hole& hole) { return hole.Contains(point); });
}

}
