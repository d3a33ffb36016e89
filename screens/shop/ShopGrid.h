#pragma once

#include "engine/ui/VirtualGrid.h"
#include "screens/catalogue/ComputerItemKeeper.h"
#include "screens/catalogue/HWButtonBase.h"

namespace Wirecat {

// A part in the shop's catalogue.
class ShopKeeper : public ComputerItemKeeper<ShopKeeper> {
public:
    using ComputerItemKeeper::ComputerItemKeeper;

    // Parts come on sale with the player's level.
    bool IsUnlocked() const;
};

// Its tile, with what it costs; or the level from which on it is sold.
class ShopHWButton : public HWButtonBase<ShopKeeper> {
public:
    void Set(std::shared_ptr<ShopKeeper> itemKeeper) override;
};

// All parts of some kinds that the shop ever has. It belongs on a VirtualGrid, whose cells have a ShopHWButton in them. Rarer parts
// stand together, whatever they are sorted by within a rarity.
class ShopGrid : public Component {
public:
    using Item = ShopKeeper::ItemPointer;

    // With each part that the player presses.
    Event<const Item&> OnItemTap;

    void Setup(const std::vector<Item>& items);
    // The largest come last, or first.
    void SortByPrice(bool largerHigher);
    void SortByPoints(bool largerHigher);
    void ScrollToStart() { _grid->ScrollToStart(); }

    int Count() const { return static_cast<int>(_keepers.size()); }
    int CountUnlocked() const { return static_cast<int>(std::ranges::count_if(_keepers, &ShopKeeper::IsUnlocked)); }

    static void Members(auto&) {}

protected:
    void OnCreate() override;

private:
    void Sort(int Core::Databases::ComputerItems::ComputerItem::*key, bool largerHigher);

    Ref<VirtualGrid> _grid;
    std::vector<std::shared_ptr<ShopKeeper>> _keepers;
};

}
