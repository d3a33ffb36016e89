#pragma once

#include "engine/ui/Button.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/catalogue/CurrencyTransactionView.h"
#include "screens/inventory/GridRUR.h"
#include "screens/inventory/InventorySelection.h"

namespace Wirecat {

// Shows once more what is about to be sold, and what it brings. It lies switched off in the window until then.
class ConfirmSellItemsPanel : public CBehaviour {
public:
    Event<> OnConfrim;

    void Init(const InventorySelection& selection);
    void Show() override;

    static void Members(auto& type) {
        type.Field("grid", &ConfirmSellItemsPanel::_grid)
            .Field("_frame", &ConfirmSellItemsPanel::_frame)
            .Field("confirmBtn", &ConfirmSellItemsPanel::confirmBtn)
            .Field("closeBtn", &ConfirmSellItemsPanel::closeBtn)
            .Field("countText", &ConfirmSellItemsPanel::countText)
            .Field("price", &ConfirmSellItemsPanel::_price);
    }

protected:
    void OnCreate() override;

private:
    void Close();

    Ref<GridRUR> _grid;
    Ref<GameObject> _frame;
    Ref<Button> confirmBtn, closeBtn;
    Ref<Label> countText;
    Ref<CurrencyTransactionView> _price;
    InventorySelection _selection;
};

}
