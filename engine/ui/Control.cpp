/*
 * Turns the pointer's events and the control's switch into one of four states, and the state into
 * what is seen. The events set flags and call Refresh, which acts only when the state changes: it
 * swaps the picture, greys or restores the texts, shows the shine and starts the tween that drives
 * Sink.
 */
#include "engine/ui/Control.h"

#include "engine/draw/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/ui/Theme.h"

namespace Engine {

namespace {

constexpr const char* DownSuffix = "-down";
constexpr const char* OffLook = "ui-key-off";
constexpr const char* OffLegend = "legend-off";
// How far the cap goes down, on a key of normal size, and how long it takes.
constexpr float Travel = 8;
constexpr float DownTime = 0.06f;
constexpr float UpTime = 0.14f;

}

bool Control::IsWorking() const { return _interactable && IsActive() && CanvasGroup::LetsWork(*Object()); }

void Control::SetInteractable(bool interactable) {
    _interactable = interactable;
    Refresh();
}

void Control::SetLook(const std::string& look) {
    _look = look;
    ShowLook();
}

void Control::OnEnable() {
    Refresh();
    // Refresh does this only on a change of state. One that was already disabled gathers its texts
    // anew, so labels added since turn grey too.
    if (_state == State::Disabled && !_look.empty()) ShowLegend();
}

void Control::OnDisable() {
    // One that vanishes under the finger comes back released.
    CallOff();
    _isOver = false;
    // Calling off the press may have just started the way up. It is stopped first, or it would go
    // on moving the children after the reset.
    _sinking.Kill();
    Sink(0);
}

bool Control::OnPointerDown(const Pointer& pointer) {
    _isHeld = _isOver = IsWorking();
    _isTouch = pointer.IsTouch;
    Refresh();
    if (_isHeld) OnDown();
    return true;
}

void Control::OnPointerUp(const Pointer&) {
    // Kept for the click: Button reads it through WasHeld once the press itself is over.
    _wasHeld = std::exchange(_isHeld, false);
    Refresh();
    if (_wasHeld) OnUp();
}

void Control::OnPointerEnter(const Pointer& pointer) {
    _isTouch = pointer.IsTouch;
    _isOver = IsWorking();
    Refresh();
}

void Control::OnPointerExit(const Pointer&) {
    _isOver = false;
    Refresh();
}

// Clears the finished press too, so a click that follows finds nothing held. OnUp is raised only
// if the control was held, so a second call is silent.
void Control::CallOff() {
    _wasHeld = false;
    if (!std::exchange(_isHeld, false)) return;
    Refresh();
    OnUp();
}

void Control::Refresh() {
    // The order decides. A press that slides off the control looks normal and is pressed again
    // when the pointer returns, as it is still held. A touch never highlights.
    const State state = !_interactable         ? State::Disabled
                        : _isHeld && _isOver   ? State::Pressed
                        : _isOver && !_isTouch ? State::Highlighted
                                               : State::Normal;
    if (state == _state) return;
    const bool wasDown = _state == State::Pressed, isDown = state == State::Pressed;
    const bool isGreyed = _state == State::Disabled || state == State::Disabled;
    _state = state;
    ShowLook();
    if (isGreyed && !_look.empty()) ShowLegend();
    if (_shine) _shine->SetActive(state == State::Highlighted);
    if ((_sinks || !_look.empty()) && wasDown != isDown) {
        // The new tween starts from the present depth, so a release halfway down doesn't jump.
        _sinking.Kill();
        _sinking = Tween::To(this, _sunk, isDown ? 1 : 0, isDown ? DownTime : UpTime, [this](float part) { Sink(part); })
                       .Ease(isDown ? Easing::OutQuad : Easing::OutBack)
                       .InRealTime();
    }
    OnStateChange(state);
}

void Control::Sink(float part) {
    // The children are moved by the difference, not to a fixed place, so they keep other moves.
    // From 0.25 to 0.75 at a border scale of 1 they go 4 units down, and back at 0 the steps have
    // cancelled out.
    const float by = part - std::exchange(_sunk, part);
    if (by == 0) return;
    auto* image = GetComponent<Image>();
    const float travel = Travel * (image ? image->BorderScale : 1);
    for (GameObject* child : Object()->Children()) child->Transform.SetPosition(child->Transform.Position() + Vec2{0, by * travel});
    if (_look.empty() && image) image->SetTopInset(part * travel);
    ShowLook();
}

void Control::ShowLook() {
    if (_look.empty()) return;
    if (auto* image = GetComponent<Image>())
        image->SetSprite(_state == State::Disabled ? OffLook : _sunk >= 1 ? _look + DownSuffix : _look);
}

void Control::ShowLegend() {
    // Own colours come back before they are noted again, or grey would be kept as a label's own
    // colour.
    for (const auto& [label, tint] : std::exchange(_legends, {})) {
        if (label) label->SetTint(tint);
    }
    if (_state != State::Disabled) return;
    for (Label* label : Object()->GetComponentsInChildren<Label>(true)) {
        _legends.emplace_back(label, label->Tint());
        label->SetTint(Theme::FindColor(OffLegend));
    }
}

void Control::OnDraw(Painter& painter) {
    // At 1 the sprite itself is the pressed one. On the way up the easing may overshoot below 0,
    // where there is nothing to fade.
    if (_sunk <= 0 || _sunk >= 1 || _look.empty() || _state == State::Disabled) return;
    // On its way, the pressed picture fades in over the other.
    const auto* image = GetComponent<Image>();
    if (!image) return;
    const Vec2 size = Object()->Transform.Size();
    Canvas::Instance->Draw(Canvas::Instance->Find(_look + DownSuffix), Object()->Transform.ToRoot(), {0, 0, size.X, size.Y},
                           image->Tint().WithAlpha(_sunk), image->BorderScale);
}

}
