/*
 * Starts the clips that move four parts of the bench screen: the main panel, the panel for
 * choosing parts and the two grids. Each method plays one clip on one animation and keeps no
 * record of what is shown, so callers must pair showing and hiding themselves.
 */
#pragma once

#include "engine/motion/Animation.h"
#include "foundation/Names.h"

namespace Wirecat {

// Brings the panels of the bench in and out, each by its clips.
class BuildingAnimationController : public Component {
public:
    void ShowMainPanelAnimation() const { Show(*_mainPanelAnimation, "ShowMainPanel"); }
    // Only plays the clip and doesn't switch the object off itself.
    void HideMainPanelAnimation() const { _mainPanelAnimation->Play("HideMainPanel"); }
    void ShowComponentSelectionPanelAnimation() const { Show(*_componentSelectionPanelAnimation, "ShowComponentSelectionPanel"); }
    void HideComponentSelectionPanelAnimation() const { _componentSelectionPanelAnimation->Play("HideComponentSelectionPanel"); }
    // The grids of new and of used parts.
    void ShowInventory() const { _inventoryGridAnimation->Play("ShowViewPort"); }
    // Both grids use the same two clip names, each on its own animation, so one can come in while
    // the other goes out.
    void HideInventory() const { _inventoryGridAnimation->Play("HideViewPort"); }
    void ShowShop() const { _shopGridAnimation->Play("ShowViewPort"); }
    void HideShop() const { _shopGridAnimation->Play("HideViewPort"); }

    static void Members(auto& type) {
        type.Field("_mainPanelAnimation", &BuildingAnimationController::_mainPanelAnimation)
            .Field("_componentSelectionPanelAnimation", &BuildingAnimationController::_componentSelectionPanelAnimation)
            .Field("_inventoryGridAnimation", &BuildingAnimationController::_inventoryGridAnimation)
            .Field("_shopGridAnimation", &BuildingAnimationController::_shopGridAnimation);
    }

private:
    // Panels may be inactive, so the object is switched on before its clip starts.
    static void Show(Animation& panel, const char* clip) {
        panel.Object()->SetActive(true);
        panel.Play(clip);
    }

    Ref<Animation> _mainPanelAnimation, _componentSelectionPanelAnimation, _inventoryGridAnimation, _shopGridAnimation;
};

}
