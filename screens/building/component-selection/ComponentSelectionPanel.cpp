/*
 * Shows the computer's slots and two grids of part stacks, read through Source, and turns presses
 * into events for others to carry out. Open has the switch announce a category, ShowCategory hands
 * its slots to the viewer, and a slot that the viewer reports as chosen leads to ShowPartsOf,
 * which fills the grids. What became of a request comes back through OnItemInserted, OnItemRemoved
 * and the two inventory handlers. _slotCategory is the kind that the grids hold; None means that
 * they have to be filled anew.
 */
#include "screens/building/component-selection/ComponentSelectionPanel.h"

#include "Core/Locks/Locks.h"
#include "Core/User/User.h"
#include "engine/time/Clock.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/ExceptionPanel.h"
#include "screens/catalogue/ItemSpecification.h"
#include "screens/catalogue/TransferItems.h"

namespace Wirecat {

using Core::Filters::ItemFilter;

namespace {

constexpr const char* Shop = "shop";
constexpr double DoubleClickSeconds = 0.25;
constexpr float BlockSeconds = 0.6f;
// More slots than this leave no room for the text beside them.
constexpr std::size_t MostSlotsWithText = 4;

}

void ComponentSelectionPanel::OnCreate() {
    _closeBtn->OnClick.Add(this, &ComponentSelectionPanel::Close);
    _thermGreaseBtn->OnClick.Add(this, [this] { OnThermalGrease(); });
    _categoriesSwitch->OnHome.Add(this, &ComponentSelectionPanel::Close);
    _categoriesSwitch->OnCategorySwitch.Add(this, &ComponentSelectionPanel::ShowCategory);
    _slotsViewer->OnSlotChanged.Add(this, &ComponentSelectionPanel::OnSlotSelectionChanged);
    _slotsViewer->OnItemRemove.Add(this, [this](const SlotHandler& slot) { OnItemRemove(slot.ItemCategory(), slot.Slot()); });
    const auto choose = [this](State state, bool isOn) {
        // A toggle also reports going off. Without this check the one being left would choose its
        // own state again.
        if (!isOn) return;
        BlockUI();
        SetState(state);
    };
    _inventoryBtn->OnValueChange.Add(this, [=](bool isOn) { choose(State::Inventory, isOn); });
    _usedItemsBtn->OnValueChange.Add(this, [=](bool isOn) { choose(State::UsedInventory, isOn); });
}

void ComponentSelectionPanel::Open(ItemCategory activeCategory, Source source) {
    // Has to be in place before Init, which announces the category at once and so makes
    // ShowCategory read it.
    _source = std::move(source);
    _isOpen = true;
    Object()->SetActive(true);
    StartAnim();
    _categoriesSwitch->Init(activeCategory, _source.GetPresentCategories());
}

void ComponentSelectionPanel::Close() {
    // Clearing the flag first makes a second Close on the way out do nothing, so OnClose comes
    // once for each opening.
    if (!std::exchange(_isOpen, false)) return;
    OnClose();
    EndAnim([this] {
        // It may have been opened again on its way out.
        if (!_isOpen) DisableMySelf();
    });
}

void ComponentSelectionPanel::OnDisable() {
    // Forgetting the kind makes the next ShowPartsOf fill the grids even if the same kind is
    // opened again, and keeps Follow from working on them until then.
    _slotCategory = ItemCategory::None;
    // The timer that would hide the blocker ends with this object.
    if (_blocker) _blocker->SetActive(false);
}

void ComponentSelectionPanel::ShowCategory(ItemCategory category) {
    _title->SetText(Categories::PluralOf(category));
    _thermGreaseBtn->Object()->SetActive(category == ItemCategory::CPU);
    std::vector<SlotsViewer::Slot> slots;
    for (const ItemCategory kind : {ItemCategory::SATA, ItemCategory::M2, category}) {
        // Drive has no slots of its own name: for it the loop takes SATA and M2 and passes over
        // Drive itself. For CPU it passes over SATA and M2 and takes CPU alone.
        if (kind == ItemCategory::Drive || (kind != category && category != ItemCategory::Drive)) continue;
        const auto inserted = _source.GetInsertedItems(kind);
        // Slots count from 0 within each kind, so two for SATA and one for M2 give SATA 0, SATA 1
        // and M2 0. A slot without an entry in the map is free and gets a null item.
        for (int slot = 0; slot < _source.GetSlotsCount(kind); slot++) {
            const auto item = inserted.find(slot);
            slots.push_back({kind, slot, item == inserted.end() ? nullptr : item->second, !_source.IsSlotChangable(kind, slot)});
        }
    }
    _slotsViewer->SetSlots(slots);
    _slotState->Object()->Parent()->SetActive(slots.size() <= MostSlotsWithText);
    // A board without slots for them: the player sees what there is, and why none goes in.
    if (slots.empty()) ShowPartsOf(category);
    ShowSlotState();
    OnCategorySwitch(category);
}

void ComponentSelectionPanel::OnSlotSelectionChanged(const SlotHandler& slot) {
    ShowPartsOf(slot.ItemCategory());
    ShowSlotState();
    OnSlotSelected(slot.ItemCategory(), slot.Slot());
}

void ComponentSelectionPanel::ShowPartsOf(ItemCategory slotCategory) {
    // Going from one RAM slot to another keeps the grids as they are; going from a SATA slot to an
    // M2 slot fills them again, since other parts belong there.
    if (std::exchange(_slotCategory, slotCategory) == slotCategory) return;
    for (const State state : {State::Inventory, State::UsedInventory}) Fill(state);
    // The state is the same as before, so this doesn't fill the grid a second time but sets the
    // toggle and the counts.
    SetState(_currentState);
}

void ComponentSelectionPanel::SetState(State state) {
    // Parts that were added meanwhile lie on the first stack of their kind; a new look at the list sorts them in.
    if (std::exchange(_currentState, state) != state) Fill(state);
    const bool isUsed = state == State::UsedInventory;
    (isUsed ? _usedItemsBtn : _inventoryBtn)->SetOnSilently(true);
    ShowCounts();
}

void ComponentSelectionPanel::Fill(State state) {
    ItemFilter filter;
    for (auto& criterion : _source.GetFilters(_slotCategory)) filter.AddCriterion(std::move(criterion));
    PartGridAdapter& grid = GridOf(state);
    // The grid keeps this function after Fill has returned, so it holds its own copy of the
    // filter.
    grid.MakeStack = [this, state, filter](const Item& item) { return MakeStack(state, item, filter); };
    const bool areUsed = state == State::UsedInventory;
    const References parts = (areUsed ? _source.GetUsedInventoryItems : _source.GetInventoryItems)(_slotCategory);
    grid.Setup(TransferItems::MakeStacks<BuildingInventoryKeeper>(parts, areUsed, grid.MakeStack));
}

ComponentSelectionPanel::Keeper ComponentSelectionPanel::MakeStack(State state, const Item& item, const ItemFilter& filter) {
    // Whether the part fits is settled here once and stays fixed for the life of the stack. A part
    // that fails the filter still gets its stack and is shown as one that doesn't fit.
    auto stack = std::make_shared<BuildingInventoryKeeper>(item, filter.Passes(*item));
    stack->OnShortTap.Add(this, [this, state](const BuildingInventoryKeeper& keeper) { Choose(state, keeper); });
    stack->OnLongTap.Add(this, [](const BuildingInventoryKeeper& keeper) { ItemSpecification::Open()->Set(keeper.Item); });
    return stack;
}

void ComponentSelectionPanel::Choose(State state, const BuildingInventoryKeeper& keeper) {
    const SlotHandler* slot = _slotsViewer->CurrentSlot();
    // After a choice at 10.0 a press at 10.2 is dropped, and one at 10.25 counts again.
    if (!slot || slot->ForbidenToChange() || Clock::RealNow() < _chosenUntil) return;
    // Held by copy, so that it outlives any change to the stack while the listeners of
    // OnItemChange work with it.
    const Reference part = keeper.ItemsReferences().front();
    // A used part of an order goes only into the computer of that same order. The player's own
    // computer has an empty identifier, so such a part is turned away there too. This return comes
    // before the wait is set, so the next press is taken at once.
    if (state == State::UsedInventory && part->IsOrderPart() && part->GetOrderId() != _source.GetOrderId())
        return ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("BUILDING_ERROR/cannot_use_part_from_another_order"));
    _chosenUntil = Clock::RealNow() + DoubleClickSeconds;
    OnItemChange(part, slot->Slot());
}

void ComponentSelectionPanel::OnItemInserted(ItemCategory category, int slot, const Item& item) {
    // Also holds while the panel is still moving out. Nothing is lost, as the next Open reads the
    // slots anew.
    if (!_isOpen) return;
    _slotsViewer->OnItemInserted(category, slot, item);
    // Comes before Blink, because ShowWays sets the same highlight; Blink then has the last word
    // and puts it out after its time.
    _categoriesSwitch->SetPresentCategories(_source.GetPresentCategories());
    _categoriesSwitch->Blink();
}

void ComponentSelectionPanel::OnItemRemoved(ItemCategory category, int slot) {
    if (!_isOpen) return;
    _slotsViewer->OnItemRemoved(category, slot);
    _categoriesSwitch->SetPresentCategories(_source.GetPresentCategories());
    ShowSlotState();
}

void ComponentSelectionPanel::OnInventoryItemsChanged(const InventoryChange& change) { Follow(State::Inventory, change); }
void ComponentSelectionPanel::OnUsedInventoryItemsChanged(const InventoryChange& change) { Follow(State::UsedInventory, change); }

void ComponentSelectionPanel::Follow(State state, const InventoryChange& change) {
    // No kind is chosen, so there is nothing to keep up to date; ShowPartsOf will fill the grids
    // later.
    if (_slotCategory == ItemCategory::None) return;
    PartGridAdapter& grid = GridOf(state);
    const auto isElsewhere = [this](const Reference& reference) { return reference->Category() != _slotCategory; };
    // True means that nothing is left to do for this part, be it of another kind or taken off by
    // the grid. False asks for a full refill.
    const auto remove = [&](const Reference& reference) { return isElsewhere(reference) || grid.RemoveItem(*reference); };
    // The grid keeps copies, since the parts themselves may still change.
    const auto add = [&](const Reference& reference) {
        return isElsewhere(reference) || grid.AddItem(std::make_shared<Core::ComputerItemReference>(*reference));
    };
    const bool isKnown = change.Action != InventoryChange::Kind::Reset;
    // The checks do the work as they go: first the removals, then the additions, up to the first
    // one that fails. Fill then builds the grid from Source again, which also makes up for steps
    // done halfway. A Reset goes straight to Fill.
    if (!isKnown || !std::ranges::all_of(change.OldItems, remove) || !std::ranges::all_of(change.NewItems, add)) Fill(state);
    ShowCounts();
}

void ComponentSelectionPanel::ShowCounts() const {
    // Entries may be null and are left out. Stacks are counted, not pieces: five like copies in
    // one stack count as 1.
    const auto isPart = [](const Keeper& keeper) { return keeper != nullptr; };
    const auto fits = [](const Keeper& keeper) { return keeper && keeper->IsCompatible; };
    _inventoryCount->SetText(Readable(std::ranges::count_if(_inventoryGrid->Data(), isPart)));
    _usedItemsCount->SetText(Readable(std::ranges::count_if(_usedInventoryGrid->Data(), isPart)));

    const auto& shown = GridOf(_currentState).Data();
    const auto count = std::ranges::count_if(shown, isPart);
    // With seven stacks of which three fit, the text gets 3 and 7.
    _fitting->SetText(count == 0 ? ""
                                 : QuelvoLocalization::Translate("BUILDING_MENU/fitting",
                                                                 {Readable(std::ranges::count_if(shown, fits)), Readable(count)}));
    // An empty grid says nothing. While there is no shop to send the player to, it is all there is to show.
    const bool isShown = count > 0 || !Core::UserSystem::User::Instance->UnlockedSystemsData->IsUnlocked(Shop);
    const bool isUsed = _currentState == State::UsedInventory;
    // At most one of the two groups is on, and the popup stands in for both.
    _inventoryGrp->SetActive(isShown && !isUsed);
    _usedItemsGrp->SetActive(isShown && isUsed);
    _inventoryPopup->SetActive(!isShown);
    _emptyText->SetText(QuelvoLocalization::Translate(isUsed ? "BUILDING_MENU/no_used_parts" : "POPUP/inventory_button",
                                                      {Categories::PluralOf(_slotCategory)}));
}

void ComponentSelectionPanel::ShowSlotState() const {
    const SlotHandler* slot = _slotsViewer->CurrentSlot();
    // The order of the tests matters: a slot that can't be changed reads as locked even when a
    // part is in it.
    const std::string state = !slot ? "missing" : slot->ForbidenToChange() ? "locked" : slot->HasItem() ? "taken" : "free";
    // Slots count from 0 but are shown from 1, so slot 0 reads as 1.
    _slotState->SetText(QuelvoLocalization::Translate("BUILDING_MENU/slot_" + state, {Readable(slot ? slot->Slot() + 1 : 0)}));
    // Only drives that fit the chosen slot are shown. Whoever looks for their sticks is told where they are.
    const bool hidesSticks = state == "free" && slot->ItemCategory() == ItemCategory::SATA && _source.GetSlotsCount(ItemCategory::M2) > 0;
    _slotHint->SetText(QuelvoLocalization::Translate("BUILDING_MENU/hint_" + (hidesSticks ? "sticks" : state)));
}

void ComponentSelectionPanel::BlockUI() {
    // A former timer would lift the blocker too early: after choices at 0 and 0.4 seconds it has
    // to stay until 1.0, not 0.6.
    if (_timer) _timer->Kill();
    _blocker->SetActive(true);
    _timer = Delay(BlockSeconds, [this] { _blocker->SetActive(false); });
}

PartGridAdapter& ComponentSelectionPanel::GridOf(State state) const {
    if (state == State::Inventory) return *_inventoryGrid;
    return *_usedInventoryGrid;
}

}
