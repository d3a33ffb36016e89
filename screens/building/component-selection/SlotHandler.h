#pragma once

#include "Core/Catalogue/ComputerItem.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// A place for a part in the computer. The one that is chosen takes the part that the player presses next; pressed once more, it
// gives back what is in it. Some belong to a customer's order and are not to be touched.
class SlotHandler : public Component {
public:
    using Category = Core::Databases::ItemCategory;
    using Item = std::shared_ptr<const Core::Databases::ComputerItems::ComputerItem>;

    Event<SlotHandler&> OnSelect;
    Event<SlotHandler&> OnItemRemove;

    // Slots are counted from 0 within their kind of part.
    void Init(Category category, int slot, Item item, bool isForbiddenToChange);
    // Null empties it.
    void SetItem(Item item);
    // Raises no event.
    void SetSelected(bool isSelected);

    Category ItemCategory() const { return _category; }
    int Slot() const { return _slot; }
    bool HasItem() const { return _computerItem != nullptr; }
    bool IsSelected() const { return _isSelected; }
    bool ForbidenToChange() const { return _forbidenToChange; }

    static void Members(auto& type) {
        type.Field("_slotNumber", &SlotHandler::_slotNumber)
            .Field("_background", &SlotHandler::_background)
            .Field("_itemIcon", &SlotHandler::_itemIcon)
            .Field("_selectionOutline", &SlotHandler::_selectionOutline)
            .Field("_removePanel", &SlotHandler::_removePanel)
            .Field("_addPanel", &SlotHandler::_addPanel)
            .Field("_lockPanel", &SlotHandler::_lockPanel)
            .Field("driveDescription", &SlotHandler::driveDescription)
            .Field("driveDescriptionText", &SlotHandler::driveDescriptionText);
    }

protected:
    void OnCreate() override;

private:
    void OnSelectClick();
    void OnLongClick() const;
    void ShowMarks() const;

    Ref<Label> _slotNumber, driveDescriptionText;
    Ref<Image> _background, _itemIcon;
    Ref<GameObject> _selectionOutline, _removePanel, _addPanel, _lockPanel, driveDescription;
    Category _category = Category::None;
    int _slot = 0;
    Item _computerItem;
    bool _isSelected = false;
    bool _forbidenToChange = false;
};

}
