#pragma once

#include "screens/catalogue/ComputerItemKeeper.h"

namespace Wirecat {

// All copies that the player has of a part, as one of a list.
class InventoryItemKeeper : public ComputerItemKeeper<InventoryItemKeeper> {
public:
    using Reference = std::shared_ptr<Core::ComputerItemReference>;

    InventoryItemKeeper(ItemPointer item, std::vector<Reference> references)
        : ComputerItemKeeper(std::move(item)), ItemsReferences(std::move(references)) {}

    std::vector<Reference> ItemsReferences;
    int Count() const { return static_cast<int>(ItemsReferences.size()); }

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
