#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Graphic.h"
#include "foundation/Names.h"

namespace Wirecat {

// Rain over the city, as the newspaper has it. It is drawn while the player sees the city from above, in as few steps as the eye
// asks for, because each of them draws the whole screen anew.
class RainEffect : public Graphic {
public:
    RainEffect() { BlocksPointer = false; }
    void SetRain(bool isRain);

    static void Members(auto& type) {
        Graphic::Members(type);
        type.Field("scrollSpeed", &RainEffect::_scrollSpeed).Field("nearest", &RainEffect::_nearest);
    }

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnDraw(Painter& painter) override;

private:
    // Units a second.
    Vec2 _scrollSpeed{-45, 256};
    // The size of the camera from which on it rains.
    float _nearest = 26;
    bool _isRain = false;
    std::int64_t _step = -1;
    Tween _fade;
};

}
