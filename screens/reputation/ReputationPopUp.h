#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// A short word on something: it pops up, can be read for a moment, and goes by itself.
class ReputationPopUp : public Component {
public:
    void Init(const std::string& text);

    static void Members(auto& type) { type.Field("count", &ReputationPopUp::count).Field("canvasGroup", &ReputationPopUp::canvasGroup); }

protected:
    void OnDisable() override { tween.Kill(); }

private:
    Ref<Label> count;
    Ref<CanvasGroup> canvasGroup;
    Tween tween;
};

}
