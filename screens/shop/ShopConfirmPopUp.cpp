/*
 * Asks the player to confirm a purchase and calls the caller's function on a yes. AskForItem and
 * AskForSlot gather a Subject and hand it to Ask, which replaces an open question, fills the new
 * window and binds its keys. Declining just closes it.
 */
#include "screens/shop/ShopConfirmPopUp.h"

#include "Core/User/User.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/ComputerItemExtensions.h"

namespace Wirecat {

using Core::UserSystem::User;

void ShopConfirmPopUp::Ask(const Subject& subject, const Cost& cost, Component* owner, std::function<void()> onConfirm) {
    // An earlier question is destroyed at once, without the closing animation, so that two do not
    // stand on the screen together.
    if (_instance) _instance->DestroyMySelf();
    _instance = PrefabsService::OpenUI<ShopConfirmPopUp>("ShopConfirmPopUp", PrefabType::Global);
    ShopConfirmPopUp* popUp = _instance.Get();
    popUp->StartAnim();
    popUp->header->SetText(subject.Question);
    popUp->model->SetText(subject.Name);
    popUp->icon->SetSprite(subject.Picture);
    // Without a rarity the card is turned off, and the sprite and tints below stay as the layout
    // has them.
    popUp->_card->SetEnabled(!subject.Rarity.empty());
    popUp->bRarity->SetText(AssetsService::GetRarityLetter(subject.Rarity));
    popUp->_kind->SetText(subject.Kind);
    if (!subject.Rarity.empty()) {
        popUp->_card->SetSprite(AssetsService::GetInventoryItemRarity(subject.Rarity));
        popUp->bRarity->SetTint(AssetsService::GetRarityColor(subject.Rarity));
        popUp->_kind->SetTint(AssetsService::GetRarityColor(subject.Rarity));
    }
    popUp->_price->SetCost(*cost);
    const double balance = cost->GetCurrent(*User::Instance);
    popUp->_have->SetText(Format("{0:N0}", balance));
    popUp->_costs->SetText(Format("{0:N0}", cost->Target()));
    // With 500 owned and a price of 120 it shows 380. With 100 owned it shows a dash instead of
    // -20.
    popUp->_keep->SetText(balance < cost->Target() ? "–" : Format("{0:N0}", balance - cost->Target()));
    popUp->declineBtn->OnClick.Add(popUp, &ShopConfirmPopUp::Close);
    // Registered for the owner, while the decline key is registered for the window: this ties the
    // confirmation to the owner's life.
    popUp->confirmBtn->OnClick.Add(owner, [popUp, onConfirm = std::move(onConfirm)] {
        // It closes before anything is bought: a second press finds it closed.
        popUp->Close();
        onConfirm();
    });
}

void ShopConfirmPopUp::AskForItem(const Core::Databases::ComputerItems::ComputerItem& item, const Cost& cost, Component* owner,
                                  std::function<void()> onConfirm) {
    Ask({.Question = QuelvoLocalization::Translate("SHOP/item_grp_header"),
         .Name = ComputerItemExtensions::GetMaker(item) + "  " + item.Model,
         .Picture = AssetsService::GetIcon(item.ID),
         .Rarity = item.Rarity,
         .Kind = QuelvoLocalization::Translate(TranslationKeyOf(item.Category()))},
        cost, owner, std::move(onConfirm));
}

void ShopConfirmPopUp::AskForSlot(const Cost& cost, Component* owner, std::function<void()> onConfirm) {
    // Rarity and Kind keep their empty defaults, so Ask shows no card.
    Ask({.Question = QuelvoLocalization::Translate("SHOP/slot_grp_header"),
         .Name = QuelvoLocalization::Translate("SHOP/slot_description"),
         .Picture = "shop-case-locked"},
        cost, owner, std::move(onConfirm));
}

void ShopConfirmPopUp::Close() {
    // The window is destroyed only when the animation ends, and until then its keys would still
    // answer, so input is cut off first.
    GetComponent<CanvasGroup>()->Interactable = false;
    EndAnim([this] { DestroyMySelf(); });
}

}
