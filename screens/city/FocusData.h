#pragma once

#include "engine/objects/GameObject.h"
#include "foundation/Names.h"

namespace Wirecat {

// What the camera looks at: an object of the world, how far beside it, and from how near. Half of the screen's height is the
// size; 12 shows a room.
struct FocusData {
    Ref<GameObject> Target;
    Vec2 Offset;
    float OrthoSize = 12;
};

// What the camera can be sent to.
class IFocusable {
public:
    virtual ~IFocusable() = default;
    virtual Wirecat::FocusData FocusData() const = 0;
};

// Sends the camera to the middle of its own object.
class FocusHandler : public Component, public IFocusable {
public:
    Wirecat::FocusData FocusData() const override { return {Object(), {}, _orthoSize}; }

    static void Members(auto& type) { type.Field("orthoSize", &FocusHandler::_orthoSize); }

private:
    float _orthoSize = 12;
};

}
