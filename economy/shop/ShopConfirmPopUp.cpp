/*
 * Shows what a purchase costs and what would be left, and runs the caller's callback if the player
 * agrees. Open does what all purchases share: it replaces an earlier window, fills in the sums and
 * connects the buttons. The two ways to ask then add the texts and pictures of a part or of a
 * slot. Nothing is paid here; that is up to the callback.
 */
#include "economy/shop/ShopConfirmPopUp.h"

#include "Core/User/User.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/ComputerItemExtensions.h"

namespace Wirecat {

using Core::UserSystem::User;

ShopConfirmPopUp* ShopConfirmPopUp::Open(const Cost& cost, Component* owner, std::function<void()> onConfirm) {
    // There is one window at a time, so the earlier one goes before its successor takes its place
    // in _instance.
    if (_instance) _instance->DestroyMySelf();
    _instance = PrefabsService::OpenUI<ShopConfirmPopUp>("ShopConfirmPopUp", PrefabType::Global);
    ShopConfirmPopUp* popUp = _instance.Get();
    popUp->StartAnim();
    popUp->_price->SetCost(*cost);
    const double balance = cost->GetCurrent(*User::Instance);
    popUp->_have->SetText(Format("{0:N0}", balance));
    popUp->_costs->SetText(Format("{0:N0}", cost->Target()));
    popUp->_keep->SetText(Format("{0:N0}", balance - cost->Target()));
    popUp->declineBtn->OnClick.Add(popUp, &ShopConfirmPopUp::Close);
    // Tied to the owner, who carries out the purchase, while declining is tied to the window
    // itself.
    popUp->confirmBtn->OnClick.Add(owner, [popUp, onConfirm = std::move(onConfirm)] {
        // It closes before anything is bought: a second press finds it closed.
        popUp->Close();
        onConfirm();
    });
    return popUp;
}

void ShopConfirmPopUp::AskForItem(const Core::Databases::ComputerItems::ComputerItem& item, const Cost& cost, Component* owner,
                                  std::function<void()> onConfirm) {
    ShopConfirmPopUp* popUp = Open(cost, owner, std::move(onConfirm));
    popUp->header->SetText(QuelvoLocalization::Translate("SHOP/item_grp_header"));
    popUp->model->SetText(ComputerItemExtensions::GetMaker(item) + "  " + item.Model);
    popUp->icon->SetSprite(AssetsService::GetIcon(item.ID));
    popUp->_card->SetSprite(AssetsService::GetInventoryItemRarity(item.Rarity));
    popUp->bRarity->SetText(AssetsService::GetRarityLetter(item.Rarity));
    popUp->bRarity->SetTint(AssetsService::GetRarityColor(item.Rarity));
}

void ShopConfirmPopUp::AskForSlot(const Cost& cost, Component* owner, std::function<void()> onConfirm) {
    ShopConfirmPopUp* popUp = Open(cost, owner, std::move(onConfirm));
    popUp->header->SetText(QuelvoLocalization::Translate("SHOP/slot_grp_header"));
    popUp->model->SetText(QuelvoLocalization::Translate("SHOP/slot_description"));
    popUp->icon->SetSprite("shop-case-locked");
    // A slot has no rarity, so both the card and the letter that would show it are left out.
    popUp->_card->SetEnabled(false);
    popUp->bRarity->SetText("");
}

void ShopConfirmPopUp::Close() {
    // The window lives on until its closing animation ends, so its buttons must stop answering
    // now.
    GetComponent<CanvasGroup>()->Interactable = false;
    EndAnim([this] { DestroyMySelf(); });
}

}
