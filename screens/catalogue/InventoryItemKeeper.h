#pragma once

#include "screens/catalogue/ComputerItemKeeper.h"

namespace Wirecat {

// A stack of the inventory: like copies of a part, which can be chosen together. The first of them speaks for all when it is
// asked whether they are used or belong to an order.
class InventoryItemKeeper : public ComputerItemStack<InventoryItemKeeper> {
public:
    explicit InventoryItemKeeper(ItemPointer item, std::vector<Reference> references = {})
        : ComputerItemStack(std::move(item), std::move(references)) {}

    // The player doesn't want to sell parts of this kind.
    bool IsLocked() const;
    // Tells it from the other stacks of a list, which may have several of the same part.
    std::string Key = Item->ID;

    // Whether a part is the player's to sell, and not a customer's.
    static bool CanBeSold(const Core::ComputerItemReference& part) { return !part.IsOrderPart(); }

    // Raised after each call, whether it changes anything or not.
    Event<bool> OnSelectedStateChange;
    bool IsSelected() const { return _isSelected; }
    void SetSelected(bool isSelected) {
        _isSelected = isSelected;
        OnSelectedStateChange(isSelected);
    }

private:
    bool _isSelected = false;
};

}
