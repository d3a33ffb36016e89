/*
 * Pins the order that the window shows, or takes the pin off, and fades the key in and out. What
 * is shown is asked from _getShown each time and what is pinned from the orders service, so the
 * key holds no copy of either.
 */
#include "screens/orders/TogglePin.h"

#include "Core/Orders/OrdersService.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"

namespace Wirecat {

namespace {

constexpr float FadeSeconds = 0.5f;

}

void TogglePin::OnCreate() { GetComponent<Button>()->OnClick.Add(this, &TogglePin::Press); }

bool TogglePin::IsPinned() const {
    const auto& pinned = Core::OrdersService::Instance->PinedOrder;
    const auto shown = _getShown().first;
    return pinned && shown && *pinned == *shown;
}

void TogglePin::UpdatePin() {
    const bool isPinned = IsPinned();
    pinImage->SetText(isPinned ? "pin-off" : "pin");
    pinText->SetText(QuelvoLocalization::Translate(isPinned ? "ORDERS_MENU/unpin" : "ORDERS_MENU/pin"));
}

void TogglePin::Press() {
    auto& service = *Core::OrdersService::Instance;
    // An empty pair means unpinning: both the computer and the order are then set to null.
    const Shown pinned = IsPinned() ? Shown() : _getShown();
    AudioService::PlaySound("Pin_Unpin");
    // Set before SetOrderPined, so that whatever that call sets off already finds the matching
    // computer.
    service.Pc = pinned.second;
    service.SetOrderPined(pinned.first);
    UpdatePin();
    OnPinToggle();
}

void TogglePin::ShowPin() {
    // A key that is fading out is still active but not interactable, so it counts as hidden and
    // fades in again.
    const bool wasShown = Object()->IsSelfActive() && GetComponent<CanvasGroup>()->Interactable;
    Object()->SetActive(true);
    UpdatePin();
    if (!wasShown) Fade(1, [this] { GetComponent<CanvasGroup>()->Interactable = true; });
}

void TogglePin::HidePin() {
    auto* group = GetComponent<CanvasGroup>();
    group->Interactable = false;
    if (IsActive() && CanvasGroup::Shows(*Object())) return Fade(0, [this] { Object()->SetActive(false); });
    // Nobody sees it fade, and the keys beside it mustn't take its place later on, under the finger.
    _tween.Kill();
    group->SetAlpha(0);
    Object()->SetActive(false);
}

void TogglePin::Fade(float alpha, std::function<void()> onEnd) {
    // Stops the earlier fade together with its ending, so a hide cut short by ShowPin doesn't
    // switch the key off afterwards.
    _tween.Kill();
    _tween = Tween::To(GetComponent<CanvasGroup>(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, alpha, FadeSeconds)
                 .OnComplete(std::move(onEnd));
}

}
