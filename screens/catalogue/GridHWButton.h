#pragma once

#include "screens/catalogue/HWButtonBase.h"
#include "screens/catalogue/InventoryItemKeeper.h"

namespace Wirecat {

// A tile of the inventory: how many copies there are, and whether they are locked, used, or belong to a customer's computer.
class GridHWButton : public SelectHWButton<InventoryItemKeeper> {
public:
    void Set(std::shared_ptr<InventoryItemKeeper> itemKeeper) override;
    // Shows a lock that isn't there yet, or is to go.
    void SetLocked(bool isLocked) const { Switch("Locked", isLocked); }
    // "3/8": so many of the stack are to be sold.
    void SetSaleCount(int count) const;

protected:
    void OnCreate() override;

private:
    // Empty: it belongs to the player.
    void SetOrder(const std::string& orderId) const;
    void ShowLock() const { SetLocked(ItemKeeper && ItemKeeper->IsLocked()); }
};

}
