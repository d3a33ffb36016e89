#pragma once

#include "engine/objects/Component.h"

namespace Engine {

// Lets the player move the camera on its object: the place under the pointer stays under it, and when it is let go, so is
// the camera.
class CameraDrag : public Component {
public:
    static void Members(auto&) {}

protected:
    bool OnBeginDrag(const Pointer&) override;
    void OnDrag(const Pointer& pointer) override;

private:
    // The place of the world that was grabbed.
    Vec2 _grabbed;
};

}
