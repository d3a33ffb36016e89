/*
 * Lets the player pick a count between 1 and the size of a stack. Init must come first, as it sets
 * the limit and the tile from which the price is read. Every button that changes the count goes
 * through SetCount, which keeps the number, the text, the price and the state of the buttons in
 * step.
 */
#include "screens/catalogue/SelectItemsCountToRemove.h"

#include "Core/Inventory/ComputerItemsManager.h"

namespace Wirecat {

using Core::Managers::ComputerItemsManager;
using Core::UserSystem::CurrencyType;

void SelectItemsCountToRemove::OnCreate() {
    confirmBtn->OnClick.Add(this, [this] { OnConfirm(_selectedCount); });
    closeBtn->OnClick.Add(this, &SelectItemsCountToRemove::Close);
    plusBtn->OnClick.Add(this, [this] { SetCount(_selectedCount + 1); });
    minusBtn->OnClick.Add(this, [this] { SetCount(_selectedCount - 1); });
    minBtn->OnClick.Add(this, [this] { SetCount(1); });
    maxBtn->OnClick.Add(this, [this] { SetCount(_maxCount); });
}

void SelectItemsCountToRemove::Init(std::shared_ptr<InventoryItemKeeper> itemKeeper, int initialCount) {
    // Read before the keeper is moved away below. At least 1, because std::clamp needs a lower
    // bound that isn't above the upper one.
    _maxCount = std::max(1, itemKeeper->Count());
    currentItem->Set(std::move(itemKeeper));
    SetCount(initialCount);
}

void SelectItemsCountToRemove::SetCount(int value) {
    // With 5 copies, 0 becomes 1 and 9 becomes 5.
    _selectedCount = std::clamp(value, 1, _maxCount);
    countText->SetText(Readable(_selectedCount));
    // The price is for all chosen copies: 3 at 250 gold each show 750.
    const int gold = ComputerItemsManager::GetSaleGold(*currentItem->ItemKeeper->Item) * _selectedCount;
    _price->Init({CurrencyType::SOFT, static_cast<float>(gold)});
    for (const auto& less : {minusBtn, minBtn}) less->SetInteractable(_selectedCount > 1);
    for (const auto& more : {plusBtn, maxBtn}) more->SetInteractable(_selectedCount < _maxCount);
}

void SelectItemsCountToRemove::Show() {
    // It lies switched off until now, so it is switched on before the base class shows it.
    Object()->SetActive(true);
    CBehaviour::Show();
}

void SelectItemsCountToRemove::Close() {
    // Only disabled, not destroyed, so that the window can show it again.
    EndAnim([this] { DisableMySelf(); });
}

}
