#include "screens/catalogue/ItemInfo.h"

#include "Core/Inventory/Inventory.h"
#include "Core/User/User.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/ComputerItemExtensions.h"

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
    const auto& owned = Core::UserSystem::User::Instance->Inventory->ComputerItems;
    const auto count = std::ranges::count(owned, _item->ID, [](const auto& reference) { return reference->DatabaseID(); });
    const std::string copies = showItemsCount && count > 1 ? Format(" (x{0})", count) : "";
    _itemName->SetText(_item->Model + " " + ComputerItemExtensions::GetMaker(*_item) + copies);
}

}
