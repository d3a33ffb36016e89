#include "screens/city/CustomZoomController.h"

#include "engine/app/PointerInput.h"
#include "engine/world/Camera.h"
#include "engine/world/Fingers.h"

namespace Wirecat {

namespace {

// The size at which a pinch does just what its numbers say.
constexpr float UsualSize = 12;
// One notch of the wheel makes everything so much larger.
constexpr float NotchScale = 1.2f;
constexpr float NotchSeconds = 0.15f;
// The size at which the roofs of the city are still sharp, and how far from its middle, to the sides and up or down, a room or
// what can be seen from it still matters more than they do.
constexpr float NearestToRoofs = 19;
constexpr Vec2 RoomReach{900, 600};
// How hard the camera is drawn up from them, a second.
constexpr float Lift = 6;

}

void CustomZoomController::OnUpdate() {
    const std::vector<Vec2> fingers = FingersOnScreen();
    const auto before = std::exchange(_fingers, std::nullopt);
    if (CanZoom && fingers.empty()) RiseFromRoofs();
    if (!CanZoom || fingers.size() != 2 || IsTouchOverUI(fingers[0]) || IsTouchOverUI(fingers[1])) return;
    _fingers = {fingers[0], fingers[1]};
    if (before && *before != *_fingers) Pinch(*before, *_fingers);
}

void CustomZoomController::Pinch(std::pair<Vec2, Vec2> before, std::pair<Vec2, Vec2> now) {
    // The finger that came first may rest on a house, which must not open when it is lifted.
    PointerInput::Instance->CallOff();
    const float apart = (before.first - before.second).Length() - (now.first - now.second).Length();
    const float size = GetComponent<Camera>()->Size();
    const float delta = apart / World::Size().Y * zoomSpeed * touchZoomMultiplier * size / UsualSize;
    ZoomTo(size + delta, (now.first + now.second) / 2);
}

bool CustomZoomController::IsTouchOverUI(Vec2 touch) const {
    const GameObject* hit = PointerInput::Pick(touch);
    return !hit || !hit->IsWithin(*Object());
}

bool CustomZoomController::OnWheel(const Pointer& pointer) {
    if (!CanZoom) return true;
    const float size = GetComponent<Camera>()->Size(), from = _wheeling.IsPlaying() ? _wheelSize : size;
    _wheelSize = Limit(from * std::pow(NotchScale, -pointer.Wheel), pointer.Position);
    _wheeling.Kill();
    _wheeling = Tween::To(this, size, _wheelSize, NotchSeconds, [this, around = pointer.Position](float now) { ZoomTo(now, around); });
    return true;
}

void CustomZoomController::ApplyZoom(float delta) { ZoomTo(GetComponent<Camera>()->Size() + delta, World::Size() / 2); }

void CustomZoomController::ZoomTo(float size, Vec2 around) { GetComponent<Camera>()->Zoom(Limit(size, around), around); }

float CustomZoomController::Limit(float size, Vec2 around) const {
    const auto* camera = GetComponent<Camera>();
    const float nearest = NearestAt(camera->ToWorld(around));
    return std::clamp(size, std::max(minOrthoSize, std::min(nearest, camera->Size())), maxOrthoSize);
}

float CustomZoomController::NearestAt(Vec2 place) const {
    const auto* camera = GetComponent<Camera>();
    const bool isInRoom = std::ranges::any_of(_roomMiddles, [&](const Ref<RendererVisibilityChange>& room) {
        const Vec2 way = place - camera->ToWorld(room->Object()->Transform.RootPosition());
        // The controller of a locked room is disabled.
        return room->IsEnabled() && std::abs(way.X) < RoomReach.X && std::abs(way.Y) < RoomReach.Y;
    });
    return isInRoom ? minOrthoSize : std::max(minOrthoSize, NearestToRoofs);
}

void CustomZoomController::RiseFromRoofs() {
    auto* camera = GetComponent<Camera>();
    const float size = camera->Size(), nearest = NearestAt(camera->Position());
    if (size >= nearest || _wheeling.IsPlaying() || PointerInput::Instance->IsPressedOn(*Object())) return;
    constexpr float almost = 0.02f;
    const float risen = nearest - (nearest - size) * std::exp(-Lift * Clock::RealDelta());
    camera->Look(camera->Position(), nearest - risen < almost ? nearest : risen);
}

}
