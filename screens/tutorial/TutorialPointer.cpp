/*
 * Places an arrow or a paw beside a rectangle and turns it towards that. Init picks the picture
 * and starts its endless motion; PointAt then chooses a side, works out the tip and lets the
 * object follow it. Choose and PointAt both take the covered area from CoveredFrom, so the sides
 * are judged by the same measure that Covered reports.
 */
#include "screens/tutorial/TutorialPointer.h"

#include "engine/motion/Tween.h"
#include "engine/objects/World.h"

namespace Wirecat {

namespace {

constexpr float BounceHeight = 24, BounceSeconds = 0.7f;
constexpr float PressedScale = 0.85f, PressSeconds = 0.2f, RestSeconds = 0.5f;
constexpr float ScreenEdge = 16;
// The rest is the pointer's shadow.
constexpr float RoomEnough = 0.95f;

// Which way it goes from the target to the pointer.
Vec2 SideOf(TutorialArrowDirection direction) {
    constexpr std::array<Vec2, 4> sides{Vec2{1, 0}, Vec2{-1, 0}, Vec2{0, 1}, Vec2{0, -1}};
    // In the order of the enum, whose value is the index. Y grows downwards: what points Down
    // stands above, at {0, -1}.
    return sides.at(static_cast<std::size_t>(direction));
}

// Both pictures are turned from the one that they were drawn in: the arrow points down, the paw comes from below.
float TurnOf(ClickPointerType type, TutorialArrowDirection direction) {
    const Vec2 side = SideOf(direction);
    // Down gives atan2(0, 1), so 0 degrees, and Left atan2(1, 0), so 90. For the paw 180 is taken
    // off, so that Up gives 0.
    const float turn = std::atan2(side.X, -side.Y) * 180 / std::numbers::pi_v<float>;
    return type == ClickPointerType::Arrow ? turn : turn - 180;
}

Vec2 Clamp(Vec2 point, Vec2 size, float edge) {
    return {std::clamp(point.X, edge, size.X - edge), std::clamp(point.Y, edge, size.Y - edge)};
}

}

void TutorialPointer::Init(ClickPointerType type, TutorialArrowDirection direction) {
    _type = type;
    _wished = _direction = direction;
    picture->SetSprite(type == ClickPointerType::Arrow ? "point-arrow" : "point-paw");
    picture->UseNativeSize();
    GameObject* moved = picture->Object();
    if (type == ClickPointerType::Arrow) {
        Tween::Move(moved, {0, -BounceHeight}, BounceSeconds).Ease(Easing::InOutSine).BackAndForth();
    } else {
        Sequence(moved)
            .Append(Tween::Scale(moved, PressedScale, PressSeconds).Ease(Easing::InQuad))
            .Append(Tween::Scale(moved, 1, PressSeconds).Ease(Easing::OutQuad))
            .Wait(RestSeconds)
            .Loop();
    }
}

Rect TutorialPointer::CoveredFrom(Vec2 tip, Direction direction) const {
    const Affine turned = Affine::Turned(TurnOf(_type, direction));
    const Transform& drawn = picture->Object()->Transform;
    const Vec2 size = drawn.Size(), corner = drawn.Pivot() * size * -1;
    // Two opposite corners are enough, as all turns are quarter turns. A picture of 100 by 120
    // with pivot (0.5, 1), pointing Down at (300, 400), covers x 250 to 350 and y 256 to 400, with
    // 24 of that for the bounce.
    const Vec2 one = tip + turned * (corner - Vec2{0, BounceHeight}), other = tip + turned * (corner + size);
    return {std::min(one.X, other.X), std::min(one.Y, other.Y), std::abs(other.X - one.X), std::abs(other.Y - one.Y)};
}

TutorialPointer::Direction TutorialPointer::Choose(const Rect& place, float distance, const std::vector<Rect>& inSight) const {
    const Rect screen{0, 0, World::Size().X, World::Size().Y};
    const auto area = [](const Rect& rect) { return rect.Width * rect.Height; };
    // The part of it that finds room.
    const auto room = [&](Direction direction) {
        const Rect covered = CoveredFrom(place.Center() + SideOf(direction) * (place.Size() / 2 + Vec2{distance, distance}), direction);
        float free = area(covered.Cut(screen));
        for (const Rect& other : inSight) free -= area(covered.Cut(other));
        // Capped, so that sides with 95% or more free count as equal. max_element returns the
        // first of equals, and the current side heads the list: at 0.96 it stays, though another
        // has 1.
        return std::min(free / area(covered), RoomEnough);
    };
    // It stays on its side for as long as it can.
    const std::array directions{_direction, _wished, Direction::Down, Direction::Up, Direction::Left, Direction::Right};
    return *std::ranges::max_element(directions, {}, room);
}

void TutorialPointer::PointAt(const Rect& place, float distance, const std::vector<Rect>& inSight) {
    const Vec2 screen = World::Size(), middle = place.Center(), seen = Clamp(middle, screen, ScreenEdge);
    Vec2 tip = seen;
    if (seen == middle) {
        _direction = Choose(place, distance, inSight);
        tip += SideOf(_direction) * (place.Size() / 2 + Vec2{distance, distance});
    } else if (std::abs(middle.X - seen.X) > std::abs(middle.Y - seen.Y)) {
        // On a screen 1280 wide a middle at x 1500 is clamped to 1264, and from there it points
        // Right.
        _direction = middle.X < 0 ? Direction::Left : Direction::Right;
    } else {
        _direction = middle.Y < 0 ? Direction::Up : Direction::Down;
    }
    // Begins at the first tip, so that it doesn't come in from elsewhere.
    if (!_tip) _tip.emplace(tip);
    _covered = CoveredFrom(tip, _direction);
    Object()->Transform.SetRotation(TurnOf(_type, _direction));
    Object()->Transform.SetRootPosition(_tip->Follow(tip));
}

}
