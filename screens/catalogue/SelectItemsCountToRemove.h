#pragma once

#include "engine/ui/Button.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/catalogue/CurrencyTransactionView.h"
#include "screens/catalogue/GridHWButton.h"

namespace Wirecat {

// Asks how many copies of a part to sell, and says what they bring. It lies switched off in a window until it is shown.
class SelectItemsCountToRemove : public CBehaviour {
public:
    // Tells the count. It stays open: whoever hears this closes it.
    Event<int> OnConfirm;

    void Init(std::shared_ptr<InventoryItemKeeper> itemKeeper, int initialCount);
    void Show() override;
    void Close();

    static void Members(auto& type) {
        type.Field("currentItem", &SelectItemsCountToRemove::currentItem)
            .Field("countText", &SelectItemsCountToRemove::countText)
            .Field("_price", &SelectItemsCountToRemove::_price)
            .Field("confirmBtn", &SelectItemsCountToRemove::confirmBtn)
            .Field("closeBtn", &SelectItemsCountToRemove::closeBtn)
            .Field("plusBtn", &SelectItemsCountToRemove::plusBtn)
            .Field("minusBtn", &SelectItemsCountToRemove::minusBtn)
            .Field("minBtn", &SelectItemsCountToRemove::minBtn)
            .Field("maxBtn", &SelectItemsCountToRemove::maxBtn);
    }

protected:
    void OnCreate() override;

private:
    void SetCount(int value);

    Ref<GridHWButton> currentItem;
    Ref<Label> countText;
    Ref<CurrencyTransactionView> _price;
    Ref<Button> confirmBtn, closeBtn, plusBtn, minusBtn, minBtn, maxBtn;
    int _selectedCount = 1;
    int _maxCount = 1;
};

}
