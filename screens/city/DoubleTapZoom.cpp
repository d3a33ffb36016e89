#include "screens/city/DoubleTapZoom.h"

#include "screens/city/MainCameraFocus.h"

namespace Wirecat {

namespace {

constexpr double DoubleTapDelay = 0.3;

}

void DoubleTapZoom::OnPointerClick(const Pointer& pointer) {
    // Whoever furnishes a room taps beside it too, and means to stay there.
    if (!GetComponent<CameraDrag>()->IsEnabled()) return;
    const double now = Clock::Now();
    if (now - std::exchange(_lastTapTime, now) < DoubleTapDelay) FocusAndZoom(GetComponent<Camera>()->ToWorld(pointer.Position));
}

void DoubleTapZoom::FocusAndZoom(Vec2 targetPosition) {
    const float size = std::max(zoomAmount, GetComponent<CustomZoomController>()->NearestAt(targetPosition));
    // The target is given relative to the camera's own object, which lies at the world's origin.
    GetComponent<MainCameraFocus>()->Focus({Object(), targetPosition, size}, false, zoomDuration);
}

}
