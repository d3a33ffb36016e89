#pragma once

#include "engine/ui/VirtualGrid.h"
#include "screens/catalogue/GridHWButton.h"

namespace Wirecat {

// Any number of stacks on small tiles, in rows under which they belong together. It belongs on a VirtualGrid, which has headers
// beside its rows where there is something to write on them.
class GridRUR : public Component {
public:
    using Stack = std::shared_ptr<InventoryItemKeeper>;
    using Stacks = std::vector<Stack>;
    struct CategoryModel {
        // What the header says, large and small, and the rarity whose colour it has.
        std::string Title, Note, Rarity;
        Stacks Items;
    };

    // Each time that a tile shows a stack, for what the owner has to say of it.
    Event<GridHWButton&> OnShow;

    void ResetData(std::vector<CategoryModel> categories);
    // There are no headers: the rarest come first, and of these the strongest. Stacks without parts are left out.
    void Setup(Stacks items);
    // Shows all tiles in view anew.
    void Refresh() { _grid->Refresh(); }
    void ScrollToStart() { _grid->ScrollToStart(); }

    // They are in their order.
    const Stacks& Items() const { return _items; }
    // Null when it isn't shown here.
    Stack Find(std::string_view key) const;
    void Reveal(const InventoryItemKeeper& stack);
    // The one to which an arrow key leads from another: "Left", "Right", "Up" or "Down". Null at the end of the way.
    Stack Neighbour(const InventoryItemKeeper& stack, std::string_view direction) const;

    static void Members(auto&) {}

protected:
    void OnCreate() override;

private:
    int IndexOf(const InventoryItemKeeper& stack) const;

    Ref<VirtualGrid> _grid;
    std::vector<CategoryModel> _categories;
    Stacks _items;
};

}
