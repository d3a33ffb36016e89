/*
 * Slides a row of keys out from under the power key and back again. Both ways run through
 * ToggleButtons, which turns the state round, starts the tweens and locks itself until the last of
 * them calls FinishAnimation.
 */
#include "screens/desktop/SlideOutAnimation.h"

#include "engine/motion/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "screens/desktop/OnPress.h"

namespace Wirecat {

namespace {

// The arrow is narrower than the keys, and stands closer to the last one.
constexpr float ArrowRest = 100, ArrowCloser = 130;

}

void SlideOutAnimation::OnStart() {
    OnPress(openButton, this, [this] { ToggleButtons(); });
    for (GameObject* button : buttonsToAnimate->Children()) {
        button->Transform.SetPosition(powerButton->Transform.Position());
        button->GetComponent<CanvasGroup>()->SetAlpha(0);
        button->SetActive(false);
    }
}

void SlideOutAnimation::ToggleButtons() {
    // Sets the lock and reads its old value in one step. Fold is ignored as well while the keys
    // move.
    if (std::exchange(isAnimating, true)) return;
    isExpanded = !isExpanded;
    const Vec2 start = powerButton->Transform.Position();
    Vec2 place = start;
    for (GameObject* button : buttonsToAnimate->Children()) {
        button->SetActive(true);
        if (isExpanded) place.X += buttonSpacing;
        Tween::Move(button, place, animationDuration).Ease(Easing::OutQuad);
        Tween::To(button->GetComponent<CanvasGroup>(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, isExpanded ? 1 : 0, animationDuration)
            .Ease(Easing::OutQuad);
    }
    GameObject* arrow = openButton->Object();
    // With three keys and a spacing of 100 the arrow moves 300 + 100 - 130 = 270 from where it
    // stands. Folding puts it at a fixed place, 100 beside the start.
    const Vec2 beside =
        isExpanded ? arrow->Transform.Position() + Vec2{place.X - start.X + buttonSpacing - ArrowCloser, 0} : start + Vec2{ArrowRest, 0};
    Tween::Move(arrow, beside, animationDuration).Ease(Easing::OutQuad);
    Tween::Scale(arrowImage.Get(), {isExpanded ? -1.0f : 1.0f, 1}, animationDuration).Ease(Easing::OutQuad).OnComplete([this] {
        FinishAnimation();
    });
}

void SlideOutAnimation::FinishAnimation() {
    isAnimating = false;
    // Folded keys are switched off only now, so that their fading can be seen.
    for (GameObject* button : buttonsToAnimate->Children()) button->SetActive(isExpanded);
}

}
