#include "screens/building/BuildingCameraMover.h"

namespace Wirecat {

void BuildingCameraMover::MoveCamera(BuildingCameraState state) {
    _currentState = state;
    const bool isNear = state == BuildingCameraState::OpenCategory;
    Camera* camera = GetCamera();
    const Vec2 position = camera->Position(), toPosition = isNear ? _positionB : _positionA;
    const float size = camera->Size(), toSize = isNear ? _sizeB : _sizeA;
    _moving.Kill();
    _moving = Tween::To(this, 0, 1, _duration, [=](float part) {
                  camera->Look(position * (1 - part) + toPosition * part, size * (1 - part) + toSize * part);
              }).Ease(Easing::InOutCubic);
}

}
