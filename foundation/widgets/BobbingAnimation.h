#pragma once

#include "engine/motion/Tween.h"
#include "foundation/Names.h"

namespace Wirecat {

// Lets something float up and down for ever, between two heights.
class BobbingAnimation : public Component {
public:
    void StartBobbingAnimation();

    static void Members(auto& type) {
        type.Field("_target", &BobbingAnimation::_target)
            .Field("_minY", &BobbingAnimation::_minY)
            .Field("_maxY", &BobbingAnimation::_maxY)
            .Field("_duration", &BobbingAnimation::_duration)
            .Field("_autoStart", &BobbingAnimation::_autoStart);
    }

protected:
    void OnStart() override;

private:
    // Its own object when none is named.
    Ref<GameObject> _target;
    float _minY = -100;
    float _maxY = 100;
    // How long one way takes.
    float _duration = 1.5f;
    bool _autoStart = true;
    Tween _tween;
};

}
