/*
 * Switches a value with each click and lets the look follow it in a short tween. Clicks and
 * callers from outside meet in Set, which stores the value, starts the tween, switches off the
 * others of the group and then tells the subscribers. Show draws a state between 0 and 1 and
 * remembers it in _shown, where the next tween starts, so a change halfway turns round without a
 * jump.
 */
#include "engine/ui/Toggle.h"

#include "engine/ui/Label.h"

namespace Engine {

namespace {

constexpr float PassTime = 0.12f;

Color Mix(Color from, Color to, float part) {
    const auto mix = [part](std::uint8_t a, std::uint8_t b) {
        // The cast cuts off the fraction; the added half makes it round to the nearest.
        return static_cast<std::uint8_t>(std::lerp(static_cast<float>(a), static_cast<float>(b), part) + 0.5f);
    };
    return {mix(from.R, to.R), mix(from.G, to.G), mix(from.B, to.B), mix(from.A, to.A)};
}

}

ToggleGroup* Toggle::Group() const { return Object()->GetComponentInParents<ToggleGroup>(); }

void Toggle::OnEnable() {
    Control::OnEnable();
    _passing.Kill();
    Show(_isOn ? 1 : 0);
}

void Toggle::OnPointerClick(const Pointer&) {
    if (!WasHeld() || !IsWorking()) return;
    const ToggleGroup* group = Group();
    if (_isOn && group && !group->AllowSwitchOff) return;
    SetOn(!_isOn);
}

void Toggle::Set(bool on, bool tells) {
    if (_isOn == on) return;
    _isOn = on;
    if (IsActive()) {
        _passing.Kill();
        _passing = Tween::To(this, _shown, on ? 1 : 0, PassTime, [this](float part) { Show(part); }).InRealTime();
    }
    // Going on alone reaches the group, so the calls for the others, which go off, don't spread
    // further. Their events come before this toggle's own.
    if (const ToggleGroup* group = on ? Group() : nullptr) {
        for (Toggle* other : group->Toggles()) {
            if (other != this) other->Set(false, tells);
        }
    }
    if (tells) OnValueChange(on);
}

void Toggle::Show(float part) {
    // The cap moves by the difference, which leaves its place in the layout as the one for off.
    // From 0.25 to 0.75 it goes half of _travel.
    const float by = part - std::exchange(_shown, part);
    if (_cap) _cap->Transform.SetPosition(_cap->Transform.Position() + _travel * by);
    for (const Ref<CanvasGroup>& lit : _lit) {
        if (lit) lit->SetAlpha(part);
    }
    if (_onColor.A == 0 && _offColor.A == 0) return;
    for (Label* label : Object()->GetComponentsInChildren<Label>(true)) {
        // What lies on a lit group has colours of its own.
        const auto* group = label->Object()->GetComponentInParents<CanvasGroup>();
        if (std::ranges::none_of(_lit, [&](const Ref<CanvasGroup>& lit) { return group && lit == group; }))
            label->SetTint(Mix(_offColor, _onColor, part));
    }
}

Toggle* ToggleGroup::Selected() const {
    for (Toggle* toggle : Toggles()) {
        if (toggle->IsOn()) return toggle;
    }
    return nullptr;
}

std::vector<Toggle*> ToggleGroup::Toggles() const {
    std::vector<Toggle*> toggles = Object()->GetComponentsInChildren<Toggle>(true);
    std::erase_if(toggles, [this](const Toggle* toggle) { return toggle->Group() != this; });
    return toggles;
}

}
