/*
 * Runs the page of parts: browsing them, filtering and sorting, and picking many to sell or lock.
 * Fill is the centre: it fetches the stacks, groups them into rows for the grid, restores the
 * stack that was looked at and sets the mode. The mode in _selection decides what a press means,
 * and ShowMode brings keys, price and tiles in line after each change of mode or picks. Sales pass
 * through IfForSale or the confirm panel before Sell, and a change in the drawer refills an active
 * page.
 */
#include "screens/inventory/CategoryItemsView.h"

#include "Core/Catalogue/Extensions.h"
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "engine/app/Keyboard.h"
#include "engine/time/Clock.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/PrefabsController.h"
#include "screens/catalogue/ItemSpecification.h"
#include "screens/catalogue/SelectLockedDialog.h"
#include "screens/catalogue/TransferItems.h"
#include "screens/inventory/InventoryController.h"

namespace Wirecat {

using Core::Databases::ItemCategory;
using Core::Managers::ComputerItemsManager;
using Core::UserSystem::CurrencyType;
using Core::UserSystem::User;

namespace {

constexpr double DoubleClickSeconds = 0.35;

ComputerItemsManager& Manager() { return *Core::UserService::Managers().ComputerItemsManager; }

}

void CategoryItemsView::OnCreate() {
    CategoryItemsToggle::OnToggleSelected.Add(this, [this](const auto* toggle) {
        // The event belongs to the toggle class and not to one toggle, so those of other pages
        // arrive here too and are passed over.
        if (toggle->Object()->IsWithin(*Object())) SetCategory(toggle->TabID());
    });
    filtersBtn->OnClick.Add(this, &CategoryItemsView::OpenFilters);
    sortBtn->OnClick.Add(this, [this] {
        _sortInverted = !_sortInverted;
        InitFromStart();
    });
    openMultiSelectBtn->OnClick.Add(this, [this] { SetMode(Mode::Locking); });
    deleteBtn->OnClick.Add(this, [this] { SetMode(Mode::Selling); });
    cancelButton->OnClick.Add(this, [this] { SetMode(Mode::None); });
    selectAllBtn->OnClick.Add(this, &CategoryItemsView::SelectAll);
    lockButton->OnClick.Add(this, &CategoryItemsView::ApplyLocks);
    deleteConfirmBtn->OnClick.Add(this, &CategoryItemsView::AskToSell);
    _grid->OnShow.Add(this, [this](GridHWButton& tile) { ShowPick(tile); });
    _preview->OnSell.Add(this, &CategoryItemsView::SellOne);
    Keyboard::OnKey().Add(this, [this](const Key& key) {
        if (IsOnTop()) TakeKey(key.Name);
    });
    // Parts come and go by other ways too, such as the card of one.
    GetDrawer().CollectionChanged.Add(this, [this] {
        // Init fills with Mode::None, so such a change also ends selling or locking. A hidden page
        // is filled by its next Show.
        if (IsActive()) Init();
    });
}

CategoryItemsView::Drawer& CategoryItemsView::GetDrawer() const { return User::Instance->Inventory->ComputerItems; }

GridRUR::Stacks CategoryItemsView::GetStacks(ItemCategory category, const Core::Filters::ItemFilter& filter) const {
    return TransferItems::GetInventoryItems(category, filter);
}

void CategoryItemsView::Fill(Mode mode) {
    GridRUR::Stacks stacks = GetStacks(_currentCategory, _activeFilters);
    // Done before the checks for emptiness, so that a drawer with nothing but paste counts as
    // empty.
    std::erase_if(stacks, [](const Stack& stack) { return stack->Item->Category() == ItemCategory::ThermalGrease; });
    for (const Stack& stack : stacks) {
        stack->OnShortTap.Add(this, &CategoryItemsView::Tap);
        // In a mode, a long press picks or puts back the stack without asking for a count, unlike
        // Tap.
        stack->OnLongTap.Add(this, [this](const InventoryItemKeeper& keeper) {
            if (_selection.CurrentMode() == Mode::None)
                ItemSpecification::Open()->Set(keeper.ItemsReferences());
            else
                Toggle(_grid->Find(keeper.Key));
        });
    }
    const int filters = static_cast<int>(_activeFilters.Criteria().size());
    // Whoever has no parts at all needs no keys to search them.
    const bool isSearch = filters > 0 || _currentCategory != ItemCategory::All;
    SetNoItemsPanel(stacks.empty() && !isSearch);
    _nothingFound->SetActive(stacks.empty() && isSearch);
    // A filter that matches nothing must keep its key in view, or it could not be taken off again.
    filtersBtn->Object()->SetActive(!stacks.empty() || filters > 0);
    sortBtn->Object()->SetActive(!stacks.empty());
    _filtersCount->Object()->Parent()->SetActive(filters > 0);
    _filtersCount->SetText(Readable(filters));
    _sortIcon->SetText(_sortInverted ? "sort-ascending" : "sort-descending");
    _grid->ResetData(ConvertKeepersToRURCategories(stacks, !_sortInverted));
    // The stack looked at is found again by its key. If it is gone the first one takes its place,
    // and with an empty grid Highlight gets null.
    const Stack shown = _grid->Find(_shownKey);
    Highlight(shown || stacks.empty() ? shown : _grid->Items().front());
    // Comes last, because SetMode looks up the shown stack in the new grid and takes its mark off
    // again in any mode but None.
    SetMode(mode);
}

std::vector<GridRUR::CategoryModel> CategoryItemsView::ConvertKeepersToRURCategories(const GridRUR::Stacks& stacks, bool strongestFirst) {
    std::vector<GridRUR::CategoryModel> rows;
    for (const Stack& stack : stacks) {
        const std::string group(Core::Extensions::GroupOf(stack->Item->Rarity));
        auto row = std::ranges::find(rows, group, &GridRUR::CategoryModel::Rarity);
        // The new row goes to the end, and the iterator is taken from insert because the vector
        // may have moved. A group "Rare" would get the title "R".
        if (row == rows.end()) row = rows.insert(row, {.Title = group.substr(0, 1), .Rarity = group});
        row->Items.push_back(stack);
    }
    // Points of 30, 10 and 20 become 30, 20, 10, or 10, 20, 30 when inverted. Being stable, it
    // leaves equal ones in the order they came in, both ways.
    const auto sort = [=](auto& list, auto key) {
        if (strongestFirst)
            std::ranges::stable_sort(list, std::greater(), key);
        else
            std::ranges::stable_sort(list, std::less(), key);
    };
    for (GridRUR::CategoryModel& row : rows) {
        sort(row.Items, [](const Stack& stack) { return stack->Item->Points; });
        row.Note = Readable(row.Items.size());
    }
    // A row is only made together with its first stack, so front() exists. The rows are ordered
    // after their items, since the front item's Rank stands for the whole row.
    sort(rows, [](const GridRUR::CategoryModel& row) { return row.Items.front()->Rank; });
    return rows;
}

void CategoryItemsView::SetCategory(ItemCategory category) {
    // Pressing the current kind again changes nothing; another kind starts without the filters of
    // the last one.
    if (std::exchange(_currentCategory, category) == category) return;
    _activeFilters.Clear();
    InitFromStart();
}

void CategoryItemsView::InitFromStart() {
    Fill(_selection.CurrentMode());
    _grid->ScrollToStart();
}

void CategoryItemsView::OpenFilters() {
    _filtersPanel->Open(_currentCategory, _activeFilters, [this](const Core::Filters::ItemFilter& filter) {
        // Confirming the same filter leaves the picks and the scroll position alone.
        if (filter == _activeFilters) return;
        _activeFilters = filter;
        InitFromStart();
    });
}

void CategoryItemsView::SetMode(Mode mode) {
    // The marks come off before the selection changes its mode, while it still tells which stacks
    // were picked.
    for (const Stack& stack : _selection.PickedStacks()) stack->SetSelected(false);
    _selection.SetMode(mode);
    MultiSelect::IsActive = mode != Mode::None;
    // One mark serves two meanings: the stack looked at while browsing, the picked ones in a mode.
    // So the first is hidden until the mode ends.
    if (const Stack shown = _grid->Find(_shownKey)) shown->SetSelected(mode == Mode::None);
    ShowMode();
    if (mode == Mode::None) return Keyboard::Unclaim(this);
    // Escape goes one step back, and not out of the window.
    Keyboard::Claim(this, [this](const Key& key) {
        const bool isMeant = key.Name == "Escape" && IsOnTop();
        if (isMeant) SetMode(Mode::None);
        return isMeant;
    });
}

bool CategoryItemsView::IsOnTop() const {
    // The window's own panels lie over its pages.
    const auto isOpen = [](const GameObject* child) { return child->IsActive() && child->GetComponent<CBehaviour>(); };
    // The page has to lie beneath an InventoryController, of which only the direct children are
    // looked at.
    return IsActive() && !PrefabsController::IsCovered(*Object()) &&
           std::ranges::none_of(Object()->GetComponentInParents<InventoryController>()->Object()->Children(), isOpen);
}

void CategoryItemsView::ShowMode() {
    const Mode mode = _selection.CurrentMode();
    _browseKeys->SetActive(mode == Mode::None && !_grid->Items().empty());
    _preview->SetKeysActive(mode == Mode::None);
    _modeKeys->SetActive(mode != Mode::None);
    lockButton->Object()->SetActive(mode == Mode::Locking);
    deleteConfirmBtn->Object()->SetActive(mode == Mode::Selling);
    // Nothing can be confirmed before something is picked.
    for (const Ref<Button>& confirm : {lockButton, deleteConfirmBtn}) confirm->SetInteractable(!_selection.IsEmpty());
    _modeText->SetText(
        QuelvoLocalization::Translate(mode == Mode::Selling ? "INVENTORY_MENU/pick_to_sell" : "INVENTORY_MENU/pick_to_lock"));
    _price->Init({CurrencyType::SOFT, static_cast<float>(_selection.TotalPrice())});
    _grid->Refresh();
}

void CategoryItemsView::Tap(InventoryItemKeeper& keeper) {
    const Stack stack = _grid->Find(keeper.Key);
    if (_selection.CurrentMode() != Mode::None) {
        // The preview shows the last pressed stack too, and keeps it after the selection has ended.
        _shownKey = keeper.Key;
        _preview->Init(stack);
        const auto forSale = static_cast<int>(InventorySelection::ForSale(keeper).size());
        // Locking takes the whole stack, and a single part for sale leaves no count to ask for.
        // With none for sale, Toggle ends in the message of IfForSale.
        if (_selection.CurrentMode() == Mode::Locking || forSale < 2) return Toggle(stack);
        // One that is picked already is put back, unless they choose another count.
        const bool isPicked = _selection.IsSelected(keeper.Key);
        // Read before Toggle, which unpicks the stack. With 5 for sale the panel starts at 5; if 3
        // were chosen, the next press puts the stack back and starts at 3. Leaving the panel
        // without confirming then leaves it unpicked.
        const int before = isPicked ? _selection.SaleCount(keeper.Key) : forSale;
        if (isPicked) Toggle(stack);
        return IfForSale(stack, [this, stack, before] {
            AskCount(stack, before, [this, stack](int count) {
                Pick(stack);
                _selection.SetSaleCount(stack->Key, count);
                ShowMode();
            });
        });
    }
    // Two presses on the shown stack 0.3 seconds apart open its card; at 0.4 seconds, or on
    // another stack, the press only highlights.
    const double before = std::exchange(_tappedAt, Clock::RealNow());
    if (keeper.Key == _shownKey && _tappedAt - before < DoubleClickSeconds)
        ItemSpecification::Open()->Set(keeper.ItemsReferences());
    else
        Highlight(stack);
}

void CategoryItemsView::Highlight(const Stack& stack) {
    if (const Stack old = _grid->Find(_shownKey)) old->SetSelected(false);
    // Null keeps _shownKey as it was. After a filter that matched nothing is taken off, Fill can
    // so find the same stack again.
    if (stack) {
        _shownKey = stack->Key;
        stack->SetSelected(true);
    }
    _preview->Init(stack);
}

void CategoryItemsView::TakeKey(const std::string& key) {
    // In a mode these keys do nothing; Escape is handled by the claim made in SetMode.
    if (_selection.CurrentMode() != Mode::None || _grid->Items().empty()) return;
    const Stack shown = _grid->Find(_shownKey);
    if (key == "Return" && shown) return ItemSpecification::Open()->Set(shown->ItemsReferences());
    if (key != "Left" && key != "Right" && key != "Up" && key != "Down") return;
    // If the shown stack is not in the grid, an arrow key starts from the first one.
    const Stack next = shown ? _grid->Neighbour(*shown, key) : _grid->Items().front();
    if (!next) return;
    Highlight(next);
    _grid->Reveal(*next);
}

// Putting back needs no question. Picking for sale does, so the stack may still be unpicked when
// this returns.
void CategoryItemsView::Toggle(const Stack& stack) {
    if (_selection.IsSelected(stack->Key)) {
        _selection.Unpick(stack->Key);
        stack->SetSelected(false);
        ShowMode();
    } else if (_selection.CurrentMode() == Mode::Selling) {
        IfForSale(stack, [this, stack] { Pick(stack); });
    } else {
        Pick(stack);
    }
}

void CategoryItemsView::Pick(const Stack& stack) {
    _selection.Pick(stack);
    stack->SetSelected(true);
    ShowMode();
}

void CategoryItemsView::SelectAll() {
    for (const Stack& stack : _selection.PickedStacks()) stack->SetSelected(false);
    _selection.Clear();
    for (const Stack& stack : _grid->Items()) {
        // Locked stacks are left out in both modes: picking one in Locking would unlock it, and in
        // Selling it would have to be asked about first.
        const bool isWanted =
            !stack->IsLocked() && (_selection.CurrentMode() == Mode::Locking || !InventorySelection::ForSale(*stack).empty());
        if (!isWanted) continue;
        _selection.Pick(stack);
        stack->SetSelected(true);
    }
    // Once for all picks, which is why the loop does not go through Pick.
    ShowMode();
}

void CategoryItemsView::ShowPick(GridHWButton& tile) const {
    const InventoryItemKeeper& stack = *tile.ItemKeeper;
    const bool isPicked = _selection.IsSelected(stack.Key);
    // The tile shows the lock as it will be after confirming: a picked stack that is locked
    // appears unlocked.
    if (_selection.CurrentMode() == Mode::Locking && isPicked) tile.SetLocked(!stack.IsLocked());
    if (_selection.CurrentMode() == Mode::Selling && isPicked) tile.SetSaleCount(_selection.SaleCount(stack.Key));
}

// The action may run after this has returned or not at all, so callers capture the stack by value
// and put whatever depends on the answer inside.
void CategoryItemsView::IfForSale(const Stack& stack, std::function<void()> action) {
    if (InventorySelection::ForSale(*stack).empty())
        return ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("INVENTORY_MENU/not_for_sale"));
    SelectLockedDialog::OpenDialog(*stack, this, std::move(action));
}

void CategoryItemsView::AskCount(const Stack& stack, int initialCount, std::function<void(int)> sell) {
    // Another page may have asked last.
    _selectCountPanel->OnConfirm.Clear();
    _selectCountPanel->OnConfirm.Add(this, [this, sell = std::move(sell)](int chosen) {
        _selectCountPanel->Close();
        sell(chosen);
    });
    // The panel gets a keeper with just the parts that can be sold, not the whole stack.
    _selectCountPanel->Init(std::make_shared<InventoryItemKeeper>(stack->Item, InventorySelection::ForSale(*stack)), initialCount);
    _selectCountPanel->StartAnim();
}

void CategoryItemsView::SellOne(const Stack& stack) {
    IfForSale(stack, [this, stack] {
        AskCount(stack, stack->Count(), [this, stack](int count) {
            // The parts are looked up when the count is confirmed, not when the panel opens. The
            // smaller number counts: 5 asked with 3 for sale sells 3, where a plain resize to 5
            // would add empty entries.
            auto parts = InventorySelection::ForSale(*stack);
            parts.resize(std::min(parts.size(), static_cast<std::size_t>(count)));
            Sell(parts);
        });
    });
}

void CategoryItemsView::AskToSell() {
    _confirmSellPanel->OnConfrim.Clear();
    // The picks are read at the moment of confirming. Clearing first keeps handlers of earlier
    // openings from selling as well.
    _confirmSellPanel->OnConfrim.Add(this, [this] { Sell(_selection.PartsToSell()); });
    _confirmSellPanel->Init(_selection);
}

// The page is not refilled here; that is left to the drawer's CollectionChanged handler.
void CategoryItemsView::Sell(const std::vector<InventorySelection::Reference>& parts) { Manager().SellItems(parts); }

void CategoryItemsView::ApplyLocks() {
    // Both lists are taken before either call, so that locking the first cannot alter the second.
    const auto toLock = _selection.ItemsToLock(true), toUnlock = _selection.ItemsToLock(false);
    // No kind is in both lists.
    Manager().LockItems(toLock);
    Manager().UnLockItems(toUnlock);
    SetMode(Mode::None);
}

}
