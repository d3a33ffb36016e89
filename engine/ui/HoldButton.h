#pragma once

#include "engine/ui/Control.h"

namespace Engine {

// Makes the button beside it fire once when it is pressed shortly, and again and again while it is held. In real time.
class HoldButton : public Component {
public:
    // What the button does.
    std::function<void()> OnFireRequested;

    void Init(std::function<void()> onFireRequested) { OnFireRequested = std::move(onFireRequested); }
    void FirePress();
    // Shakes the button in its other picture: there isn't enough to do it again. The repeating ends.
    void PlayNotEnoughAnimation();

    static void Members(auto& type) {
        type.Field("_button", &HoldButton::_button)
            .Field("_holdDelay", &HoldButton::_holdDelay)
            .Field("_repeatInterval", &HoldButton::_repeatInterval)
            .Field("_targetImage", &HoldButton::_targetImage)
            .Field("_normalColor", &HoldButton::_normalColor)
            .Field("_notEnoughColor", &HoldButton::_notEnoughColor)
            .Field("_shakeDuration", &HoldButton::_shakeDuration)
            .Field("_shakeMagnitude", &HoldButton::_shakeMagnitude);
    }

protected:
    void OnCreate() override;

private:
    void StopHolding();
    Routine Repeat();
    Routine Shake();

    Ref<Control> _button;
    float _holdDelay = 1;
    float _repeatInterval = 0.5f;
    Ref<Image> _targetImage;
    // Names of pictures.
    std::string _normalColor, _notEnoughColor;
    float _shakeDuration = 0.5f;
    float _shakeMagnitude = 6;

    bool _isPointerDown = false;
    bool _isRepeating = false;
    RoutineHandle _holdRoutine;
    Vec2 _startLocalPos;
};

}
