/*
 * Ties a picture to its object and keeps the camera's sorted list up to date. A new name gives the
 * object the picture's size and pivot. Whatever may alter the list or its order goes through
 * TellCamera, which does nothing until OnEnable has found a camera.
 */
#include "engine/world/Sprite.h"

#include "engine/draw/Canvas.h"
#include "engine/objects/World.h"
#include "engine/world/Camera.h"
#include "engine/world/Collider.h"

namespace Engine {

void Sprite::SetName(const std::string& name) {
    if (_name == name) return;
    _name = name;
    // An empty name takes the picture away.
    const Picture* const before = std::exchange(_picture, name.empty() ? nullptr : &Canvas::Instance->Find(name));
    // The camera knows only those that show something.
    if (!before != !_picture) TellCamera();
    if (_picture) {
        // The transform wants the pivot as a share of the size: 32 of 64 becomes 0.5.
        Object()->Transform.SetPivot(_picture->Pivot / _picture->Size);
        Object()->Transform.SetSize(_picture->Size);
        if (const Collider* collider = GetComponent<Collider>()) collider->LearnShape();
    }
    World::RequestDraw();
}

void Sprite::SetOrder(int order) {
    if (_order == order) return;
    _order = order;
    TellCamera();
}

void Sprite::OnEnable() {
    _group = Object()->GetComponentInParents<Sprite>();
    _camera = Object()->GetComponentInParents<Camera>();
    TellCamera();
}

void Sprite::OnDisable() { TellCamera(); }

void Sprite::TellCamera() {
    if (_camera) _camera->SortAgain();
}

}
