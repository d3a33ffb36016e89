/*
 * Fills an item's card from its catalogue entry, with a name that can end in how many the player
 * owns. Set stores the item before it calls SetItemName, which reads it from the field.
 */
#include "screens/items/ItemInfo.h"

#include "Core/User/User.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/items/AssetsService.h"

namespace Wirecat {

using Core::Databases::ItemCategory;

void ItemInfo::Set(const Item& item, bool showItemsCount) {
    _item = item;
    SetItemName(showItemsCount);
    _itemImage->SetSprite(AssetsService::GetIcon(item->ID));
    _category->SetText(QuelvoLocalization::Translate(TranslationKeyOf(item->Category())));
    _categoryIcon->SetSprite(AssetsService::GetCategoryIcon(item->Category()));
    _pointsCount->SetText(Format("{0:N0}", item->Points));
    _pointsGrp->SetActive(item->Category() != ItemCategory::ThermalGrease);
}

void ItemInfo::SetItemName(bool showItemsCount) {
    const auto& owned = Core::UserSystem::User::Instance()->Inventory.ComputerItems;
    const auto count = std::ranges::count(owned, _item->ID, [](const auto& reference) { return reference->DatabaseID(); });
    // With 3 owned and the count asked for, the name ends in (x3). With 0 or 1 the shorter format
    // is used, and the third argument is ignored.
    _itemName->SetText(Format(showItemsCount && count > 1 ? "{0} <color=#C5E949>{1}</color> (x{2})" : "{0} <color=#C5E949>{1}</color>",
                              _item->Model, _item->Manufacturer, count));
}

}
