#pragma once

#include "engine/ui/Control.h"

namespace Engine {

// A cap on a bar: follows the pointer, and says where between its ends it stands.
class Slider : public Control {
public:
    // Raised with each change, also while it is dragged.
    Event<float> OnValueChange;

    float Value() const { return _value; }
    void SetValue(float value);
    // Raises no event.
    void SetValueSilently(float value);
    void SetRange(float min, float max);

    static void Members(auto& type) {
        Control::Members(type);
        type.Field("min", &Slider::_min)
            .Field("max", &Slider::_max)
            .Field("whole", &Slider::_isWhole)
            .Property("value", &Slider::Value, &Slider::SetValueSilently)
            .Field("knob", &Slider::_knob)
            .Field("filled", &Slider::_filled);
    }

protected:
    void OnEnable() override;
    bool OnPointerDown(const Pointer& pointer) override;
    void OnPointerUp(const Pointer& pointer) override;
    // It has the drag from the press on: nothing that it lies on scrolls then.
    bool OnBeginDrag(const Pointer&) override { return true; }

private:
    // The value's place on the bar, from 0 to 1.
    float Part() const { return _max > _min ? (_value - _min) / (_max - _min) : 0; }
    // The pointer, as long as it is held.
    Routine Follow();
    void MoveTo(Vec2 pointer);
    void Show();

    float _min = 0;
    float _max = 1;
    // Stops only at whole numbers.
    bool _isWhole = false;
    float _value = 0;
    // The knob stands at the value, and the filled part reaches up to it.
    Ref<GameObject> _knob, _filled;
    // From the knob's middle to where the pointer holds it.
    float _grip = 0;
};

}
