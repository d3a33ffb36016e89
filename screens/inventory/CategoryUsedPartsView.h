#pragma once

#include "screens/inventory/BaseCategoryView.h"
#include "screens/inventory/GridRUR.h"

namespace Wirecat {

// The parts that came out of computers, each by itself. They can be looked at, and built in on the bench.
class CategoryUsedPartsView : public BaseCategoryView {
public:
    void Init() override;

    static void Members(auto& type) {
        BaseCategoryView::Members(type);
        type.Field("grid", &CategoryUsedPartsView::_grid);
    }

private:
    Ref<GridRUR> _grid;
};

}
