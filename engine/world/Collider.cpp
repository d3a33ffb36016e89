/*
 * Decides whether a point of the root lies on an object: within the corners that SetShape read
 * from text or, without any, on the shape of the picture that its sprite shows. While it is
 * enabled it stands in the list of the camera above it. A hit counts only when that camera picks
 * this very collider.
 */
#include "engine/world/Collider.h"

#include "engine/draw/Canvas.h"
#include "engine/values/Exception.h"
#include "engine/values/Number.h"
#include "engine/values/Text.h"
#include "engine/world/Camera.h"
#include "engine/world/Sprite.h"

namespace Engine {

void Collider::SetShape(const std::string& corners) {
    _shape = corners;
    _corners.clear();
    if (corners.empty()) return;
    for (const std::string& corner : Text::Split(corners, ",")) {
        const std::vector<std::string> numbers = Text::Split(Text::Trim(corner), " ");
        const auto x = Number::Parse<float>(numbers.front()), y = Number::Parse<float>(numbers.back());
        if (numbers.size() != 2 || !x || !y) throw ArgumentException("\"" + corner + "\" is no corner");
        _corners.push_back({*x, *y});
    }
}

void Collider::OnEnable() {
    _sprite = GetComponent<Sprite>();
    _camera = Camera::Of(*Object());
    if (_camera) _camera->_colliders.push_back(this);
    LearnShape();
}

// The picture's shape is prepared ahead of the first press, and only where no corners take its
// place.
void Collider::LearnShape() const {
    if (_sprite && _sprite->Shown() && _corners.empty()) Canvas::Instance->PrepareShape(*_sprite->Shown());
}

void Collider::OnDisable() {
    if (_camera) std::erase(_camera->_colliders, this);
}

int Collider::Rank() const { return _sprite ? _sprite->_rank : 0; }

bool Collider::Covers(Vec2 point) const {
    const Transform& transform = Object()->Transform;
    // A flat transform has no inverse to lead the point back.
    if (transform.ToRoot().IsFlat()) return false;
    const Vec2 place = transform.ToRoot().Inverse() * point, size = transform.Size();
    // Corners count from the pivot: at a size of 100 by 50 with the pivot at 0.5 0.5, the place 60
    // 25 becomes 10 0.
    if (!_corners.empty()) return IsWithinCorners(place - size * transform.Pivot());
    const Picture* picture = _sprite ? _sprite->Shown() : nullptr;
    return picture && Rect{0, 0, size.X, size.Y}.Contains(place) && Canvas::Instance->Shape(*picture).Covers(place / size);
}

bool Collider::IsWithinCorners(Vec2 fromPivot) const {
    // Within the shape a line to one side crosses its edges an odd number of times.
    bool isInside = false;
    // With the corners 0 0, 64 32, -64 32 and the point 0 16, the edges are met at -32 and 32.
    // Only 32 lies beyond the point: one crossing, so it is inside. Level edges never pass the
    // first test, which keeps the division from zero.
    for (std::size_t i = 0, before = _corners.size() - 1; i < _corners.size(); before = i++) {
        const Vec2 a = _corners[i], b = _corners[before];
        if ((a.Y > fromPivot.Y) != (b.Y > fromPivot.Y) && fromPivot.X < a.X + (b.X - a.X) * (fromPivot.Y - a.Y) / (b.Y - a.Y))
            isInside = !isInside;
    }
    return isInside;
}

bool Collider::IsHit(Vec2 point) const { return _camera && _camera->Pick(point) == this; }

}
