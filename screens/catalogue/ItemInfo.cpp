/*
 * Fills the head of the card from a part and keeps hold of that part. The name can therefore be
 * rewritten alone when the number of copies changes, as after a sale, without setting the rest
 * again.
 */
#include "screens/catalogue/ItemInfo.h"

#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/ComputerItemExtensions.h"

namespace Wirecat {

using Core::Databases::ItemCategory;

void ItemInfo::Set(const Item& item, std::size_t count) {
    // Stored before SetItemName, which reads it.
    _item = item;
    SetItemName(count);
    _itemImage->SetSprite(AssetsService::GetIcon(item->ID));
    _category->SetText(QuelvoLocalization::Translate(TranslationKeyOf(item->Category())));
    _categoryIcon->SetSprite(AssetsService::GetCategoryIcon(item->Category()));
    _pointsCount->SetText(Format("{0:N0}", item->Points));
    _pointsGrp->SetActive(item->Category() != ItemCategory::ThermalGrease);
}

void ItemInfo::SetItemName(std::size_t count) {
    // Three copies add " (×3)"; 0, for a part only looked at, and 1 add nothing.
    const std::string copies = count > 1 ? Format(" (×{0:N0})", count) : "";
    _itemName->SetText(_item->Model + " " + ComputerItemExtensions::GetMaker(*_item) + copies);
}

}
