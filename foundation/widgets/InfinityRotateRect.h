#pragma once

#include "engine/objects/GameObject.h"
#include "engine/time/Clock.h"
#include "foundation/Names.h"

namespace Wirecat {

// Turns its object for ever: rays behind a prize, a sign that something is loading.
class InfinityRotateRect : public Component {
public:
    static void Members(auto& type) { type.Field("rotateSpeed", &InfinityRotateRect::rotateSpeed); }

protected:
    void OnUpdate() override {
        Transform& transform = Object()->Transform;
        transform.SetRotation(std::fmod(transform.Rotation() - rotateSpeed * Clock::Delta(), 360.0f));
    }

private:
    // Degrees a second, against the clock.
    float rotateSpeed = 200;
};

}
