/*
 * Declares the counter of parts against capacity, which shows one of two collections, chosen by
 * SetCategory, and hides itself for the other categories.
 */
#pragma once

#include "engine/ui/Image.h"
#include "screens/inventory/BaseCategoryView.h"
#include "screens/inventory/UpgradeInvenoryPanel.h"

namespace Wirecat {

// How full the place for parts is, and the way to more room. Money and boxes need none.
class CapacityView : public Component {
public:
    void SetCategory(InventoryCategoryType category);
    // Reads everything anew, so it can be called at any time after a change.
    void UpdateInfo();

    static void Members(auto& type) {
        type.Field("_upgradeBtn", &CapacityView::_upgradeBtn)
            .Field("_capacityValue", &CapacityView::_capacityValue)
            .Field("bar", &CapacityView::_fill)
            .Field("_maxCapacity", &CapacityView::_maxCapacity)
            .Field("_upgradePanel", &CapacityView::_upgradePanel);
    }

protected:
    void OnCreate() override;

private:
    Ref<Button> _upgradeBtn;
    Ref<Label> _capacityValue;
    // Bound as "bar", while the other fields are bound under their own names.
    Ref<Image> _fill;
    Ref<GameObject> _maxCapacity;
    Ref<UpgradeInvenoryPanel> _upgradePanel;
    InventoryCategoryType _currentCategory = InventoryCategoryType::Items;
};

}
