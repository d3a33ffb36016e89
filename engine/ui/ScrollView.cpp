#include "engine/ui/ScrollView.h"

#include "engine/app/PointerInput.h"

namespace Engine {

namespace {

// Units for each notch of the wheel.
constexpr float WheelStep = 150;
// How fast a glide slows down, and how hard ends and goals pull, a second.
constexpr float Friction = 2.2f;
constexpr float Pull = 16;
// Below this speed, or this near to the goal, scrolling ends.
constexpr float RestSpeed = 8;
constexpr float RestDistance = 0.3f;
// A press on content that is at least so fast stops it, and means nothing else.
constexpr float CatchSpeed = 150;
// How quickly the speed of the drag is taken over, a second.
constexpr float SpeedFollow = 20;

// What is pulled beyond an end gives way less and less.
float Resist(float offset, float range, float window) {
    const float inside = std::clamp(offset, 0.0f, range), beyond = std::abs(offset - inside);
    if (beyond == 0 || window <= 0) return offset;
    return inside + std::copysign(window * (1 - 1 / (beyond * 0.55f / window + 1)), offset - inside);
}

// One step of free movement along an axis.
void Glide(float& place, float& speed, float range, std::optional<float> goal, float time) {
    const float end = goal.value_or(std::clamp(place, 0.0f, range)), distance = place - end;
    if (!goal && distance == 0) {
        speed *= std::exp(-Friction * time);
        if (std::abs(speed) < RestSpeed) speed = 0;
        place += speed * time;
        return;
    }
    // Drawn by a spring that doesn't swing.
    const float change = speed + Pull * distance, fade = std::exp(-Pull * time);
    place = end + (distance + change * time) * fade;
    speed = (speed - Pull * change * time) * fade;
    if (std::abs(place - end) < RestDistance && std::abs(speed) < RestSpeed) {
        place = end;
        speed = 0;
    }
}

}

void ScrollView::SetContent(GameObject* content) {
    _content = content;
    if (!_content) return;
    // With its pivot at the top left corner the content grows at its end.
    Transform& transform = _content->Transform;
    const Vec2 corner = transform.LocalRect().Position();
    transform.SetPivot({});
    transform.SetPosition(transform.Position() + corner - transform.LocalRect().Position());
}

Vec2 ScrollView::Offset() const { return _content ? Vec2{} - _content->Transform.LocalRect().Position() : Vec2{}; }

Vec2 ScrollView::Range() const {
    if (!_content) return {};
    const Vec2 more = _content->Transform.Size() - Object()->Transform.Size();
    return {Horizontal ? std::max(0.0f, more.X) : 0, Vertical ? std::max(0.0f, more.Y) : 0};
}

void ScrollView::Put(Vec2 offset) {
    if (_content) _content->Transform.SetPosition(_content->Transform.Position() + Offset() - offset);
}

void ScrollView::SetOffset(Vec2 offset) {
    const Vec2 range = Range();
    _goal.reset();
    Velocity = {};
    Put({std::clamp(offset.X, 0.0f, range.X), std::clamp(offset.Y, 0.0f, range.Y)});
}

void ScrollView::GlideTo(Vec2 offset) {
    const Vec2 range = Range();
    _goal = {std::clamp(offset.X, 0.0f, range.X), std::clamp(offset.Y, 0.0f, range.Y)};
}

void ScrollView::Shift(Vec2 by) {
    Put(Offset() + by);
    _dragOffset += by;
    _lastOffset += by;
    if (_goal) *_goal += by;
}

void ScrollView::Reveal(const GameObject& object) {
    const Affine toOwn = Object()->Transform.ToRoot().Inverse();
    const Rect place = object.Transform.RootRect();
    const Vec2 start = toOwn * place.Position(), end = toOwn * Vec2{place.Right(), place.Bottom()}, window = Object()->Transform.Size();
    const auto by = [](float from, float to, float room) { return from < 0 ? from : std::max(0.0f, std::min(from, to - room)); };
    GlideTo(Offset() + Vec2{by(start.X, end.X, window.X), by(start.Y, end.Y, window.Y)});
}

Vec2 ScrollView::NormalizedPosition() const {
    const Vec2 offset = Offset(), range = Range();
    return {range.X > 0 ? std::clamp(offset.X / range.X, 0.0f, 1.0f) : 0, range.Y > 0 ? std::clamp(offset.Y / range.Y, 0.0f, 1.0f) : 0};
}

void ScrollView::OnUpdate() {
    const float time = Clock::RealDelta();
    Vec2 offset = Offset();
    if (time <= 0) return;
    if (_isDragged) {
        Velocity += ((offset - _lastOffset) / time - Velocity) * std::min(1.0f, SpeedFollow * time);
        _lastOffset = offset;
        return;
    }
    if (!_goal && Velocity.Length() > CatchSpeed && PointerInput::Instance->IsPressedOn(*Object())) PointerInput::Instance->Grab(this);
    if (_isDragged) return;
    const Vec2 before = offset, range = Range();
    Glide(offset.X, Velocity.X, range.X, _goal ? std::optional(_goal->X) : std::nullopt, time);
    Glide(offset.Y, Velocity.Y, range.Y, _goal ? std::optional(_goal->Y) : std::nullopt, time);
    if (_goal && offset == *_goal) _goal.reset();
    if (offset == before) return;
    Put(offset);
    // Something else lies under the mouse now.
    if (!_goal && Velocity == Vec2{}) PointerInput::Instance->LookAgain();
}

void ScrollView::OnLateUpdate() {
    const Vec2 position = NormalizedPosition();
    if (std::exchange(_toldPosition, position) != position) OnScroll(position);
}

void ScrollView::OnDisable() {
    Velocity = {};
    _goal.reset();
    if (std::exchange(_isDragged, false)) OnDragEnd();
}

bool ScrollView::IsHit(Vec2 point) const {
    const Vec2 place = ToOwn(point), size = Object()->Transform.Size();
    return Rect{0, 0, size.X, size.Y}.Contains(place);
}

Vec2 ScrollView::ToOwn(Vec2 rootPoint) const { return Object()->Transform.ToRoot().Inverse() * rootPoint; }

bool ScrollView::CanMove(bool alongX, float by) const {
    const Vec2 offset = Offset(), range = Range();
    const float place = alongX ? offset.X : offset.Y, end = alongX ? range.X : range.Y;
    return by < 0 ? place > RestDistance : place < end - RestDistance;
}

bool ScrollView::OnBeginDrag(const Pointer& pointer) {
    const Vec2 way = ToOwn(pointer.Start) - ToOwn(pointer.Position), range = Range();
    // A press that stops it has no direction yet.
    if (way != Vec2{}) {
        const bool alongX = std::abs(way.X) > std::abs(way.Y);
        if ((alongX ? range.X : range.Y) <= 0) return false;
        // At its end it gives way only if nothing around it can go on.
        if (!CanMove(alongX, alongX ? way.X : way.Y)) {
            for (const GameObject* above = Object()->Parent(); above; above = above->Parent()) {
                const auto* outer = above->GetComponent<ScrollView>();
                if (outer && outer->IsActive() && outer->CanMove(alongX, alongX ? way.X : way.Y)) return false;
            }
        }
    }
    _goal.reset();
    _isDragged = true;
    _dragStart = ToOwn(pointer.Position);
    _dragOffset = _lastOffset = Offset();
    Velocity = {};
    OnDragStart();
    return true;
}

void ScrollView::OnDrag(const Pointer& pointer) {
    if (!_isDragged) return;
    const Vec2 range = Range(), window = Object()->Transform.Size(), offset = _dragOffset + _dragStart - ToOwn(pointer.Position);
    Put({range.X > 0 ? Resist(offset.X, range.X, window.X) : _dragOffset.X,
         range.Y > 0 ? Resist(offset.Y, range.Y, window.Y) : _dragOffset.Y});
}

void ScrollView::OnEndDrag(const Pointer&) {
    if (std::exchange(_isDragged, false)) OnDragEnd();
}

bool ScrollView::OnWheel(const Pointer& pointer) {
    const Vec2 from = _goal.value_or(Offset()), range = Range();
    const float by = -pointer.Wheel * WheelStep;
    const Vec2 step = range.Y > 0 ? Vec2{0, by} : Vec2{by, 0};
    GlideTo(from + step);
    // At its end the wheel turns what lies around it.
    if (*_goal != from) return true;
    _goal.reset();
    return false;
}

}
