/*
 * Fills the panel beside the grid from one stack and lets the player open its full card, sell it
 * or turn its lock. Init puts the stack in _keeper, and the keys, connected once in OnCreate, read
 * it at the moment of the press. The lock takes a longer way: the key only tells the manager, and
 * the icon follows when LockedItemsChanged comes back.
 */
#include "screens/inventory/ItemShortPreview.h"

#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Session/UserService.h"
#include "engine/scene/Layout.h"
#include "engine/values/Format.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/ComputerItemExtensions.h"
#include "screens/catalogue/ItemSpecification.h"
#include "screens/inventory/InventorySelection.h"

namespace Wirecat {

namespace {

Core::Managers::ComputerItemsManager& Manager() { return *Core::UserService::Managers().ComputerItemsManager; }

}

void ItemShortPreview::OnCreate() {
    moreInfoBtn->OnClick.Add(this, [this] { ItemSpecification::Open()->Set(_keeper->ItemsReferences()); });
    _sellBtn->OnClick.Add(this, [this] { OnSell(_keeper); });
    lockBtn->OnClick.Add(this, [this] {
        // The state is asked at the press, not remembered, as the lock may have been changed
        // elsewhere in the meantime.
        if (_keeper->IsLocked())
            Manager().UnLockItems({_keeper->Item});
        else
            Manager().LockItems({_keeper->Item});
    });
    // This can come before the first Init or after a null one, which is why ShowLock checks
    // _keeper.
    Manager().LockedItemsChanged.Add(this, [this] { ShowLock(); });
}

void ItemShortPreview::Init(const Stack& stack) {
    // Kept before the early return, so that a null stack also replaces the former one.
    _keeper = stack;
    Object()->SetActive(stack != nullptr);
    if (!stack) return;
    const auto& item = *stack->Item;
    const Color color = AssetsService::GetRarityColor(item.Rarity);
    GetComponent<Image>()->SetSprite(AssetsService::GetInventoryRarityShortPreview(item.Rarity));
    rarityLetter->SetText(AssetsService::GetRarityName(item.Rarity));
    rarityLetter->SetTint(color);
    itemIcon->SetSprite(AssetsService::GetIcon(item.ID));
    // If the maker or the model is empty, the two spaces between them would be left at one end;
    // Trim takes them off.
    model->SetText(Text::Trim(ComputerItemExtensions::GetMaker(item) + "  " + item.Model));
    categoryName->SetText(QuelvoLocalization::Translate(
        "INVENTORY_MENU/you_own", {QuelvoLocalization::Translate(TranslationKeyOf(item.Category())), Readable(stack->Count())}));
    powerCount->SetText(Format("{0:N0}", item.Points));
    _powerGrp->SetActive(item.Category() != Core::Databases::ItemCategory::ThermalGrease);
    // Init runs again for each stack looked at, so the chips of the former one have to go first,
    // or they would pile up. The same holds for the lines below.
    _specialSpecifications->DestroyChildren();
    for (const auto& [background, text] : item.GetSpecialTexts()) {
        GameObject* chip = Layout::Create("parts/FactChip", _specialSpecifications.Get());
        chip->GetComponent<Image>()->SetTint(color);
        chip->GetComponentInChildren<Label>()->SetText(text);
    }
    _itemSpecifications->DestroyChildren();
    for (const auto& [title, value] : item.GetSpecifications())
        Layout::Create("parts/SpecificationLine", _itemSpecifications.Get())
            ->GetComponent<ItemSpecificationLine>()
            ->Set(title, value, false);
    // One copy that may be sold is enough for the key to show, but thermal grease never gets it.
    _sellBtn->Object()->SetActive(!InventorySelection::ForSale(*stack).empty() &&
                                  item.Category() != Core::Databases::ItemCategory::ThermalGrease);
    _price->Init({Core::UserSystem::CurrencyType::SOFT, static_cast<float>(Core::Managers::ComputerItemsManager::GetSaleGold(item))});
    ShowLock();
}

void ItemShortPreview::ShowLock() const {
    if (_keeper) _lockIcon->SetText(_keeper->IsLocked() ? "lock" : "lock-open");
}

}
