#pragma once

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Control.h"

namespace Engine {

class ToggleGroup;

// What is on or off and changes with each press. Of those that hang on a ToggleGroup, one at a time is on.
//
// Its look passes from the one state to the other: the groups `lit` are seen only while it is on, `cap` travels, and the texts
// take on the colour of the state, where colours are given.
class Toggle : public Control {
public:
    // Only when the value has really changed.
    Event<bool> OnValueChange;

    bool IsOn() const { return _isOn; }
    void SetOn(bool on) { Set(on, true); }
    // Raises no event, neither here nor at those of its group that go off.
    void SetOnSilently(bool on) { Set(on, false); }
    // The nearest that it hangs on, or null.
    ToggleGroup* Group() const;

    static void Members(auto& type) {
        Control::Members(type);
        type.Property("on", &Toggle::IsOn, &Toggle::SetOnSilently)
            .Field("lit", &Toggle::_lit)
            .Field("cap", &Toggle::_cap)
            .Field("travel", &Toggle::_travel)
            .Field("onColor", &Toggle::_onColor)
            .Field("offColor", &Toggle::_offColor);
    }

protected:
    void OnEnable() override;
    void OnPointerClick(const Pointer& pointer) override;

private:
    void Set(bool on, bool tells);
    // Its look on the way from off, 0, to on, 1.
    void Show(float part);

    bool _isOn = false;
    std::vector<Ref<CanvasGroup>> _lit;
    Ref<GameObject> _cap;
    Vec2 _travel;
    // Transparent: the texts keep theirs.
    Color _onColor{0, 0, 0, 0}, _offColor{0, 0, 0, 0};
    float _shown = 0;
    Tween _passing;
};

// Lets one of the toggles below it be on at a time.
class ToggleGroup : public Component {
public:
    // Whether a press on the one that is on switches it off.
    bool AllowSwitchOff = false;

    // The one that is on, or null.
    Toggle* Selected() const;
    // All that belong to it, inactive ones too.
    std::vector<Toggle*> Toggles() const;

    static void Members(auto& type) { type.Field("allowSwitchOff", &ToggleGroup::AllowSwitchOff); }
};

}
