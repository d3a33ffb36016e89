/*
 * Lays stacks out on a VirtualGrid and answers which of them lies where. ResetData keeps the
 * categories for the headers and strings their stacks together in _items, so the grid's item
 * number is an index into _items and its section number one into _categories. OnCreate has to run
 * first, as it fetches the grid.
 */
#include "screens/inventory/GridRUR.h"

#include "engine/scene/Child.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

void GridRUR::OnCreate() {
    _grid = GetComponent<VirtualGrid>();
    _grid->ShowCell = [this](GameObject& cell, int item) {
        auto& tile = *cell.GetComponent<GridHWButton>();
        tile.Set(_items[static_cast<std::size_t>(item)]);
        OnShow(tile);
    };
    _grid->ShowHeader = [this](GameObject& header, int section) {
        const CategoryModel& category = _categories[static_cast<std::size_t>(section)];
        header.GetComponent<Image>()->SetTint(AssetsService::GetRarityColor(category.Rarity));
        Child<Label>(header, "Title").SetText(category.Title);
        Child<Label>(header, "Note").SetText(category.Note);
    };
}

void GridRUR::ResetData(std::vector<CategoryModel> categories) {
    _categories = std::move(categories);
    _items.clear();
    std::vector<VirtualGrid::Section> sections;
    for (const CategoryModel& category : _categories) {
        std::ranges::copy(category.Items, std::back_inserter(_items));
        sections.push_back({static_cast<int>(category.Items.size())});
    }
    // Comes last, since the callbacks for cells and headers read the two lists filled above.
    _grid->SetSections(std::move(sections));
}

void GridRUR::Setup(Stacks items) {
    std::erase_if(items, [](const Stack& stack) { return stack->Count() == 0; });
    // Rank decides before Points: (2, 50) stands before (1, 900). Equal stacks keep their order.
    std::ranges::stable_sort(items, std::greater(), [](const Stack& stack) { return std::pair(stack->Rank, stack->Item->Points); });
    ResetData({{.Items = std::move(items)}});
    ScrollToStart();
}

GridRUR::Stack GridRUR::Find(std::string_view key) const {
    const auto found = std::ranges::find_if(_items, [=](const Stack& stack) { return stack->Key == key; });
    return found == _items.end() ? nullptr : *found;
}

// Compares addresses, not keys. A stack that isn't here gives the size of _items, so Neighbour
// needs one that is.
int GridRUR::IndexOf(const InventoryItemKeeper& stack) const {
    return static_cast<int>(std::ranges::find(_items, &stack, &Stack::get) - _items.begin());
}

void GridRUR::Reveal(const InventoryItemKeeper& stack) {
    if (const int item = IndexOf(stack); !_grid->IsVisible(item)) _grid->ScrollTo(item);
}

GridRUR::Stack GridRUR::Neighbour(const InventoryItemKeeper& stack, std::string_view direction) const {
    const int item = IndexOf(stack), columns = _grid->ColumnCount();
    // Left and Right run on across the ends of rows and categories.
    int goal = item + (direction == "Right" ? 1 : -1);
    if (direction == "Up" || direction == "Down") {
        // The row and the column of each, counted through all categories.
        std::vector<std::pair<int, int>> places;
        int row = 0;
        for (const CategoryModel& category : _categories) {
            const int count = static_cast<int>(category.Items.size());
            for (int i = 0; i < count; i++) places.emplace_back(row + i / columns, i % columns);
            // Rounded up, as each category starts on a new row: 7 stacks in 3 columns take 3 rows.
            row += (count + columns - 1) / columns;
        }
        const auto [fromRow, column] = places[static_cast<std::size_t>(item)];
        const int toRow = fromRow + (direction == "Down" ? 1 : -1);
        // Where that row is shorter, its last one.
        const auto behind = std::ranges::upper_bound(places, std::pair(toRow, column));
        // With 3 columns and categories of 4 and 3, Down from item 2 at (0, 2) looks for (1, 2)
        // and lands on item 3 at (1, 0). Past the first or last row, the place found is in another
        // row or before the start, which gives null.
        goal = static_cast<int>(behind - places.begin()) - 1;
        if (goal < 0 || places[static_cast<std::size_t>(goal)].first != toRow) return nullptr;
    }
    return goal < 0 || goal >= std::ssize(_items) ? nullptr : _items[static_cast<std::size_t>(goal)];
}

}
