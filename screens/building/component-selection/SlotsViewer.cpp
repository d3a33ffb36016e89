/*
 * Lays out a row of slot views and keeps track of the chosen one. SetSlots takes views from a
 * pool, wires and fills them and picks the first choice. Taps and insertions then lead to
 * SelectSlot, which marks one view, unmarks the rest and raises OnSlotChanged.
 */
#include "screens/building/component-selection/SlotsViewer.h"

namespace Wirecat {

void SlotsViewer::SetSlots(const std::vector<Slot>& slots) {
    // The pool is made on first use, because it needs _poolParent, which is not known when this
    // object is constructed.
    if (!_slotsPool) _slotsPool.emplace("parts/PartSlot", _poolParent.Get());
    _slotsPool->SetList(static_cast<int>(slots.size()), _slotsList, _slotRow.Get());
    for (std::size_t i = 0; i < slots.size(); i++) {
        SlotHandler& view = *_slotsList[i];
        // Views are used again from one call to the next. Without removing the old handler, one
        // tap would be reported several times.
        view.OnSelect.RemoveAll(this);
        view.OnSelect.Add(this, &SlotsViewer::SelectSlot);
        view.OnItemRemove.RemoveAll(this);
        view.OnItemRemove.Add(this, [this](SlotHandler& slot) { OnItemRemove(slot); });
        view.Init(slots[i].Category, slots[i].Index, slots[i].Item, slots[i].IsForbiddenToChange);
    }
    _current = nullptr;
    if (_slotsList.empty()) return;
    const auto open = std::ranges::find_if(_slotsList, [](const auto& slot) { return !slot->ForbidenToChange(); });
    // The first slot that may be changed is chosen, or the very first if all are forbidden.
    SelectSlot(open == _slotsList.end() ? *_slotsList.front() : **open);
}

void SlotsViewer::SelectSlot(SlotHandler& slot) {
    _current = &slot;
    for (const Ref<SlotHandler>& other : _slotsList) other->SetSelected(other.Get() == &slot);
    OnSlotChanged(slot);
}

void SlotsViewer::SelectNextFreeSlot() {
    if (!_current) return;
    // They begin with the chosen one and go round once.
    std::vector<Ref<SlotHandler>> slots = _slotsList;
    // Turns the copy, so that _slotsList keeps the order on screen. With slots 0 to 3 and 2
    // chosen, the search goes 2, 3, 0, 1; if none is free, 2 stays chosen.
    std::ranges::rotate(slots, std::ranges::find(slots, _current));
    const auto free = std::ranges::find_if(slots, [](const auto& slot) { return !slot->HasItem(); });
    SelectSlot(free == slots.end() ? *_current : **free);
}

void SlotsViewer::OnItemInserted(ItemCategory category, int slot, const SlotHandler::Item& item) {
    // The item must be in its view before the search, or the slot just filled would still count as
    // free.
    if (SlotHandler* view = FindSlot(category, slot)) view->SetItem(item);
    SelectNextFreeSlot();
}

void SlotsViewer::OnItemRemoved(ItemCategory category, int slot) {
    if (SlotHandler* view = FindSlot(category, slot)) view->SetItem(nullptr);
}

SlotHandler* SlotsViewer::FindSlot(ItemCategory category, int slot) const {
    const auto found =
        std::ranges::find_if(_slotsList, [=](const auto& view) { return view->ItemCategory() == category && view->Slot() == slot; });
    return found == _slotsList.end() ? nullptr : found->Get();
}

}
