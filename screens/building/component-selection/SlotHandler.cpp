/*
 * Shows one slot and turns taps on it into events. Its look follows from three things, the item,
 * whether it is selected and whether change is forbidden, and Init, SetItem and SetSelected end by
 * having ShowMarks work the marks out anew. A tap changes nothing here: whoever listens to
 * OnSelect or OnItemRemove has to call SetSelected or SetItem in return.
 */
#include "screens/building/component-selection/SlotHandler.h"

#include "engine/ui/LongShortTapButton.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/ItemSpecification.h"
#include "screens/catalogue/RarityPane.h"

namespace Wirecat {

void SlotHandler::OnCreate() {
    auto* button = GetComponent<LongShortTapButton>();
    button->OnShortTap.Add(this, &SlotHandler::OnSelectClick);
    button->OnLongTap.Add(this, [this] { OnLongClick(); });
}

// Puts a view that may have served another slot into a fresh state. SetItem comes last because its
// ShowMarks reads the fields set before it. Slot 0 is shown as 1.
void SlotHandler::Init(Category category, int slot, Item item, bool isForbiddenToChange) {
    _category = category;
    _slot = slot;
    _forbidenToChange = isForbiddenToChange;
    _isSelected = false;
    _slotNumber->SetText(Readable(slot + 1));
    const bool isStick = category == Category::M2;
    driveDescriptionText->SetText(isStick ? QuelvoLocalization::Translate("BUILDING_MENU/m2") : "SSD/HDD");
    SetItem(std::move(item));
}

void SlotHandler::SetItem(Item item) {
    _computerItem = std::move(item);
    _background->Object()->SetActive(HasItem());
    if (HasItem()) {
        _background->SetSprite(AssetsService::GetInventoryItemRarity(_computerItem->Rarity));
        WriteRarity(*_background->Object(), _computerItem->Rarity);
        _itemIcon->SetSprite(AssetsService::GetIcon(_computerItem->ID));
    }
    ShowMarks();
}

void SlotHandler::SetSelected(bool isSelected) {
    _isSelected = isSelected;
    ShowMarks();
}

// An empty slot that may be changed shows the add panel, a filled one the remove panel once it is
// selected. A forbidden slot shows the lock and neither of those.
void SlotHandler::ShowMarks() const {
    _selectionOutline->SetActive(_isSelected);
    _addPanel->SetActive(!HasItem() && !_forbidenToChange);
    _lockPanel->SetActive(_forbidenToChange);
    // A drive that is there shows by itself which kind goes in.
    driveDescription->SetActive(!HasItem() && (_category == Category::M2 || _category == Category::SATA));
    _removePanel->SetActive(HasItem() && _isSelected && !_forbidenToChange);
}

// The first tap selects, even a forbidden slot. A second one asks for removal if there is an item
// that may be taken out, and otherwise does nothing.
void SlotHandler::OnSelectClick() {
    if (!_isSelected)
        OnSelect(*this);
    else if (HasItem() && !_forbidenToChange)
        OnItemRemove(*this);
}

void SlotHandler::OnLongClick() const {
    if (HasItem()) ItemSpecification::Open()->Set(_computerItem);
}

}
