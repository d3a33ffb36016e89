#include "engine/ui/Button.h"

#include "engine/ui/CanvasGroup.h"

namespace Engine {

namespace {

constexpr const char* DownSuffix = "-down";
constexpr const char* OffLook = "ui-key-off";
// How far the cap goes down.
constexpr float Travel = 8;

}

bool Button::IsInteractable() const { return _interactable && (!Object() || CanvasGroup::LetsWork(*Object())); }

void Button::SetInteractable(bool interactable) {
    _interactable = interactable;
    if (Object()) Refresh();
}

void Button::SetLook(const std::string& look) {
    _look = look;
    if (Object()) Show();
}

void Button::Press() {
    if (IsActive() && IsInteractable()) OnClick();
}

void Button::OnDisable() {
    // One that vanishes under the finger comes back released.
    _isHeld = _isOver = false;
    Sink(0);
}

bool Button::OnPointerDown(const Pointer&) {
    _isHeld = IsInteractable();
    Refresh();
    return true;
}

void Button::OnPointerUp(const Pointer&) {
    _isHeld = false;
    Refresh();
}

void Button::OnPointerClick(const Pointer&) { Press(); }

void Button::OnPointerEnter(const Pointer& pointer) {
    _isOver = !pointer.IsTouch;
    Refresh();
}

void Button::OnPointerExit(const Pointer&) {
    _isOver = false;
    Refresh();
}

void Button::Refresh() {
    const State state = !IsInteractable() ? State::Disabled : _isHeld ? State::Pressed : _isOver ? State::Highlighted : State::Normal;
    if (state == _state) return;
    _state = state;
    Show();
    OnStateChange(state);
}

void Button::Show() {
    Sink(_state == State::Pressed ? Travel : 0);
    if (_look.empty()) return;
    auto* image = GetComponent<Image>();
    if (!image) return;
    image->SetSprite(_state == State::Disabled ? OffLook : _state == State::Pressed ? _look + DownSuffix : _look);
}

void Button::Sink(float depth) {
    const float by = depth - std::exchange(_depth, depth);
    if (by == 0) return;
    for (GameObject* child : Object()->Children()) child->Transform.SetPosition(child->Transform.Position() + Vec2{0, by});
}

}
