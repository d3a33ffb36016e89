/*
 * Shows a part and, if the player owns copies of it, sells them. Both Set methods end in Fill, and
 * _itemReference tells them apart: it is empty for a part that is only looked at. A sale runs from
 * AskCount through the question about locked parts and the count panel to Sell. ForSale is worked
 * out anew at each step, so it follows the inventory as it changes.
 */
#include "screens/catalogue/ItemSpecification.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Session/UserService.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/SelectLockedDialog.h"

namespace Wirecat {

using namespace Core::Databases;
using Core::Managers::ComputerItemsManager;
using Core::UserSystem::CurrencyType;
using Core::UserSystem::User;

ItemSpecification* ItemSpecification::Open() { return PrefabsService::OpenUI<ItemSpecification>("ItemSpecification", PrefabType::Global); }

void ItemSpecification::OnCreate() {
    _closeBtn->OnClick.Add(this, &ItemSpecification::Close);
    _dumpButton->OnClick.Add(this, &ItemSpecification::AskCount);
    _selectCountPanel->OnConfirm.Add(this, &ItemSpecification::Sell);
}

void ItemSpecification::Set(Item item) {
    // Without copies ForSale is empty, and so Fill hides the sell button.
    _itemReference.clear();
    Fill(std::move(item));
}

void ItemSpecification::Set(References references) {
    _itemReference = std::move(references);
    // The list must not be empty, and its first copy decides which part the card shows.
    Fill(ComputerItemsDb::Instance->GetItem(*_itemReference.front()));
}

void ItemSpecification::Fill(Item item) {
    _item = std::move(item);
    StartAnim();
    const Color color = AssetsService::GetRarityColor(_item->Rarity);
    bg->SetSprite(AssetsService::GetInventoryRarityShortPreview(_item->Rarity));
    _rarity->SetText(AssetsService::GetRarityName(_item->Rarity));
    _rarity->SetTint(color);
    _shade->SetTint(color);
    _itemInfo->Set(_item, _itemReference.size());
    _specificationPanel->Set(*_item);
    _price->Init({CurrencyType::SOFT, static_cast<float>(ComputerItemsManager::GetSaleGold(*_item))});
    _dumpButton->Object()->SetActive(!ForSale().empty());
}

ItemSpecification::References ItemSpecification::ForSale() const {
    References forSale;
    // Thermal grease and parts that bring no gold are never offered.
    if (_item->Category() == ItemCategory::ThermalGrease || ComputerItemsManager::GetSaleGold(*_item) == 0) return forSale;
    std::ranges::copy_if(_itemReference, std::back_inserter(forSale), [](const auto& reference) {
        // The copy must still lie in its drawer, since the card's own list can be older than the
        // inventory.
        return InventoryItemKeeper::CanBeSold(*reference) && User::Instance->Inventory->DrawerOf(*reference).Contains(reference);
    });
    return forSale;
}

void ItemSpecification::AskCount() {
    // Shared with the callback below, which may run after this method has returned.
    const auto forSale = std::make_shared<InventoryItemKeeper>(_item, ForSale());
    SelectLockedDialog::OpenDialog(*forSale, this, [this, forSale] {
        // The panel starts at the most that can be sold: of 5 copies with 2 belonging to
        // customers, it offers 3.
        _selectCountPanel->Init(forSale, forSale->Count());
        _selectCountPanel->StartAnim();
    });
}

void ItemSpecification::Sell(int count) {
    References sold = ForSale();
    // Takes the first copies up to the count, and no more than there are: 3 asked for with 2 left
    // sells 2.
    sold.resize(std::min(sold.size(), static_cast<std::size_t>(count)));
    Core::UserService::Managers().ComputerItemsManager->SellItems(sold);
    // What the rules refused to sell is still there.
    std::erase_if(_itemReference, [&](const auto& reference) {
        // A copy is dropped only if it was offered just now and has left its drawer.
        return std::ranges::find(sold, reference) != sold.end() && !User::Instance->Inventory->DrawerOf(*reference).Contains(reference);
    });
    _selectCountPanel->Close();
    // With nothing left to show the whole card closes, and OnClose reports 0.
    if (_itemReference.empty()) return Close();
    _itemInfo->SetItemName(_itemReference.size());
    _dumpButton->Object()->SetActive(!ForSale().empty());
}

void ItemSpecification::Close() {
    // Listeners hear of it before the closing animation; the card is destroyed only when that
    // ends.
    OnClose(static_cast<int>(_itemReference.size()));
    EndAnim([this] { DestroyMySelf(); });
}

}
