/*
 * Makes a stack for each used part in the user's inventory and hands them to the grid, where
 * either kind of tap opens the specification.
 */
#include "screens/inventory/CategoryUsedPartsView.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Inventory/Inventory.h"
#include "Core/User/User.h"
#include "screens/catalogue/ItemSpecification.h"

namespace Wirecat {

void CategoryUsedPartsView::Init() {
    GridRUR::Stacks stacks;
    for (const auto& reference : Core::UserSystem::User::Instance->Inventory->UsedComputerItems) {
        const auto item = Core::Databases::ComputerItemsDb::Instance->GetItem(*reference);
        // One reference to a stack, so two equal parts get two tiles.
        const auto& stack = stacks.emplace_back(std::make_shared<InventoryItemKeeper>(item, std::vector{reference}));
        const auto look = [](const InventoryItemKeeper& keeper) { ItemSpecification::Open()->Set(keeper.Item); };
        stack->OnShortTap.Add(this, look);
        stack->OnLongTap.Add(this, look);
    }
    SetNoItemsPanel(stacks.empty());
    _grid->Setup(std::move(stacks));
}

}
