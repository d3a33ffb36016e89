#include "screens/tutorial/TutorialLight.h"

#include "engine/time/Clock.h"

namespace Wirecat {

namespace {

// A larger step in one frame is a jump and no scrolling.
constexpr float Jump = 60;
constexpr float CatchUpPerSecond = 9;
// A circle around something wider would leave half of the screen in the light.
constexpr float LargestRadius = 150;
constexpr float RoomInCircle = 6, RoomInFrame = 12;
constexpr float LargestCorner = 32;

}

Vec2 SoftPlace::Follow(Vec2 goal) {
    if ((goal - _last).Length() > Jump) _behind += _last - goal;
    _last = goal;
    _behind = _behind * std::exp(-CatchUpPerSecond * Clock::Delta());
    if (_behind.Length() < 0.5f) _behind = {};
    return goal + _behind;
}

Dim::Hole SoftLight::Follow(const Dim::Hole& goal) {
    const Vec2 corner = _corner.Follow(goal.Place.Position()), size = _size.Follow(goal.Place.Size());
    // It is as round on the way as in the end.
    const float roundness = goal.Corner / std::min(goal.Place.Width, goal.Place.Height);
    return {{corner.X, corner.Y, size.X, size.Y}, roundness * std::min(size.X, size.Y)};
}

void TutorialLight::Light(std::vector<Hole> holes) {
    if (holes == _holes) return;
    _holes = std::move(holes);
    World::RequestDraw();
}

Dim::Hole TutorialLight::Frame(const Rect& place, float room) {
    const Rect wide{place.X - room, place.Y - room, place.Width + 2 * room, place.Height + 2 * room};
    return {wide, std::min({LargestCorner, wide.Width / 2, wide.Height / 2})};
}

Dim::Hole TutorialLight::Around(const Rect& place) {
    const float radius = place.Size().Length() / 2 + RoomInCircle;
    return radius <= LargestRadius ? Hole::Round(place.Center(), radius) : Frame(place, RoomInFrame);
}

bool TutorialLight::IsOpen(Vec2 point) const {
    return std::ranges::any_of(_openings, [point](const Rect& place) { return place.Contains(point); });
}

bool TutorialLight::IsHit(Vec2 point) const { return Graphic::IsHit(point) && !IsOpen(point); }

}
