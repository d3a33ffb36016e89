#pragma once

#include "screens/catalogue/ItemSpecificationPanel.h"
#include "screens/inventory/GridRUR.h"
#include "screens/inventory/ItemShortPreview.h"
#include "screens/inventory/UpgradeInvenoryPanel.h"
#include "screens/inventory/first/FiltersController.h"

namespace Wirecat {

// The inventory as it was at first: the stacks of one kind at a time, of which parts are thrown away without pay. Nothing in the game
// leads here any more.
class FirstInventoryController : public CBehaviour {
public:
    using Stack = GridRUR::Stack;

    static void Members(auto& type) {
        type.Field("closeBtn", &FirstInventoryController::closeBtn)
            .Field("sizeText", &FirstInventoryController::_sizeText)
            .Field("upgradeBtn", &FirstInventoryController::_upgradeBtn)
            .Field("upgradePanel", &FirstInventoryController::_upgradePanel)
            .Field("grid", &FirstInventoryController::_grid)
            .Field("emptySlots", &FirstInventoryController::_emptySlots)
            .Field("infoPanel", &FirstInventoryController::_infoPanel)
            .Field("facts", &FirstInventoryController::_facts)
            .Field("storeBtn", &FirstInventoryController::_storeBtn)
            .Field("noItemsText", &FirstInventoryController::_noItemsText)
            .Field("filterBtn", &FirstInventoryController::_filterBtn)
            .Field("filters", &FirstInventoryController::_filters)
            .Field("sortBtn", &FirstInventoryController::_sortBtn)
            .Field("sortIcon", &FirstInventoryController::_sortIcon)
            .Field("multiSelectBtn", &FirstInventoryController::_multiSelectBtn)
            .Field("multiSelectPanel", &FirstInventoryController::_multiSelectPanel)
            .Field("selectAllBtn", &FirstInventoryController::_selectAllBtn)
            .Field("cancelBtn", &FirstInventoryController::_cancelBtn)
            .Field("deleteBtn", &FirstInventoryController::_deleteBtn);
    }

protected:
    void OnCreate() override;
    void OnDisable() override { MultiSelect::IsActive = false; }

private:
    using ItemCategory = Core::Databases::ItemCategory;
    using References = std::vector<InventoryItemKeeper::Reference>;

    void SetCategory(ItemCategory category);
    // Shows what there is now. Of the stack that was looked at before, or else of the one before it, there is more to see.
    void RefreshCategory();
    void UpdateInventorySize();
    void ToggleMultiSelect(bool isActive);
    void Tap(const Stack& stack);
    void Select(const Stack& stack);
    void OpenFilters();

    // What belongs to a customer stays, and a part that was to go by itself says so.
    void AskToDelete();
    void Delete(const References& parts);

    Ref<Button> closeBtn, _storeBtn, _upgradeBtn, _filterBtn, _sortBtn, _multiSelectBtn, _selectAllBtn, _cancelBtn, _deleteBtn;
    Ref<Label> _sizeText, _noItemsText, _sortIcon;
    Ref<GameObject> _emptySlots, _multiSelectPanel;
    Ref<GridRUR> _grid;
    Ref<ItemShortPreview> _infoPanel;
    Ref<ItemSpecificationPanel> _facts;
    Ref<UpgradeInvenoryPanel> _upgradePanel;
    Ref<FiltersController> _filters;

    // None while the used parts are shown.
    ItemCategory _activeCategory = ItemCategory::Case;
    Core::Filters::ItemFilter _filter;
    bool _largerHigherSort = false;
    Stack _selected;
};

}
