/*
 * Fills a tile from one interior item: Init sets once what stays the same, while RefreshState can
 * be called again whenever ownership changes.
 */
#include "screens/rooms/CustomizationButton.h"

#include "Core/Costs/CostKinds.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/rooms/CustomizationPlaceHandler.h"

namespace Wirecat {

void CustomizationButton::Init(ItemPointer item, bool isBought) {
    _item = std::move(item);
    // The tile for nothing ends here, before any of the parts that its own layout needn't have is
    // touched.
    if (!_item) return;
    const std::string tile = AssetsService::GetInventoryItemRarity(_item->Rarity);
    GetComponent<Image>()->SetSprite(tile);
    _rank->SetText(AssetsService::GetRarityLetter(_item->Rarity));
    _rank->SetTint(AssetsService::GetRarityColor(_item->Rarity));
    _itemIcon->SetSprite(CustomizationPlaceHandler::TileOf(_item->ID));
    if (const auto* price = dynamic_cast<const Core::CostSystem::CurrencyCost*>(_item->Price.get()))
        _price->Init(price->CurrencyTransaction());
    _capacity->Object()->Parent()->SetActive(_item->Capacity > 0);
    _capacity->SetText(Readable(_item->Capacity));
    RefreshState(isBought);
}

void CustomizationButton::RefreshState(bool isBought) {
    if (!_item) return;
    // Just one of the three is active: the first when bought, otherwise the price if there is one,
    // or the gift.
    _boughObj->SetActive(isBought);
    _price->Object()->SetActive(!isBought && _item->Price);
    _gift->SetActive(!isBought && !_item->Price);
}

}
