#pragma once

#include "engine/objects/Component.h"

namespace Engine {

// Lets the player move the camera on its object: the place under the pointer stays under it. When it is let go the camera
// glides on a little, until it is held again.
class CameraDrag : public Component {
public:
    static void Members(auto&) {}

protected:
    void OnUpdate() override;
    void OnDisable() override;
    bool OnBeginDrag(const Pointer&) override;
    void OnDrag(const Pointer& pointer) override;
    void OnEndDrag(const Pointer&) override { _isDragged = false; }

private:
    // The place of the world that was grabbed.
    Vec2 _grabbed;
    bool _isDragged = false;
    // How fast the camera moves, in the world's units a second.
    Vec2 _speed;
    Vec2 _lastPosition;
};

}
