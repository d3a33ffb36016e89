/*
 * Binds a tile to a stack of parts and lets the stack's count changes rewrite the number on it.
 */
#include "screens/building/component-selection/BuildingHwButton.h"

#include "Core/Computer/Computer.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

void BuildingHwButton::Set(std::shared_ptr<BuildingInventoryKeeper> itemKeeper) {
    // Lets go of the former stack first, or its count would still be written onto a tile that now
    // shows another.
    if (ItemKeeper) ItemKeeper->OnCountChanged.RemoveAll(this);
    HWButtonBase::Set(std::move(itemKeeper));
    ItemKeeper->OnCountChanged.Add(this, [this](int count) { SetItemsCount(count); });
    SetItemsCount(ItemKeeper->Count());
    SetUnfit(ItemKeeper->IsCompatible ? "" : QuelvoLocalization::Translate("BUILDING_MENU/does_not_fit"));
    // An empty stack has no first reference to read the marks from.
    if (ItemKeeper->Count() == 0) return;
    const Core::ComputerItemReference& first = *ItemKeeper->ItemsReferences().front();
    Switch("Used", first.IsPartUsed());
    SetOrderIcon(first.IsOrderPart() || first.Source == Core::ComputerSystem::Computer::OrderSource);
}

}
