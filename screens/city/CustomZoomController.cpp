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

}

void CustomZoomController::OnUpdate() {
    const std::vector<Vec2> fingers = FingersOnScreen();
    const auto before = std::exchange(_fingers, std::nullopt);
    if (!CanZoom || fingers.size() != 2 || IsTouchOverUI(fingers[0]) || IsTouchOverUI(fingers[1])) return;
    _fingers = {fingers[0], fingers[1]};
    if (before && *before != *_fingers) Pinch(*before, *_fingers);
}

void CustomZoomController::Pinch(std::pair<Vec2, Vec2> before, std::pair<Vec2, Vec2> now) {
    // The finger that came first may rest on a house, which must not open when it is lifted.
    PointerInput::Current().CallOff();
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
    _wheelSize = std::clamp(from * std::pow(NotchScale, -pointer.Wheel), minOrthoSize, maxOrthoSize);
    _wheeling.Kill();
    _wheeling = Tween::To(this, size, _wheelSize, NotchSeconds, [this, around = pointer.Position](float now) { ZoomTo(now, around); });
    return true;
}

void CustomZoomController::ApplyZoom(float delta) { ZoomTo(GetComponent<Camera>()->Size() + delta, World::Size() / 2); }

void CustomZoomController::ZoomTo(float size, Vec2 around) {
    GetComponent<Camera>()->Zoom(std::clamp(size, minOrthoSize, maxOrthoSize), around);
}

}
