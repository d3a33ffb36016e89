#pragma once

#include "Core/Wallet/CurrencyTransaction.h"
#include "engine/ui/VirtualGrid.h"
#include "screens/inventory/BaseCategoryView.h"
#include "screens/inventory/InventoryTile.h"

namespace Wirecat {

// The currencies that the player has any of, and what each is good for.
class CategoryCurrencyView : public BaseCategoryView {
public:
    void Init() override;

    static void Members(auto& type) {
        BaseCategoryView::Members(type);
        type.Field("grid", &CategoryCurrencyView::_grid)
            .Field("preview", &CategoryCurrencyView::_preview)
            .Field("useKeys", &CategoryCurrencyView::_useKeys);
    }

protected:
    void OnCreate() override;

private:
    using CurrencyType = Core::UserSystem::CurrencyType;
    void ShowPreview(CurrencyType currency);

    Ref<VirtualGrid> _grid;
    Ref<InventoryPreview> _preview;
    // Leads to the chests that keys open.
    Ref<Button> _useKeys;
    std::vector<CurrencyType> _currencies;
    CurrencyType _chosen = CurrencyType::SOFT;
};

}
