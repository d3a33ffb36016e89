/*
 * Grows and fades a text in, holds it for a moment, then shrinks and fades it out and switches its
 * object off.
 */
#include "screens/reputation/ReputationPopUp.h"

namespace Wirecat {

namespace {

constexpr float MoveSeconds = 0.5f;
constexpr float ReadSeconds = 1;

}

void ReputationPopUp::Init(const std::string& text) {
    Object()->SetActive(true);
    count->SetText(text);
    Object()->Transform.SetScale({});
    canvasGroup->SetAlpha(0);
    const auto fade = [this](float to) {
        return Tween::To(canvasGroup.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, to, MoveSeconds).Ease(Easing::InQuad);
    };
    // A Join runs beside the Append before it, so one showing lasts 0.5 + 1 + 0.5 = 2 seconds.
    tween = Sequence(this)
                .Append(Tween::Scale(Object(), 1, MoveSeconds).Ease(Easing::OutBack))
                .Join(fade(1))
                .Wait(ReadSeconds)
                .Append(Tween::Scale(Object(), 0, MoveSeconds).Ease(Easing::InBack))
                .Join(fade(0))
                .OnComplete([this] { Object()->SetActive(false); });
}

}
