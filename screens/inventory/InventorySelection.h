#pragma once

#include "screens/catalogue/InventoryItemKeeper.h"

#include <optional>

namespace Wirecat {

// The stacks that the player has picked together, to sell them or to change their locks. A kind of parts is picked once.
class InventorySelection {
public:
    using Stack = std::shared_ptr<InventoryItemKeeper>;
    using Reference = InventoryItemKeeper::Reference;
    enum class Mode { None, Locking, Selling };

    Mode CurrentMode() const { return _mode; }
    // Another mode begins without any.
    void SetMode(Mode mode);

    bool IsEmpty() const { return _picks.empty(); }
    bool IsSelected(std::string_view key) const { return Find(key) != nullptr; }
    void Pick(const Stack& stack);
    void Unpick(std::string_view key);
    void Clear() { _picks.clear(); }

    // How many of a picked stack are to be sold: all, unless the player said otherwise.
    int SaleCount(std::string_view key) const;
    void SetSaleCount(std::string_view key, int count);
    // Exactly what is paid for them.
    int TotalPrice() const;
    std::vector<Reference> PartsToSell() const;
    std::vector<Stack> PickedStacks() const;

    // The stacks whose locks change: a pick turns the lock round.
    std::vector<InventoryItemKeeper::ItemPointer> ItemsToLock(bool isLocked) const;

    // The copies that somebody buys and that may be sold.
    static std::vector<Reference> ForSale(const InventoryItemKeeper& stack);

private:
    struct PickedStack {
        Stack Keeper;
        int Count;
    };
    const PickedStack* Find(std::string_view key) const;

    Mode _mode = Mode::None;
    // They stand in the order in which they were picked.
    std::vector<PickedStack> _picks;
};

}
