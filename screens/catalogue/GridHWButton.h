#pragma once

#include "screens/catalogue/HWButtonBase.h"
#include "screens/catalogue/InventoryItemKeeper.h"

namespace Wirecat {

// A tile of the inventory: how many copies there are, and whether they are locked, used, or belong to a customer's computer.
class GridHWButton : public SelectHWButton<InventoryItemKeeper> {
public:
    void Set(std::shared_ptr<InventoryItemKeeper> itemKeeper) override;

protected:
    void OnCreate() override;

private:
    void SetLocked();
};

}
