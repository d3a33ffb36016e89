/*
 * Shows parts as tiles in a virtual grid, where each cell looks up its keeper by index when it is
 * drawn. Setup makes the keepers and passes their taps on through OnItemTap. Sorting only reorders
 * the keepers and redraws, so the count stays as Setup left it.
 */
#include "screens/shop/ShopGrid.h"

#include "Core/Reputation/LevelData.h"
#include "Core/User/User.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

using Core::Databases::ComputerItems::ComputerItem;

// A negative OpenLevel means never on sale, whatever the player's level.
bool ShopKeeper::IsUnlocked() const {
    return Item->OpenLevel >= 0 && Item->OpenLevel <= Core::UserSystem::User::Instance->LevelData->Level();
}

void ShopHWButton::Set(std::shared_ptr<ShopKeeper> itemKeeper) {
    // The argument is moved away here, so the lines below read ItemKeeper.
    HWButtonBase::Set(std::move(itemKeeper));
    const bool isUnlocked = ItemKeeper->IsUnlocked();
    SetUnfit(isUnlocked ? "" : QuelvoLocalization::Translate("SHOP/from_level", {Readable(ItemKeeper->Item->OpenLevel)}));
    SetInteractable(isUnlocked);
    // Nothing is wrong with it.
    Switch("Cross", false);
    Switch("Cost", isUnlocked);
    Write("Price", Format("{0:N0}", ItemKeeper->Item->Price));
}

void ShopGrid::OnCreate() {
    _grid = GetComponent<VirtualGrid>();
    _grid->ShowCell = [this](GameObject& cell, int item) {
        cell.GetComponent<ShopHWButton>()->Set(_keepers[static_cast<std::size_t>(item)]);
    };
}

void ShopGrid::Setup(const std::vector<Item>& items) {
    _keepers.clear();
    for (const Item& item : items) {
        const auto& keeper = _keepers.emplace_back(std::make_shared<ShopKeeper>(item));
        keeper->OnShortTap.Add(this, [this](const ShopKeeper& tapped) { OnItemTap(tapped.Item); });
    }
    _grid->SetCount(Count());
    _grid->Refresh();
}

void ShopGrid::SortByPrice(bool largerHigher) { Sort(&ComputerItem::Price, largerHigher); }
void ShopGrid::SortByPoints(bool largerHigher) { Sort(&ComputerItem::Points, largerHigher); }

void ShopGrid::Sort(int ComputerItem::*key, bool largerHigher) {
    std::ranges::stable_sort(_keepers, {}, [key](const auto& keeper) { return std::pair(keeper->Rank, (*keeper->Item).*key); });
    // Turns the order of rarities round as well: ranks 1, 1, 2 at prices 50, 80, 30 become 30, 80,
    // 50.
    if (!largerHigher) std::ranges::reverse(_keepers);
    _grid->Refresh();
}

}
