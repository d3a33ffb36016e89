/*
 * Shelves the thermal grease stacks under one header that reads like 12/10, highest Points first,
 * and keeps the tapped stack selected and previewed.
 */
#include "screens/inventory/CategoryResourcesView.h"

#include "screens/catalogue/TransferItems.h"

namespace Wirecat {

namespace {

// How many tubes the shelf is made for. Nobody minds when there are more.
constexpr int Capacity = 10;

}

void CategoryResourcesView::Init() {
    GridRUR::Stacks stacks = TransferItems::GetInventoryItems(Core::Databases::ItemCategory::ThermalGrease);
    std::ranges::stable_sort(stacks, std::greater(), [](const GridRUR::Stack& stack) { return stack->Item->Points; });
    int count = 0;
    for (const GridRUR::Stack& stack : stacks) {
        count += stack->Count();
        stack->OnShortTap.Add(this, [this](const InventoryItemKeeper& tapped) {
            // Asks the grid at the time of the tap, as the local list is gone by then.
            for (const GridRUR::Stack& other : _grid->Items()) other->SetSelected(other.get() == &tapped);
            _itemShortPreview->Init(_grid->Find(tapped.Key));
        });
    }
    // Has to come before ResetData, which takes the stacks away by move.
    SetNoItemsPanel(stacks.empty());
    _itemShortPreview->Init(nullptr);
    _grid->ResetData({{.Title = Readable(count), .Note = "/" + Readable(Capacity), .Rarity = "Basic", .Items = std::move(stacks)}});
}

}
