/*
 * Moves the camera smoothly between the whole bench and a close look, which can be fitted around
 * one place. Both ways end in MoveTo, but only MoveCamera changes the remembered state.
 */
#include "screens/building/BuildingCameraMover.h"

namespace Wirecat {

void BuildingCameraMover::MoveCamera(BuildingCameraState state) {
    _currentState = state;
    const bool isNear = state == BuildingCameraState::OpenCategory;
    MoveTo(isNear ? _positionB : _positionA, isNear ? _sizeB : _sizeA);
}

void BuildingCameraMover::ShowNear(const Rect& place, float coveredTop) {
    Padding covered = _covered;
    covered.Top = std::max(covered.Top, coveredTop);
    const Camera& camera = *GetCamera();
    const Vec2 corner = camera.ToWorld(place.Position()), extent = camera.ToWorld({place.Right(), place.Bottom()}) - corner;
    const Vec2 screen = Object()->Parent()->Transform.Size(), room = screen - covered.Sum();
    // What is larger than the room is seen from further away.
    const float fitting = std::min(room.X / extent.X, room.Y / extent.Y), scale = std::min(camera.ScaleAt(_sizeB), fitting);
    // Scale and size are inverse: if the usual scale is 100 but only 80 fits, the size grows to
    // 1.25 times _sizeB.
    const float size = _sizeB * camera.ScaleAt(_sizeB) / scale;
    // The camera stands where it usually does, or as near to that as shows the whole place.
    const Vec2 first = (Vec2{covered.Left, covered.Top} - screen / 2) / scale, last = first + room / scale;
    // Along one axis, if the free room reaches from -4 to 2 around the camera and the place from 1
    // to 3, the camera may stand from 1 to 5.
    const Vec2 least = corner + extent - last, most = corner - first;
    MoveTo({std::max(least.X, std::min(_positionB.X, most.X)), std::max(least.Y, std::min(_positionB.Y, most.Y))}, size);
}

void BuildingCameraMover::MoveTo(Vec2 toPosition, float toSize) {
    Camera* camera = GetCamera();
    const Vec2 position = camera->Position();
    const float size = camera->Size();
    // Ends the earlier movement, which would go on setting the camera against the new one.
    _moving.Kill();
    _moving = Tween::To(this, 0, 1, _duration, [=](float part) {
                  camera->Look(position * (1 - part) + toPosition * part, size * (1 - part) + toSize * part);
              }).Ease(Easing::InOutCubic);
}

}
