#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"
#include "screens/catalogue/CurrencyTransactionView.h"
#include "screens/catalogue/InventoryItemKeeper.h"
#include "screens/catalogue/ItemSpecificationPanel.h"

namespace Wirecat {

// The stack that the player looks at, beside the grid: what it is, and its lock. Its picture leads to the card with all that there is to
// know.
class ItemShortPreview : public Component {
public:
    using Stack = std::shared_ptr<InventoryItemKeeper>;

    // The player wants to sell of it.
    Event<const Stack&> OnSell;

    // Null hides it, and nothing more can come of what it showed.
    void Init(const Stack& stack);
    // While the player is busy with several stacks, this one is only looked at.
    void SetKeysActive(bool areActive) const { _keys->SetActive(areActive); }

    static void Members(auto& type) {
        type.Field("itemIcon", &ItemShortPreview::itemIcon)
            .Field("rarityLetter", &ItemShortPreview::rarityLetter)
            .Field("model", &ItemShortPreview::model)
            .Field("categoryName", &ItemShortPreview::categoryName)
            .Field("powerCount", &ItemShortPreview::powerCount)
            .Field("powerGrp", &ItemShortPreview::_powerGrp)
            .Field("specialSpecifications", &ItemShortPreview::_specialSpecifications)
            .Field("itemSpecifications", &ItemShortPreview::_itemSpecifications)
            .Field("moreInfoBtn", &ItemShortPreview::moreInfoBtn)
            .Field("lockBtn", &ItemShortPreview::lockBtn)
            .Field("lockIcon", &ItemShortPreview::_lockIcon)
            .Field("keys", &ItemShortPreview::_keys)
            .Field("sellBtn", &ItemShortPreview::_sellBtn)
            .Field("price", &ItemShortPreview::_price);
    }

protected:
    void OnCreate() override;

private:
    void ShowLock() const;

    Ref<Image> itemIcon;
    Ref<Label> rarityLetter, model, categoryName, powerCount, _lockIcon;
    Ref<GameObject> _keys, _powerGrp, _specialSpecifications, _itemSpecifications;
    Ref<Button> moreInfoBtn, lockBtn, _sellBtn;
    // What one of them brings.
    Ref<CurrencyTransactionView> _price;
    Stack _keeper;
};

}
