#pragma once

#include "screens/inventory/CategoryItemsView.h"

namespace Wirecat {

// The parts that came out of computers. Those of customers lie apart, and wait to go back.
class CategoryUsedPartsView : public CategoryItemsView {
public:
    static void Members(auto& type) { CategoryItemsView::Members(type); }

protected:
    Drawer& GetDrawer() const override;
    GridRUR::Stacks GetStacks(Core::Databases::ItemCategory category, const Core::Filters::ItemFilter& filter) const override;
};

}
