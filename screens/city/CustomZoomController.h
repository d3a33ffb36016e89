#pragma once

#include "engine/motion/Tween.h"
#include "foundation/Names.h"

namespace Wirecat {

// Lets the player come nearer and go away, within limits: with the wheel or with two fingers, and always towards the place
// under them. The farther away the camera is, the more a step does.
class CustomZoomController : public Component {
public:
    bool CanZoom = true;

    // Zooms by so much, towards the middle of the screen.
    void ApplyZoom(float delta);
    // What two fingers do that move from the first pair of places to the second.
    void Pinch(std::pair<Vec2, Vec2> before, std::pair<Vec2, Vec2> now);
    bool IsTouchOverUI(Vec2 touch) const;

    static void Members(auto& type) {
        type.Field("zoomSpeed", &CustomZoomController::zoomSpeed)
            .Field("minOrthoSize", &CustomZoomController::minOrthoSize)
            .Field("maxOrthoSize", &CustomZoomController::maxOrthoSize)
            .Field("touchZoomMultiplier", &CustomZoomController::touchZoomMultiplier);
    }

protected:
    void OnUpdate() override;
    void OnDisable() override { _wheeling.Kill(); }
    bool OnWheel(const Pointer& pointer) override;

private:
    void ZoomTo(float size, Vec2 around);

    float zoomSpeed = 2;
    float minOrthoSize = 5;
    float maxOrthoSize = 15;
    float touchZoomMultiplier = 7;
    // The wheel's glide, and where it ends.
    Tween _wheeling;
    float _wheelSize = 0;
    // Where the two fingers were in the last frame.
    std::optional<std::pair<Vec2, Vec2>> _fingers;
};

}
