#pragma once

#include "screens/inventory/BaseCategoryView.h"
#include "screens/inventory/GridRUR.h"
#include "screens/inventory/ItemShortPreview.h"

namespace Wirecat {

// What is used up: the tubes of thermal paste, on a shelf that says how many there are.
class CategoryResourcesView : public BaseCategoryView {
public:
    void Init() override;

    static void Members(auto& type) {
        BaseCategoryView::Members(type);
        type.Field("grid", &CategoryResourcesView::_grid).Field("preview", &CategoryResourcesView::_itemShortPreview);
    }

private:
    Ref<GridRUR> _grid;
    Ref<ItemShortPreview> _itemShortPreview;
};

}
