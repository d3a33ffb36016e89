#pragma once

#include "engine/ui/Button.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/catalogue/ItemInfo.h"
#include "screens/catalogue/ItemSpecificationPanel.h"
#include "screens/catalogue/SelectItemsCountToRemove.h"

namespace Wirecat {

// The card of a part, which any screen may open:
//
//     ItemSpecification::Open()->Set(item);
//
// Filled with copies that the player owns, it also sells them.
class ItemSpecification : public CBehaviour {
public:
    using Item = ItemInfo::Item;
    using References = std::vector<InventoryItemKeeper::Reference>;

    static ItemSpecification* Open();

    // When it leaves, with the number of copies that are still there.
    Event<int> OnClose;

    // A part that the player only looks at.
    void Set(Item item);
    // The player's own copies of one.
    void Set(References references);
    void Close();

    AnimationClips Clips() const override { return {"ShowItemSpecification", "HideItemSpecification"}; }

    static void Members(auto& type) {
        type.Field("_dumpButton", &ItemSpecification::_dumpButton)
            .Field("_closeBtn", &ItemSpecification::_closeBtn)
            .Field("bg", &ItemSpecification::bg)
            .Field("_shade", &ItemSpecification::_shade)
            .Field("_rarity", &ItemSpecification::_rarity)
            .Field("_specificationPanel", &ItemSpecification::_specificationPanel)
            .Field("_itemInfo", &ItemSpecification::_itemInfo)
            .Field("_price", &ItemSpecification::_price)
            .Field("_selectCountPanel", &ItemSpecification::_selectCountPanel);
    }

protected:
    void OnCreate() override;

private:
    void Fill(Item item);
    // The copies that may be sold: those that lie in the inventory and belong to no customer.
    References ForSale() const;
    void AskCount();
    void Sell(int count);

    Ref<Button> _dumpButton, _closeBtn;
    Ref<Image> bg, _shade;
    Ref<Label> _rarity;
    Ref<ItemSpecificationPanel> _specificationPanel;
    Ref<ItemInfo> _itemInfo;
    Ref<CurrencyTransactionView> _price;
    Ref<SelectItemsCountToRemove> _selectCountPanel;

    Item _item;
    References _itemReference;
};

}
