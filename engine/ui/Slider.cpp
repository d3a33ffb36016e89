/*
 * Keeps a value within a range and shows it through the anchors of the knob and the filled part.
 * Values end up in SetValueSilently, which rounds, clamps and redraws; SetValue adds the event. A
 * press notes the grip and starts Follow, which moves the value to the pointer each frame until it
 * is let go.
 */
#include "engine/ui/Slider.h"

#include "engine/app/PointerInput.h"

namespace Engine {

void Slider::SetValue(float value) {
    const float before = _value;
    SetValueSilently(value);
    if (_value != before) OnValueChange(_value);
}

void Slider::SetValueSilently(float value) {
    // With its ends reversed, such as 5 and 2, the range shrinks to the first, 5, as std::clamp
    // needs ordered bounds.
    value = std::clamp(_isWhole ? std::round(value) : value, _min, std::max(_min, _max));
    if (std::exchange(_value, value) != value) Show();
}

void Slider::SetRange(float min, float max) {
    _min = min;
    _max = max;
    SetValue(_value);
    // The place can change though the value doesn't: 5 stands at 0.5 in 0 to 10, but at 0.25 in 0
    // to 20.
    Show();
}

void Slider::OnEnable() {
    Control::OnEnable();
    Show();
}

bool Slider::OnPointerDown(const Pointer& pointer) {
    Control::OnPointerDown(pointer);
    if (!IsHeld()) return true;
    // Taking hold of the knob at its rim doesn't move it. A press beside it brings it there.
    _grip = 0;
    if (_knob && _knob->Transform.RootRect().Contains(pointer.Position)) {
        const Affine toOwn = Object()->Transform.ToRoot().Inverse();
        // With the knob's middle at 40 and the pointer at 46 the grip is 6. MoveTo takes it off
        // again, so the knob stays at 40.
        _grip = (toOwn * pointer.Position).X - (toOwn * _knob->Transform.RootRect().Center()).X;
    }
    StartRoutine(Follow());
    return true;
}

void Slider::OnPointerUp(const Pointer& pointer) {
    // The last place is taken before the base class hears of the release, while the slider still
    // counts as held.
    if (IsHeld()) MoveTo(pointer.Position);
    Control::OnPointerUp(pointer);
}

Routine Slider::Follow() {
    while (IsHeld()) {
        MoveTo(PointerInput::Instance->Position());
        co_await NextFrame();
    }
}

void Slider::MoveTo(Vec2 pointer) {
    const float x = (Object()->Transform.ToRoot().Inverse() * pointer).X - _grip;
    SetValue(std::lerp(_min, _max, std::clamp(x / Object()->Transform.Size().X, 0.0f, 1.0f)));
}

void Slider::Show() {
    if (_knob) _knob->Transform.SetAnchors({Part(), _knob->Transform.AnchorMin().Y}, {Part(), _knob->Transform.AnchorMax().Y});
    if (_filled) _filled->Transform.SetAnchors({0, _filled->Transform.AnchorMin().Y}, {Part(), _filled->Transform.AnchorMax().Y});
}

}
