#include "engine/world/CameraDrag.h"

#include "engine/app/PointerInput.h"
#include "engine/world/Camera.h"

namespace Engine {

namespace {

// How fast a glide slows down, and how quickly the speed of the drag is taken over, a second.
constexpr float Friction = 6;
constexpr float SpeedFollow = 20;

}

void CameraDrag::OnUpdate() {
    const float time = Clock::RealDelta();
    auto* camera = GetComponent<Camera>();
    const Vec2 position = camera->Position();
    if (time <= 0) return;
    if (_isDragged) {
        _speed += ((position - _lastPosition) / time - _speed) * std::min(1.0f, SpeedFollow * time);
        _lastPosition = position;
        return;
    }
    if (_speed == Vec2{}) return;
    _speed = _speed * std::exp(-Friction * time);
    camera->Look(position + _speed * time, camera->Size());
    // The more of the world is seen, the slower the same speed looks.
    const bool isSlow = _speed.Length() < camera->Size();
    if (!isSlow && camera->Position() != position && !PointerInput::Instance->IsPressedOn(*Object())) return;
    _speed = {};
    // Something else lies under the mouse now.
    PointerInput::Instance->LookAgain();
}

void CameraDrag::OnDisable() {
    _isDragged = false;
    _speed = {};
}

bool CameraDrag::OnBeginDrag(const Pointer& pointer) {
    auto* camera = GetComponent<Camera>();
    _grabbed = camera->ToWorld(pointer.Position);
    _lastPosition = camera->Position();
    _speed = {};
    _isDragged = true;
    return true;
}

void CameraDrag::OnDrag(const Pointer& pointer) {
    auto* camera = GetComponent<Camera>();
    camera->Look(camera->Position() + _grabbed - camera->ToWorld(pointer.Position), camera->Size());
}

}
