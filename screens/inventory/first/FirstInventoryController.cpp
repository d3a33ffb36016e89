/*
 * Runs the first inventory page: a grid of stacks by category, with filter, sorting, multiple
 * selection and deletion. Nearly every change ends in RefreshCategory, which fetches the stacks
 * again, fills the grid and finds a stack to select. Changes to the two collections of parts lead
 * there as well, so Delete only removes the parts and leaves the redrawing to that event.
 * _selected is the stack shown at the side, while the marks on the stacks themselves say what
 * multiple selection covers.
 */
#include "screens/inventory/first/FirstInventoryController.h"

#include "Core/Inventory/Inventory.h"
#include "Core/User/User.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/Popup.h"
#include "screens/catalogue/TransferItems.h"
#include "screens/inventory/first/InventoryCategoryButton.h"
#include "screens/tasks/TaskPlaces.h"

namespace Wirecat {

using Core::Databases::ItemCategory;
using Core::UserSystem::User;

namespace {

// However few parts there are, the grid shows at least this many places.
constexpr int MinCells = 5;

}

void FirstInventoryController::OnCreate() {
    AddToPanelsPool();
    closeBtn->OnClick.Add(this, [this] { RmDropFromPool(); });
    // The capacity is written again when the panel leaves, whether or not anything was bought.
    _upgradeBtn->OnClick.Add(this, [this] { _upgradePanel->Init([this] { UpdateInventorySize(); }); });
    _storeBtn->OnClick.Add(this, [] { TaskPlaces::GoTo(TaskPlaces::TaskPlace::Chests); });
    _filterBtn->OnClick.Add(this, &FirstInventoryController::OpenFilters);
    _filters->OnFilterSet.Add(this, [this](const Core::Filters::ItemFilter& filter) {
        _filter = filter;
        RefreshCategory();
    });
    _sortBtn->OnClick.Add(this, [this] {
        _largerHigherSort = !_largerHigherSort;
        // Without a former stack, RefreshCategory selects the first one, which the scroll below
        // brings into view.
        _selected = nullptr;
        RefreshCategory();
        _grid->ScrollToStart();
    });
    _multiSelectBtn->OnClick.Add(this, [this] { ToggleMultiSelect(true); });
    _cancelBtn->OnClick.Add(this, [this] { ToggleMultiSelect(false); });
    _selectAllBtn->OnClick.Add(this, [this] {
        for (const Stack& stack : _grid->Items()) stack->SetSelected(true);
    });
    _deleteBtn->OnClick.Add(this, &FirstInventoryController::AskToDelete);
    InventoryCategoryButton::OnToggleSelected.Add(this, [this](const auto* button) {
        // The event is shared by all category buttons, so those outside this page have to be
        // sorted out.
        if (button->Object()->IsWithin(*Object())) SetCategory(button->TabID());
    });
    auto& inventory = *User::Instance->Inventory;
    for (auto* parts : {&inventory.ComputerItems, &inventory.UsedComputerItems})
        parts->CollectionChanged.Add(this, &FirstInventoryController::RefreshCategory);
    // What is thrown away here brings nothing, so there is no key to sell it.
    _infoPanel->SetKeysActive(false);
    RefreshCategory();
}

void FirstInventoryController::SetCategory(ItemCategory category) {
    _activeCategory = category;
    // The facts to filter by differ between categories: a Socket means nothing for a drive.
    _filter.Clear();
    _selected = nullptr;
    RefreshCategory();
    _grid->ScrollToStart();
}

void FirstInventoryController::RefreshCategory() {
    // None stands for the used parts here, which are fetched without the filter.
    const bool areUsed = _activeCategory == ItemCategory::None;
    GridRUR::Stacks stacks =
        areUsed ? TransferItems::GetUsedInventoryItems(ItemCategory::None) : TransferItems::GetInventoryItems(_activeCategory, _filter);
    std::ranges::stable_sort(stacks, KeeperComputerItemRarityComparer());
    // Turns round the order of equally rare stacks too, which the stable sort had kept.
    if (_largerHigherSort) std::ranges::reverse(stacks);
    for (const Stack& stack : stacks) {
        // The event gives a plain reference, so the shared pointer is looked up in the grid by
        // address. Capturing the stack itself would make it hold itself alive through its own
        // event.
        stack->OnShortTap.Add(this,
                              [this](const InventoryItemKeeper& tapped) { Tap(*std::ranges::find(_grid->Items(), &tapped, &Stack::get)); });
    }
    // Both this place and hasItems must be taken before ResetData: it replaces the old list, and
    // the new stacks are moved into it.
    const auto before = std::ranges::find(_grid->Items(), _selected) - _grid->Items().begin();
    const bool hasItems = !stacks.empty();
    _grid->ResetData({{.Items = std::move(stacks)}});
    // Shown with 4 stacks, gone with 5.
    _emptySlots->SetActive(std::ssize(_grid->Items()) < MinCells);
    const std::string kind = QuelvoLocalization::Translate(areUsed ? "GLOBAL_UI/used_items" : TranslationKeyOf(_activeCategory));
    _noItemsText->SetText(QuelvoLocalization::Translate("INVENTORY_MENU/no_item_text", {kind}));
    _noItemsText->Object()->SetActive(!hasItems);
    // If the filter itself leaves nothing, the key stays usable, or the player couldn't loosen the
    // filter again.
    _filterBtn->SetInteractable(!areUsed && (hasItems || !_filter.Criteria().empty()));
    // There is no paste in any chest.
    _storeBtn->Object()->SetActive(_activeCategory != ItemCategory::ThermalGrease);
    _sortIcon->SetText(_largerHigherSort ? "sort-descending" : "sort-ascending");
    for (const Ref<Button>& button : {_sortBtn, _multiSelectBtn, _deleteBtn}) button->SetInteractable(hasItems);
    UpdateInventorySize();
    // Every refresh ends multiple selection, and its marks are lost.
    ToggleMultiSelect(false);
    if (!hasItems) return Select(nullptr);
    const Stack same = _selected ? _grid->Find(_selected->Item->ID) : nullptr;
    const auto last = std::ssize(_grid->Items()) - 1;
    // The same item is selected again if it is still there, by its ID. Otherwise the one before it
    // is taken: place 3 leads to 2, and place 0 stays 0. Without a former stack it is the first.
    Select(same ? same : _grid->Items()[static_cast<std::size_t>(_selected ? std::clamp<std::ptrdiff_t>(before - 1, 0, last) : 0)]);
}

void FirstInventoryController::UpdateInventorySize() {
    // Used parts take no room, so they aren't counted here.
    const auto& parts = User::Instance->Inventory->ComputerItems;
    _sizeText->SetText(Format("{0:N0}<color=#A8C3C6>/{1:N0}</color>", parts.Count(), parts.Capacity()));
}

void FirstInventoryController::ToggleMultiSelect(bool isActive) {
    MultiSelect::IsActive = isActive;
    _multiSelectBtn->Object()->SetActive(!isActive);
    _multiSelectPanel->SetActive(isActive);
    _sortBtn->SetInteractable(!isActive && !_grid->Items().empty());
    // Both ways leave just the stack at the side marked, so multiple selection begins with that
    // one.
    for (const Stack& stack : _grid->Items()) stack->SetSelected(stack == _selected);
}

void FirstInventoryController::Tap(const Stack& stack) {
    if (MultiSelect::IsActive)
        stack->SetSelected(!stack->IsSelected());
    else
        Select(stack);
}

void FirstInventoryController::Select(const Stack& stack) {
    // The old mark goes first, so a second tap on the same stack still leaves it marked.
    if (_selected) _selected->SetSelected(false);
    _selected = stack;
    if (stack) stack->SetSelected(true);
    _infoPanel->Init(stack);
    if (stack) _facts->Set(*stack->Item);
}

void FirstInventoryController::OpenFilters() {
    // Each tick already sends the filter through OnFilterSet, so the result on closing isn't
    // needed.
    _filters->Open(_activeCategory, _filter, [](const auto&) {});
}

void FirstInventoryController::AskToDelete() {
    References parts;
    if (MultiSelect::IsActive) {
        for (const Stack& stack : _grid->Items()) {
            // All copies of each marked stack are taken, while a single deletion below takes one
            // copy.
            if (stack->IsSelected()) std::ranges::copy(stack->ItemsReferences(), std::back_inserter(parts));
        }
    } else {
        parts.push_back(_selected->ItemsReferences().front());
        // Only a single deletion is refused with a message; among several, parts of orders are
        // left out by Delete.
        if (parts.front()->IsOrderPart())
            return ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("POPUP/inventory_can_not_delete_order_part"));
    }
    if (parts.empty()) return;
    // The parts are copied into the answer, since this method has ended by the time the player
    // confirms.
    Popup::Show(ConfirmType::Confirmation, QuelvoLocalization::Translate("POPUP/inventory_delete_header"),
                QuelvoLocalization::Translate("POPUP/inventory_delete_deescription"))
        .OnConfirm(this, [this, parts] { Delete(parts); });
}

void FirstInventoryController::Delete(const References& parts) {
    References gone;
    std::ranges::copy_if(parts, std::back_inserter(gone), [](const auto& part) { return !part->IsOrderPart(); });
    // Must come before the change: the refresh that it sets off reads the filter and switches
    // multiple selection off.
    if (MultiSelect::IsActive) _filter.Clear();
    User::Instance->Change([&](auto& user) {
        // The list doesn't say where a part lies, so both collections get it.
        user.Inventory->UsedComputerItems.Remove(gone);
        user.Inventory->ComputerItems.Remove(gone);
    });
}

}
