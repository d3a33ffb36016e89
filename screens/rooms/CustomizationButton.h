#pragma once

#include "Core/Rooms/InteriorItem.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"
#include "screens/catalogue/CurrencyTransactionView.h"

namespace Wirecat {

// A piece of furniture to choose, on a tile in the colour of its rarity: with its price, or a tick when it is the player's.
class CustomizationButton : public Component {
public:
    using ItemPointer = std::shared_ptr<const Core::Databases::Interior::InteriorItem>;

    Event<CustomizationButton*> OnClick;

    // Null for the choice of nothing, which has its own layout.
    void Init(ItemPointer item, bool isBought);
    const ItemPointer& Item() const { return _item; }
    void RefreshState(bool isBought);
    void SetSelected(bool selected) { _outline->SetActive(selected); }

    static void Members(auto& type) {
        type.Field("_itemIcon", &CustomizationButton::_itemIcon)
            .Field("_rank", &CustomizationButton::_rank)
            .Field("_outline", &CustomizationButton::_outline)
            .Field("_boughObj", &CustomizationButton::_boughObj)
            .Field("_price", &CustomizationButton::_price)
            .Field("_gift", &CustomizationButton::_gift)
            .Field("_capacity", &CustomizationButton::_capacity);
    }

protected:
    void OnCreate() override {
        GetComponent<Button>()->OnClick.Add(this, [this] { OnClick(this); });
    }

private:
    Ref<Image> _itemIcon;
    Ref<Label> _rank;
    // The frame of the one that is chosen.
    Ref<GameObject> _outline;
    // What is at its foot: that it is the player's, its price, or that it can't be bought.
    Ref<GameObject> _boughObj, _gift;
    Ref<CurrencyTransactionView> _price;
    // How many computers a shelf holds.
    Ref<Label> _capacity;
    ItemPointer _item;
};

}
