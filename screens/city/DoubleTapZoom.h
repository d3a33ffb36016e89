/*
 * Keeps the time of the last tap and, when the next follows within 0.3 seconds, sends the camera
 * there through the MainCameraFocus on the same object.
 */
#pragma once

#include "engine/objects/Component.h"
#include "foundation/Names.h"

namespace Wirecat {

// Two quick taps on the world bring the camera to that place.
class DoubleTapZoom : public Component {
public:
    void FocusAndZoom(Vec2 targetPosition);

    static void Members(auto& type) {
        type.Field("zoomAmount", &DoubleTapZoom::zoomAmount).Field("zoomDuration", &DoubleTapZoom::zoomDuration);
    }

protected:
    bool OnPointerDown(const Pointer&) override { return true; }
    void OnPointerClick(const Pointer& pointer) override;

private:
    float zoomAmount = 5;
    float zoomDuration = 1;
    // So far back that the first tap can't count as a second.
    double _lastTapTime = std::numeric_limits<double>::lowest();
};

}
