#pragma once

#include "screens/inventory/FiltersPanelController.h"

namespace Wirecat {

// The filters of the first inventory. Each tick holds at once, and a fact on which all parts of a kind agree isn't offered.
class FiltersController : public FiltersPanelController {
public:
    Event<const ItemFilter&> OnFilterSet;

    static void Members(auto& type) { FiltersPanelController::Members(type); }

protected:
    std::vector<Property> PropertiesOf(ItemCategory category) const override;
    void OnTick() override { OnFilterSet(BuildCurrentFilter()); }
    void OnCloseClicked() override { Return(BuildCurrentFilter()); }
};

}
