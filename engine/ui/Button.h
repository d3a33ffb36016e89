#pragma once

#include "engine/ui/Image.h"

namespace Engine {

// What can be pressed. Its picture follows its state: NAME, NAME-down while it is held, and the grey key when it can't be
// pressed; what lies on it sinks with the cap. A press counts when it is released over the button.
class Button : public Component {
public:
    enum class State { Normal, Highlighted, Pressed, Disabled };

    Event<> OnClick;
    Event<State> OnStateChange;

    // Its own switch; groups that it hangs on may switch it off as well.
    bool IsInteractable() const;
    void SetInteractable(bool interactable);
    State CurrentState() const { return _state; }
    // As if the player had pressed it.
    void Press();

    // The name of the key's picture, without the state.
    const std::string& Look() const { return _look; }
    void SetLook(const std::string& look);

    static void Members(auto& type) {
        type.Property("look", &Button::Look, &Button::SetLook).Property("interactable", &Button::IsInteractable, &Button::SetInteractable);
    }

protected:
    void OnEnable() override { Refresh(); }
    void OnUpdate() override { Refresh(); }
    void OnDisable() override;
    bool OnPointerDown(const Pointer&) override;
    void OnPointerUp(const Pointer&) override;
    void OnPointerClick(const Pointer&) override;
    void OnPointerEnter(const Pointer& pointer) override;
    void OnPointerExit(const Pointer&) override;

private:
    void Refresh();
    void Show();
    void Sink(float depth);

    std::string _look;
    bool _interactable = true;
    bool _isHeld = false;
    bool _isOver = false;
    State _state = State::Normal;
    float _depth = 0;
};

}
