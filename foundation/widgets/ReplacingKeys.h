#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/CanvasGroup.h"

namespace Wirecat {

// Keys that come or move by themselves, and not where somebody has just pressed: a press may have begun before its hand could know. They
// don't answer for their first half second, and look so.
//
//     <Row name="Keys" component="ReplacingKeys">
//
// They wait by themselves whenever they appear. Whoever moves them while they are seen calls Wait.
class ReplacingKeys : public CanvasGroup {
public:
    void Wait() {
        Interactable = false;
        SetAlpha(Pale);
        _waiting.Kill();
        _waiting = Tween::To(this, &ReplacingKeys::Alpha, &ReplacingKeys::SetAlpha, 1, _seconds).Ease(Easing::InCubic).OnComplete([this] {
            Interactable = true;
        });
    }

    static void Members(auto& type) {
        CanvasGroup::Members(type);
        type.Field("seconds", &ReplacingKeys::_seconds);
    }

protected:
    void OnEnable() override { Wait(); }

private:
    static constexpr float Pale = 0.4f;

    float _seconds = 0.5f;
    Tween _waiting;
};

}
