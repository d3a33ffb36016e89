#pragma once

#include "screens/building/component-selection/ObjectsPool.h"
#include "screens/building/component-selection/SlotHandler.h"

#include <optional>

namespace Wirecat {

// The places that the computer has for parts of one kind, side by side. One of them is always chosen: after a part has gone in, the
// next free one.
class SlotsViewer : public Component {
public:
    using ItemCategory = Core::Databases::ItemCategory;
    struct Slot {
        ItemCategory Category;
        int Index;
        // Null when it is empty.
        SlotHandler::Item Item;
        bool IsForbiddenToChange;
    };

    // The player, or what has just happened, has chosen a slot.
    Event<SlotHandler&> OnSlotChanged;
    Event<SlotHandler&> OnItemRemove;

    void SetSlots(const std::vector<Slot>& slots);
    // Null when there are no slots.
    SlotHandler* CurrentSlot() const { return _current.Get(); }
    void SelectSlot(SlotHandler& slot);

    void OnItemInserted(ItemCategory category, int slot, const SlotHandler::Item& item);
    void OnItemRemoved(ItemCategory category, int slot);

    static void Members(auto& type) { type.Field("slotRow", &SlotsViewer::_slotRow).Field("_poolParent", &SlotsViewer::_poolParent); }

private:
    void SelectNextFreeSlot();
    SlotHandler* FindSlot(ItemCategory category, int slot) const;

    Ref<GameObject> _slotRow, _poolParent;
    std::optional<ObjectsPool<SlotHandler>> _slotsPool;
    std::vector<Ref<SlotHandler>> _slotsList;
    Ref<SlotHandler> _current;
};

}
