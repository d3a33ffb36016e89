#pragma once

#include "engine/motion/Tween.h"
#include "foundation/Names.h"
#include "screens/rooms/RendererVisibilityChange.h"

namespace Wirecat {

// Lets the player come nearer and go away, within limits: with the wheel or with two fingers, and always towards the place
// under them. The farther away the camera is, the more a step does. The city's roofs were drawn to be seen from above: whoever
// gets too near to them, away from the rooms, is taken up again.
class CustomZoomController : public Component {
public:
    bool CanZoom = true;

    // Zooms by so much, towards the middle of the screen.
    void ApplyZoom(float delta);
    // What two fingers do that move from the first pair of places to the second.
    void Pinch(std::pair<Vec2, Vec2> before, std::pair<Vec2, Vec2> now);
    bool IsTouchOverUI(Vec2 touch) const;
    // The smallest size at which a place of the world is worth looking at.
    float NearestAt(Vec2 place) const;

    static void Members(auto& type) {
        type.Field("zoomSpeed", &CustomZoomController::zoomSpeed)
            .Field("minOrthoSize", &CustomZoomController::minOrthoSize)
            .Field("maxOrthoSize", &CustomZoomController::maxOrthoSize)
            .Field("touchZoomMultiplier", &CustomZoomController::touchZoomMultiplier)
            .Field("_roomMiddles", &CustomZoomController::_roomMiddles);
    }

protected:
    void OnUpdate() override;
    void OnDisable() override { _wheeling.Kill(); }
    bool OnWheel(const Pointer& pointer) override;

private:
    void ZoomTo(float size, Vec2 around);
    // As near as one may come to what lies there on the screen, but for those who are nearer already.
    float Limit(float size, Vec2 around) const;
    void RiseFromRoofs();

    float zoomSpeed = 2;
    float minOrthoSize = 5;
    float maxOrthoSize = 15;
    float touchZoomMultiplier = 7;
    std::vector<Ref<RendererVisibilityChange>> _roomMiddles;
    // The wheel's glide, and where it ends.
    Tween _wheeling;
    float _wheelSize = 0;
    // Where the two fingers were in the last frame.
    std::optional<std::pair<Vec2, Vec2>> _fingers;
};

}
