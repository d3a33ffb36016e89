/*
 * Swells a label to 1.2 and eases it back to 1 when its text changes; equal text returns early, so
 * calls on each frame don't restart the hop.
 */
#include "screens/arcade/Figures.h"

#include "engine/motion/Tween.h"

namespace Wirecat {

void ShowFigure(const Ref<Label>& label, const std::string& text) {
    constexpr float size = 1.2f, seconds = 0.2f;
    if (label->Text() == text) return;
    label->SetText(text);
    Tween::KillAll(label->Object());
    label->Object()->Transform.SetScale({size, size});
    Tween::Scale(label->Object(), 1, seconds).Ease(Easing::OutCubic);
}

}
