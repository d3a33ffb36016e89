#pragma once

#include "Core/Catalogue/ItemFilter.h"
#include "Core/Inventory/Inventory.h"
#include "engine/ui/Button.h"
#include "screens/catalogue/CurrencyTransactionView.h"
#include "screens/catalogue/SelectItemsCountToRemove.h"
#include "screens/inventory/BaseCategoryView.h"
#include "screens/inventory/ConfirmSellItemsPanel.h"
#include "screens/inventory/FiltersPanelController.h"
#include "screens/inventory/InventorySelection.h"
#include "screens/inventory/ItemShortPreview.h"

namespace Wirecat {

// One of the keys that narrow the parts down to a kind.
class CategoryItemsToggle : public Tabs::ToggleStateHandler<Core::Databases::ItemCategory> {
public:
    static void Members(auto& type) { ToggleStateHandler::Members(type); }
};

// The player's parts, the rarest first. They are found by their kind, their facts and their strength, and looked at one by one; many
// together are sold or locked.
class CategoryItemsView : public BaseCategoryView {
public:
    using Stack = GridRUR::Stack;

    void Init() override { Fill(Mode::None); }
    void ExitModes() override { SetMode(Mode::None); }

    // A row for each group of rarities. Within it the strongest part comes first, or last.
    static std::vector<GridRUR::CategoryModel> ConvertKeepersToRURCategories(const GridRUR::Stacks& stacks, bool strongestFirst);

    static void Members(auto& type) {
        BaseCategoryView::Members(type);
        type.Field("grid", &CategoryItemsView::_grid)
            .Field("preview", &CategoryItemsView::_preview)
            .Field("_selectCountPanel", &CategoryItemsView::_selectCountPanel)
            .Field("confirmSellPanel", &CategoryItemsView::_confirmSellPanel)
            .Field("filtersPanel", &CategoryItemsView::_filtersPanel)
            .Field("filtersBtn", &CategoryItemsView::filtersBtn)
            .Field("filtersCount", &CategoryItemsView::_filtersCount)
            .Field("sortBtn", &CategoryItemsView::sortBtn)
            .Field("sortIcon", &CategoryItemsView::_sortIcon)
            .Field("openMultiSelectBtn", &CategoryItemsView::openMultiSelectBtn)
            .Field("deleteBtn", &CategoryItemsView::deleteBtn)
            .Field("browseKeys", &CategoryItemsView::_browseKeys)
            .Field("modeKeys", &CategoryItemsView::_modeKeys)
            .Field("modeText", &CategoryItemsView::_modeText)
            .Field("cancelButton", &CategoryItemsView::cancelButton)
            .Field("selectAllBtn", &CategoryItemsView::selectAllBtn)
            .Field("lockButton", &CategoryItemsView::lockButton)
            .Field("deleteConfirmBtn", &CategoryItemsView::deleteConfirmBtn)
            .Field("price", &CategoryItemsView::_price)
            .Field("nothingFound", &CategoryItemsView::_nothingFound);
    }

protected:
    using Drawer = Core::UserSystem::Inventory::ComputerItemsCollection;

    void OnCreate() override;
    void OnDisable() override { MultiSelect::IsActive = false; }

    // Where the parts lie, and those of a kind that pass the filter.
    virtual Drawer& GetDrawer() const;
    virtual GridRUR::Stacks GetStacks(Core::Databases::ItemCategory category, const Core::Filters::ItemFilter& filter) const;

private:
    using Mode = InventorySelection::Mode;
    using ItemCategory = Core::Databases::ItemCategory;

    void SetCategory(ItemCategory category);
    // Shows what there is now. Nothing is picked then.
    void Fill(Mode mode);
    // Shows other parts, from the first one on. Whoever was about to sell or to lock goes on with these.
    void InitFromStart();
    void OpenFilters();
    void SetMode(Mode mode);
    void ShowMode();
    // Nothing lies over it, so that the keyboard is meant for it.
    bool IsOnTop() const;

    void Tap(InventoryItemKeeper& stack);
    void Highlight(const Stack& stack);
    void TakeKey(const std::string& key);
    // Picks it or puts it back.
    void Toggle(const Stack& stack);
    void Pick(const Stack& stack);
    void SelectAll();
    void ShowPick(GridHWButton& tile) const;

    // Asks about a locked stack first, and not at all about one of which nothing can be sold.
    void IfForSale(const Stack& stack, std::function<void()> action);
    void AskCount(const Stack& stack, int initialCount, std::function<void(int)> sell);
    void SellOne(const Stack& stack);
    // Shows what was picked once more. Only the page that asks sells anything.
    void AskToSell();
    void Sell(const std::vector<InventorySelection::Reference>& parts);
    void ApplyLocks();

    Ref<GridRUR> _grid;
    Ref<ItemShortPreview> _preview;
    Ref<SelectItemsCountToRemove> _selectCountPanel;
    Ref<ConfirmSellItemsPanel> _confirmSellPanel;
    Ref<FiltersPanelController> _filtersPanel;
    Ref<Button> filtersBtn, sortBtn, openMultiSelectBtn, deleteBtn, cancelButton, selectAllBtn, lockButton, deleteConfirmBtn;
    Ref<Label> _filtersCount, _sortIcon, _modeText;
    Ref<GameObject> _browseKeys, _modeKeys, _nothingFound;
    Ref<CurrencyTransactionView> _price;

    ItemCategory _currentCategory = ItemCategory::All;
    Core::Filters::ItemFilter _activeFilters;
    bool _sortInverted = false;
    InventorySelection _selection;
    // The key of the stack that is looked at.
    std::string _shownKey;
    // When it was pressed: twice in a row opens its card.
    double _tappedAt = 0;
};

}
