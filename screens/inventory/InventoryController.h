#pragma once

#include "screens/inventory/BaseCategoryView.h"
#include "screens/inventory/CapacityView.h"

namespace Wirecat {

// A few words on what the inventory is for. It lies switched off in the window until the player asks.
class InventoryTutorInfo : public CBehaviour {
public:
    void Show() override;

    static void Members(auto& type) { type.Field("closeBtn", &InventoryTutorInfo::closeBtn); }

protected:
    void OnCreate() override;

private:
    Ref<Button> closeBtn;
};

// The window with all that the player owns: a page for each kind of thing, whose keys stand at its side.
class InventoryController : public CBehaviour {
public:
    // The open one, or null.
    static inline Ref<InventoryController> Instance;

    void Close();

    AnimationClips Clips() const override { return {"ShowInventoryPanel", "HideInventoryPanel"}; }

    static void Members(auto& type) {
        type.Field("closeBtn", &InventoryController::closeBtn)
            .Field("infoBtn", &InventoryController::infoBtn)
            .Field("inventoryTutorInfo", &InventoryController::inventoryTutorInfo)
            .Field("showMoreInfoCategoryBtn", &InventoryController::showMoreInfoCategoryBtn)
            .Field("arrowImage", &InventoryController::arrowImage)
            .Field("rail", &InventoryController::_rail)
            .Field("descriptions", &InventoryController::_descriptions)
            .Field("categoriesViews", &InventoryController::categoriesViews)
            .Field("_capacityView", &InventoryController::_capacityView);
    }

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void SwitchTo(InventoryCategoryType type);
    void Expand();
    // The keys' names are read beside them when there is more room for them, which the pages give.
    void SetRailWidth(float width);

    Ref<Button> closeBtn, infoBtn, showMoreInfoCategoryBtn;
    Ref<InventoryTutorInfo> inventoryTutorInfo;
    Ref<GameObject> arrowImage, _rail;
    std::vector<Ref<GameObject>> _descriptions;
    std::vector<Ref<BaseCategoryView>> categoriesViews;
    Ref<CapacityView> _capacityView;

    Ref<BaseCategoryView> currentView;
    bool _isExpanded = false;
    float _railWidth = 0;
    Tween _expanding;
};

}
