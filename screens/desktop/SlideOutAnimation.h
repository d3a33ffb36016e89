#pragma once

#include "engine/ui/Button.h"
#include "foundation/Names.h"

namespace Wirecat {

// Keys that lie below another one until the player presses the arrow beside it. Then they slide out in a row, and the arrow makes room.
class SlideOutAnimation : public Component {
public:
    // Nothing happens while they are on their way.
    void ToggleButtons();
    void Fold() {
        if (isExpanded) ToggleButtons();
    }

    static void Members(auto& type) {
        type.Field("openButton", &SlideOutAnimation::openButton)
            .Field("powerButton", &SlideOutAnimation::powerButton)
            .Field("arrowImage", &SlideOutAnimation::arrowImage)
            .Field("buttonsToAnimate", &SlideOutAnimation::buttonsToAnimate)
            .Field("animationDuration", &SlideOutAnimation::animationDuration)
            .Field("buttonSpacing", &SlideOutAnimation::buttonSpacing);
    }

protected:
    void OnStart() override;

private:
    void FinishAnimation();

    Ref<Button> openButton;
    // Holds the row. Its middle is that of the key below which they lie.
    Ref<GameObject> buttonsToAnimate;
    Ref<GameObject> powerButton, arrowImage;
    float animationDuration = 0.5f, buttonSpacing = 100;
    bool isExpanded = false, isAnimating = false;
};

}
