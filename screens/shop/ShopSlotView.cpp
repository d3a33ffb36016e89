/*
 * Draws one case of the shop from its slot info and turns presses into purchases. RefreshView
 * fetches the info, has FindState reduce it to one of four states, and sets every part of the view
 * from that state; the press handlers then go by the stored state. Nothing in this class calls
 * RefreshView, not even after a purchase, so its owner must do so once Id is set and whenever the
 * shop changes. Until then the state is Locked.
 */
#include "screens/shop/ShopSlotView.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Session/UserService.h"
#include "Core/Shop/ShopManager.h"
#include "engine/scene/Child.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/ExceptionPanel.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/ItemSpecification.h"
#include "screens/shop/ShopConfirmPopUp.h"
#include "screens/shop/ShopPayment.h"

namespace Wirecat {

using Core::Databases::ComputerItemsDb;
using Core::ShopSystem::ShopSlotsData;

namespace {

// A cat sleeps in this place until it is bought.
constexpr std::string_view CatsPlace = "slot_9";
// What can be pressed above the key, and where there is none.
constexpr float NicheHeight = 168, TrunkHeight = 270;

Core::ShopSystem::ShopManager& Shop() { return *Core::UserService::Managers().ShopManager; }

}

void ShopSlotView::OnStart() {
    buyItemBtn->OnClick.Add(this, &ShopSlotView::Buy);
    overviewBtn->OnClick.Add(this, &ShopSlotView::Overview);
}

// An opened slot has a part to sell, or is sold when that part is bought or there is none. A slot
// not yet opened, or without info, can be bought if the data names a cost for it. An Id that the
// data doesn't know ends as Locked.
ShopSlotView::SlotState ShopSlotView::FindState() const {
    if (_info && _info->IsBought) return _info->ItemInfo.IsBought || !_info->ItemInfo.ItemId ? SlotState::Buyed : SlotState::Item;
    const auto* data = ShopSlotsData::Find(Id);
    return data && data->Cost ? SlotState::NeedBuy : SlotState::Locked;
}

void ShopSlotView::RefreshView() {
    // This must come before FindState, which reads _info.
    _info = Shop().GetSlotInfo(Id);
    _currentState = FindState();
    const bool isItem = _currentState == SlotState::Item, isForSale = _currentState == SlotState::NeedBuy;
    itemIcon->Object()->SetActive(isItem);
    bRarity->Object()->SetActive(isItem);
    _model->Object()->SetActive(isItem);
    overviewBtn->Object()->SetActive(_currentState != SlotState::Buyed);
    const bool isTrunk = _currentState == SlotState::Locked;
    overviewBtn->Object()->Transform.SetHeight(isTrunk ? TrunkHeight : NicheHeight);
    // The light has the shape of a niche.
    Child(*overviewBtn->Object(), "LookShine").Transform.SetScale(isTrunk ? Vec2{} : Vec2{1, 1});
    _front->SetActive(isItem || isForSale);
    const bool hasCat = Id == CatsPlace;
    // Plus and cat exclude each other: slot_9 shows the cat while it is for sale, other slots the
    // plus.
    _plus->SetActive(isForSale && !hasCat);
    _cat->SetActive(isForSale && hasCat);
    _open->SetActive(isForSale);
    _sold->SetActive(_currentState == SlotState::Buyed);
    _price->Object()->SetActive(isItem || isForSale);
    buyItemBtn->Object()->SetActive(_currentState != SlotState::Locked);
    // A sold case keeps its key in view, but it can't be pressed.
    buyItemBtn->SetInteractable(isItem || isForSale);
    if (isItem) {
        const auto item = (*ComputerItemsDb::Instance)[*_info->ItemInfo.ItemId];
        caseIcon->SetSprite("shop-case-" + AssetsService::GetRarityGroup(item->Rarity));
        itemIcon->SetSprite(AssetsService::GetIcon(item->ID));
        bRarity->SetText(AssetsService::GetRarityLetter(item->Rarity));
        bRarity->SetTint(AssetsService::GetRarityColor(item->Rarity));
        _model->SetText(item->Model);
        _model->SetTint(AssetsService::GetRarityColor(item->Rarity));
        _price->SetCost(*_info->ItemInfo.Cost);
    } else if (isForSale) {
        caseIcon->SetSprite("shop-case-empty");
        // FindState gives NeedBuy only if Find returned data with a cost, so neither is tested
        // again.
        _price->SetCost(*ShopSlotsData::Find(Id)->Cost);
    } else
        caseIcon->SetSprite(_currentState == SlotState::Buyed ? "shop-case-sold" : "shop-case-locked");
    // The native size is that of the current sprite, so this waits until one of the branches has
    // set it.
    caseIcon->UseNativeSize();
}

void ShopSlotView::Buy() {
    if (_currentState == SlotState::Item)
        BuyItem();
    else if (_currentState == SlotState::NeedBuy)
        Unlock();
}

// Called only in the state Item, which FindState gives only when _info and its ItemId are there;
// both are used without a test.
void ShopSlotView::BuyItem() {
    const auto& cost = _info->ItemInfo.Cost;
    if (!ShopPayment::CanPayOrHelp(*cost, this)) return;
    // What is bought is what was asked for, even if other parts have come meanwhile.
    ShopConfirmPopUp::AskForItem(*(*ComputerItemsDb::Instance)[*_info->ItemInfo.ItemId], cost, this,
                                 [info = _info, id = *_info->ItemInfo.ItemId] {
                                     if (info->ItemInfo.ItemId == id) Shop().TryBuyItem(info);
                                 });
}

void ShopSlotView::Unlock() {
    const auto& cost = ShopSlotsData::Find(Id)->Cost;
    if (!ShopPayment::CanPayOrHelp(*cost, this)) return;
    // The slot is looked up by Id when the player agrees, not when the question opens.
    ShopConfirmPopUp::AskForSlot(cost, this, [this] { Shop().TryBuySlot(Id); });
}

void ShopSlotView::Overview() {
    // An unopened niche shows a plus, which does the same as its key.
    if (_currentState == SlotState::NeedBuy) return Unlock();
    if (_currentState == SlotState::Locked) return ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("SHOP/no_key"));
    // Only Item is left here, since RefreshView hides this button on a sold case.
    ItemSpecification::Open()->Set((*ComputerItemsDb::Instance)[*_info->ItemInfo.ItemId]);
}

}
