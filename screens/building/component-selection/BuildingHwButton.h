#pragma once

#include "screens/building/component-selection/BuildingInventoryKeeper.h"
#include "screens/catalogue/HWButtonBase.h"

namespace Wirecat {

// A tile beside the bench. What doesn't fit lies under a cover, and one that is put into the computer is counted off at once.
class BuildingHwButton : public HWButtonBase<BuildingInventoryKeeper> {
public:
    void Set(std::shared_ptr<BuildingInventoryKeeper> itemKeeper) override;
};

}
