/*
 * Shows a thermal paste item in the shop and starts its purchase. RefreshView looks the item up by
 * ItemId and keeps it in _item, which Buy and the overview key read, so it has to run before
 * either is pressed. A purchase passes the payment test, then the confirmation, and then reaches
 * ShopManager.
 */
#include "screens/shop/ResourceSlotView.h"

#include "Core/Session/UserService.h"
#include "Core/Shop/ShopManager.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/ItemSpecification.h"
#include "screens/shop/ShopConfirmPopUp.h"
#include "screens/shop/ShopPayment.h"

namespace Wirecat {

using Core::ShopSystem::ShopManager;

namespace {

ShopManager& Shop() { return *Core::UserService::Managers().ShopManager; }

}

void ResourceSlotView::OnStart() {
    GetComponent<Button>()->OnClick.Add(this, &ResourceSlotView::Buy);
    overviewBtn->OnClick.Add(this, [this] { ItemSpecification::Open()->Set(_item); });
}

void ResourceSlotView::RefreshView() {
    _item = (*Core::Databases::ComputerItemsDb::Instance)[ItemId];
    GetComponent<Image>()->SetSprite(AssetsService::GetInventoryItemRarity(_item->Rarity));
    itemIcon->SetSprite(AssetsService::GetIcon(ItemId));
    _price->SetCost(*ShopManager::GetThermalPasteCost(*_item));
    // Enough means tubes here, not money: at the limit the notice appears and the key takes no
    // press.
    const bool isEnough = Shop().IsThermalPasteLimitReached();
    limitReachedRoot->SetActive(isEnough);
    GetComponent<Button>()->SetInteractable(!isEnough);
}

void ResourceSlotView::Buy() {
    const auto cost = ShopManager::GetThermalPasteCost(*_item);
    if (!ShopPayment::CanPayOrHelp(*cost, this)) return;
    ShopConfirmPopUp::AskForItem(*_item, cost, this, [this] { Shop().TryBuyThermalPaste(ItemId); });
}

}
