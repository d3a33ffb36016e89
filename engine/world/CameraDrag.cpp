#include "engine/world/CameraDrag.h"

#include "engine/world/Camera.h"

namespace Engine {

bool CameraDrag::OnBeginDrag(const Pointer& pointer) {
    _grabbed = GetComponent<Camera>()->ToWorld(pointer.Position);
    return true;
}

void CameraDrag::OnDrag(const Pointer& pointer) {
    auto* camera = GetComponent<Camera>();
    camera->Look(camera->Position() + _grabbed - camera->ToWorld(pointer.Position), camera->Size());
}

}
