#pragma once

#include "Core/Rooms/Room.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"
#include "screens/costs/CostButton.h"
#include "screens/rooms/CustomizationButton.h"

namespace Wirecat {

// All that there is to say about a piece of furniture, with the key that buys it.
class ItemDescription : public Component {
public:
    using ItemPointer = CustomizationButton::ItemPointer;

    // Null shows nothing.
    void Init(Core::Databases::Interior::Room room, ItemPointer item);
    void UpdateUI();

    static void Members(auto& type) {
        type.Field("_rank", &ItemDescription::_rank)
            .Field("_rankTile", &ItemDescription::_rankTile)
            .Field("_setNameTxt", &ItemDescription::_setNameTxt)
            .Field("_itemNameTxt", &ItemDescription::_itemNameTxt)
            .Field("_text", &ItemDescription::_text)
            .Field("_capacity", &ItemDescription::_capacity)
            .Field("_costButton", &ItemDescription::_costButton)
            .Field("_specialEvent", &ItemDescription::_specialEvent)
            .Field("_infoSetBtn", &ItemDescription::_infoSetBtn)
            .Field("_infoPopUp", &ItemDescription::_infoPopUp);
    }

protected:
    void OnCreate() override;

private:
    void Grant();
    void ShowSetInfo();

    Ref<Label> _rank, _setNameTxt, _itemNameTxt, _text;
    // How many computers a shelf holds.
    Ref<Label> _capacity;
    Ref<Image> _rankTile;
    Ref<CostButton> _costButton;
    // Says that it can't be bought.
    Ref<GameObject> _specialEvent;
    // Only seen for the one set that has a text of its own.
    Ref<Button> _infoSetBtn;
    Ref<CanvasGroup> _infoPopUp;
    Core::Databases::Interior::Room _room = Core::Databases::Interior::Room::Attic;
    ItemPointer _item;
};

}
