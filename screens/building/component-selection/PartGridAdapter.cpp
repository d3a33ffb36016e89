/*
 * Keeps a list of stacks, with null for an empty place, and feeds it to a grid that asks for cells
 * by index. Setup, AddItem and RemoveItem change _data, and where places change they give the grid
 * the new length. The grid's ShowCell callback then fills a cell and hands it to TellViewsChanged
 * of the derived class. OnCreate has to run first, since it finds the grid.
 */
#include "screens/building/component-selection/PartGridAdapter.h"

#include "Core/Catalogue/ComputerItemsDb.h"

namespace Wirecat {

void InventoryGridViewsHolder::Show(const std::shared_ptr<BuildingInventoryKeeper>& keeper) const {
    _empty->SetActive(!keeper);
    _button->Object()->SetActive(keeper != nullptr);
    if (keeper) _button->Set(keeper);
}

void PartGridAdapter::OnCreate() {
    _grid = GetComponent<VirtualGrid>();
    _grid->ShowCell = [this](GameObject& cell, int item) {
        // A copy of the pointer, because a handler may fill the grid anew.
        const Keeper keeper = _data[static_cast<std::size_t>(item)];
        auto& holder = *cell.GetComponent<InventoryGridViewsHolder>();
        holder.Show(keeper);
        TellViewsChanged(holder, keeper);
    };
}

std::vector<InventoryGridViewsHolder*> PartGridAdapter::VisibleItems() const {
    std::vector<InventoryGridViewsHolder*> cells;
    for (const VirtualGrid::Item& item : _grid->VisibleItems()) {
        if (item.Cell) cells.push_back(item.Cell->GetComponent<InventoryGridViewsHolder>());
    }
    return cells;
}

void PartGridAdapter::Setup(std::vector<Keeper> items) {
    _data = std::move(items);
    // Highest points first; null counts as -1.
    std::ranges::stable_sort(_data, std::greater(), [](const Keeper& keeper) { return keeper ? keeper->Item->Points : -1; });
    // Being stable, this keeps the order by points within both groups. Points of 50 that do not
    // fit, 40 and 30 that do, end up as 40, 30, 50.
    std::ranges::stable_partition(_data, [](const Keeper& keeper) { return keeper && keeper->IsCompatible; });
    AddEmptySlotsIfNeeded();
    TellChanged();
    _grid->ScrollToStart();
}

bool PartGridAdapter::AddItem(const Reference& reference) {
    // A stack that is there already takes the part in its own place, so the grid need not be told.
    if (const auto stack = FindStack(*reference); stack != _data.end()) {
        (*stack)->Add(reference);
        return true;
    }
    if (!MakeStack) return false;
    Keeper keeper = MakeStack(Core::Databases::ComputerItemsDb::Instance->GetItem(*reference));
    keeper->Add(reference);
    // Filling the first gap leaves the other stacks where they are; the list grows only when there
    // is no gap.
    const auto empty = std::ranges::find(_data, nullptr);
    if (empty == _data.end())
        _data.push_back(std::move(keeper));
    else
        *empty = std::move(keeper);
    TellChanged();
    return true;
}

bool PartGridAdapter::RemoveItem(const Core::ComputerItemReference& reference) {
    const auto stack = FindStack(reference);
    if (stack == _data.end()) return false;
    const bool wasThere = (*stack)->Remove(reference);
    if ((*stack)->Count() > 0) return wasThere;
    // Later stacks move up by one, and the list is then filled with null to totalSlots again: 6
    // places become 5, then 6, while 8 become 7 and stay so.
    _data.erase(stack);
    AddEmptySlotsIfNeeded();
    TellChanged();
    return wasThere;
}

std::vector<PartGridAdapter::Keeper>::iterator PartGridAdapter::FindStack(const Core::ComputerItemReference& reference) {
    return std::ranges::find_if(_data, [id = reference.DatabaseID()](const Keeper& keeper) { return keeper && keeper->Item->ID == id; });
}

void PartGridAdapter::AddEmptySlotsIfNeeded() { _data.resize(std::max(_data.size(), static_cast<std::size_t>(totalSlots))); }

}
