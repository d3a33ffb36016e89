#pragma once

#include "screens/catalogue/ComputerItemKeeper.h"

namespace Wirecat {

// A stack of parts that lies beside the bench: like copies, and whether they fit the computer as it is now.
class BuildingInventoryKeeper : public ComputerItemStack<BuildingInventoryKeeper> {
public:
    BuildingInventoryKeeper(ItemPointer item, bool isCompatible, std::vector<Reference> references = {})
        : ComputerItemStack(std::move(item), std::move(references)), IsCompatible(isCompatible) {}

    const bool IsCompatible;
};

}
