/*
 * Sends a press one of two ways: to OnClick while the action is possible, or to a popup with the
 * reason while it isn't. A grey key must still take presses to give its reason, so _interactable
 * is kept apart from the button's own state. OnCreate has to come before SetAlpha, which returns
 * to the look remembered there.
 */
#include "screens/rooms/PCControlPanelButton.h"

#include "engine/motion/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/Shake.h"
#include "engine/ui/Theme.h"

namespace Wirecat {

namespace {

constexpr std::string_view KeyLook = "ui-key-";
constexpr float FadeSeconds = 0.4f;
constexpr float ReadSeconds = 1;
constexpr float PopupRise = 70;

}

void PCControlPanelButton::OnCreate() {
    // Keeps what follows the prefix, so "ui-key-blue" would leave "blue". The look has to be at
    // least as long as the prefix.
    _look = actionBtn->Look().substr(KeyLook.size());
    actionBtn->OnClick.Add(this, &PCControlPanelButton::Click);
}

void PCControlPanelButton::Click() {
    if (_interactable)
        OnClick();
    else
        ShowPopup();
}

void PCControlPanelButton::ShowPopup() {
    GameObject& popup = *popupGrp->Object();
    const Vec2 place = popup.Transform.Position();
    const auto fade = [this](float alpha) {
        return Tween::To(popupGrp.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, alpha, FadeSeconds).Ease(Easing::Linear);
    };
    Shake(*actionBtn->Object());
    // A press during the popup would read its position halfway up the rise of 70, and the popup
    // would then be put back in the wrong place.
    actionBtn->SetInteractable(false);
    popup.SetActive(true);
    Sequence(this)
        .Append(fade(1))
        .Wait(ReadSeconds)
        .Append(Tween::Move(&popup, place - Vec2{0, PopupRise}, FadeSeconds))
        .Join(fade(0))
        .OnComplete([this, place] {
            actionBtn->SetInteractable(true);
            popupGrp->Object()->SetActive(false);
            popupGrp->Object()->Transform.SetPosition(place);
        });
}

void PCControlPanelButton::SetInteractable(bool interactable) {
    _interactable = interactable;
    SetAlpha(interactable);
}

void PCControlPanelButton::SetAlpha(bool active) {
    const std::string look = active ? _look : "off";
    actionBtn->SetLook(std::string(KeyLook) + look);
    for (Label* label : actionBtn->Object()->GetComponentsInChildren<Label>(true)) label->SetTint(Theme::FindColor("legend-" + look));
}

void PCControlPanelButton::DisableBtn() {
    actionBtn->SetInteractable(false);
    Sequence(this)
        .Append(Tween::Scale(Object(), 1.1f, 0.1f).Ease(Easing::Linear))
        .Append(Tween::Scale(Object(), 0, 0.3f).Ease(Easing::OutBounce));
}

}
