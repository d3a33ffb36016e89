#pragma once

#include "engine/ui/VirtualGrid.h"
#include "screens/building/component-selection/BuildingHwButton.h"

namespace Wirecat {

// A cell of the grids beside the bench: a tile, or the empty place for one.
class InventoryGridViewsHolder : public Component {
public:
    BuildingHwButton& HWButton() const { return *_button; }
    // Null leaves the place empty.
    void Show(const std::shared_ptr<BuildingInventoryKeeper>& keeper) const;

    static void Members(auto& type) {
        type.Field("HWButton", &InventoryGridViewsHolder::_button).Field("empty", &InventoryGridViewsHolder::_empty);
    }

private:
    Ref<BuildingHwButton> _button;
    Ref<GameObject> _empty;
};

// The parts of one kind that lie beside the bench, those that fit first. It belongs on a VirtualGrid. Parts come and go one by one
// without a change to the others, so that a tile stays under the finger that has just pressed it.
class PartGridAdapter : public Component {
public:
    using Keeper = std::shared_ptr<BuildingInventoryKeeper>;
    using Reference = BuildingInventoryKeeper::Reference;

    // Begins the stack for a part that comes later and has none yet.
    std::function<Keeper(const BuildingInventoryKeeper::ItemPointer&)> MakeStack;

    // They are in their order; null stands for an empty place.
    const std::vector<Keeper>& Data() const { return _data; }
    // The cells in view.
    std::vector<InventoryGridViewsHolder*> VisibleItems() const;

    void Setup(std::vector<Keeper> items);
    // Onto the stack of its kind or else into the first empty place. Says whether it found one.
    bool AddItem(const Reference& reference);
    // Says whether it was there.
    bool RemoveItem(const Core::ComputerItemReference& reference);

    static void Members(auto& type) { type.Field("totalSlots", &PartGridAdapter::totalSlots); }

protected:
    void OnCreate() override;
    // A cell in view shows another keeper, or none.
    virtual void TellViewsChanged(InventoryGridViewsHolder& cell, const Keeper& keeper) = 0;

private:
    std::vector<Keeper>::iterator FindStack(const Core::ComputerItemReference& reference);
    void AddEmptySlotsIfNeeded();
    void TellChanged() { _grid->SetCount(static_cast<int>(_data.size())); }

    Ref<VirtualGrid> _grid;
    std::vector<Keeper> _data;
    // How many places there are at least.
    int totalSlots = 6;
};

// The player's new parts. Whoever has to find one of them on the screen listens here.
class InventoryGridAdapter : public PartGridAdapter {
public:
    static inline Event<InventoryGridViewsHolder&, const Keeper&, InventoryGridAdapter&> OnViewsChanged;

    static void Members(auto& type) { PartGridAdapter::Members(type); }

protected:
    void TellViewsChanged(InventoryGridViewsHolder& cell, const Keeper& keeper) override { OnViewsChanged(cell, keeper, *this); }
};

// Shows parts that came out of computers.
class UsedInventoryGridAdapter : public PartGridAdapter {
public:
    static inline Event<InventoryGridViewsHolder&, const Keeper&, UsedInventoryGridAdapter&> OnViewsChanged;

    static void Members(auto& type) { PartGridAdapter::Members(type); }

protected:
    void TellViewsChanged(InventoryGridViewsHolder& cell, const Keeper& keeper) override { OnViewsChanged(cell, keeper, *this); }
};

}
