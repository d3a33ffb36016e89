/*
 * Runs one looping tween on the target, started by OnStart or by a call from outside.
 */
#include "foundation/widgets/BobbingAnimation.h"

namespace Wirecat {

void BobbingAnimation::OnStart() {
    if (_autoStart) StartBobbingAnimation();
}

void BobbingAnimation::StartBobbingAnimation() {
    // A second call begins anew instead of setting two tweens on one object.
    _tween.Kill();
    GameObject* target = _target ? _target.Get() : Object();
    const float x = target->Transform.Position().X;
    target->Transform.SetPosition({x, _minY});
    _tween = Tween::Move(target, {x, _maxY}, _duration).Ease(Easing::InOutSine).BackAndForth();
}

}
