#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Image.h"

namespace Engine {

// What the player can work: the base of buttons, toggles, sliders and text fields.
//
// One that has a look is a key: the image beside it shows the picture NAME, passes into NAME-down while it is held, and turns
// into the grey key when it is switched off; what lies on it sinks with the cap. Without a look it may sink as a whole, like
// a tile. Groups that it hangs on may keep it from working too, but it keeps its colours then: a window that leaves doesn't
// turn grey.
class Control : public Component {
public:
    enum class State { Normal, Highlighted, Pressed, Disabled };

    Event<State> OnStateChange;
    // It was pressed, and released, wherever the pointer is then.
    Event<> OnDown;
    Event<> OnUp;

    // Its own switch.
    bool IsInteractable() const { return _interactable; }
    void SetInteractable(bool interactable);
    // Whether it answers the player now: it is switched on, and so are all groups that it hangs on.
    bool IsWorking() const;
    bool IsHeld() const { return _isHeld; }
    // Whether the press that has just ended was not called off.
    bool WasHeld() const { return _wasHeld; }
    // It is as if the pointer had been released elsewhere: nothing comes of the press.
    void CallOff();
    State CurrentState() const { return _state; }

    // The name of the key's picture, without the state.
    const std::string& Look() const { return _look; }
    void SetLook(const std::string& look);

    static void Members(auto& type) {
        type.Property("look", &Control::Look, &Control::SetLook)
            .Property("interactable", &Control::IsInteractable, &Control::SetInteractable)
            .Field("sinks", &Control::_sinks)
            .Field("shine", &Control::_shine);
    }

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnDraw(Painter& painter) override;
    bool OnPointerDown(const Pointer& pointer) override;
    void OnPointerUp(const Pointer& pointer) override;
    void OnPointerEnter(const Pointer& pointer) override;
    void OnPointerExit(const Pointer& pointer) override;
    Cursor HoverCursor() const override { return IsWorking() ? Cursor::Hand : Cursor::Arrow; }

private:
    void Refresh();
    // How far the cap is down, from 0 to 1.
    void Sink(float part);
    void ShowLook();
    // All texts on a grey key are grey.
    void ShowLegend();

    std::string _look;
    bool _sinks = false;
    // Seen only while the mouse is over it.
    Ref<GameObject> _shine;
    bool _interactable = true;
    bool _isHeld = false;
    bool _wasHeld = false;
    bool _isOver = false;
    bool _isTouch = false;
    State _state = State::Normal;
    // The texts on a grey key, and their own colours.
    std::vector<std::pair<Ref<Graphic>, Color>> _legends;
    float _sunk = 0;
    Tween _sinking;
};

}
