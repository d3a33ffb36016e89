#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// The choice of what stands on the chips: things of the attic, or shapes with numbers.
class FlowViewSelectorPanel : public CBehaviour {
public:
    AnimationClips Clips() const override { return {"ShowWithRectMask", "HideWithRectMask"}; }

    static void Members(auto& type) {
        type.Field("_backBtn", &FlowViewSelectorPanel::_backBtn)
            .Field("_sets", &FlowViewSelectorPanel::_sets)
            .Field("_rings", &FlowViewSelectorPanel::_rings);
    }

protected:
    void OnStart() override;

private:
    void Refresh();

    Ref<Button> _backBtn;
    // Shapes first, then things.
    std::vector<Ref<Button>> _sets;
    std::vector<Ref<GameObject>> _rings;
};

}
