#pragma once

#include "Core/Catalogue/ItemFilter.h"
#include "backend-data/core/RangeObservableCollection.h"
#include "engine/ui/Toggle.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/building/component-selection/CategoriesSwitch.h"
#include "screens/building/component-selection/PartGridAdapter.h"
#include "screens/building/component-selection/SlotsViewer.h"

namespace Wirecat {

// Which of the player's parts are shown: new ones, or those that came out of computers.
enum class ComponentSelectionPanelState { Inventory, UsedInventory };

// Where the player chooses the parts of one kind for the computer on the bench. The panel changes nothing itself: it asks for what the
// player wants, and shows what became of it when it is told.
class ComponentSelectionPanel : public CBehaviour {
public:
    using ItemCategory = Core::Databases::ItemCategory;
    using Reference = PartGridAdapter::Reference;
    using References = std::vector<Reference>;
    using Item = SlotHandler::Item;
    using InventoryChange = QUELVOAPI::Data::CollectionChange<Reference>;

    // What it has to know of the computer, and of the parts that lie beside it. It asks each time anew.
    struct Source {
        // They give the parts of exactly that kind.
        std::function<References(ItemCategory)> GetInventoryItems, GetUsedInventoryItems;
        std::function<int(ItemCategory)> GetSlotsCount;
        // The slots are the keys.
        std::function<std::map<int, Item>(ItemCategory)> GetInsertedItems;
        // All kinds that are in the computer.
        std::function<ItemCategory()> GetPresentCategories;
        // What a part has to be like to fit what is there.
        std::function<std::vector<Core::Filters::FilterCriterion>(ItemCategory)> GetFilters;
        // Whether the order lets that slot be changed.
        std::function<bool(ItemCategory, int slot)> IsSlotChangable;
        // The identifier of the order to which the computer belongs; empty for one of the player's own.
        std::function<std::string()> GetOrderId;
    };

    // Put this part into that slot, in place of what is there.
    Event<const Reference&, int> OnItemChange;
    // Take out what is in that slot.
    Event<ItemCategory, int> OnItemRemove;
    // Another slot is chosen: time to point at it.
    Event<ItemCategory, int> OnSlotSelected;
    // With each kind of parts that the player comes to.
    Event<ItemCategory> OnCategorySwitch;
    // The player wants to put paste on the processor.
    Event<> OnThermalGrease;
    // The player is done with the parts; the panel is on its way out.
    Event<> OnClose;

    void Open(ItemCategory activeCategory, Source source);
    void Close();
    // The kind of the slot that is chosen, so a drive is either of its two kinds; none while the panel is away.
    ItemCategory CurrentCategory() const { return _slotCategory; }

    // To be told of each part that went into the computer or came out.
    void OnItemInserted(ItemCategory category, int slot, const Item& item);
    void OnItemRemoved(ItemCategory category, int slot);
    // To be told of what comes and goes beside the bench.
    void OnInventoryItemsChanged(const InventoryChange& change);
    void OnUsedInventoryItemsChanged(const InventoryChange& change);

    AnimationClips Clips() const override { return {"ShowComponentSelectionPanel", "HideComponentSelectionPanel"}; }

    static void Members(auto& type) {
        type.Field("_inventoryGrid", &ComponentSelectionPanel::_inventoryGrid)
            .Field("_usedInventoryGrid", &ComponentSelectionPanel::_usedInventoryGrid)
            .Field("_inventoryGrp", &ComponentSelectionPanel::_inventoryGrp)
            .Field("_usedItemsGrp", &ComponentSelectionPanel::_usedItemsGrp)
            .Field("_slotsViewer", &ComponentSelectionPanel::_slotsViewer)
            .Field("_categoriesSwitch", &ComponentSelectionPanel::_categoriesSwitch)
            .Field("_inventoryPopup", &ComponentSelectionPanel::_inventoryPopup)
            .Field("_blocker", &ComponentSelectionPanel::_blocker)
            .Field("_emptyText", &ComponentSelectionPanel::_emptyText)
            .Field("_closeBtn", &ComponentSelectionPanel::_closeBtn)
            .Field("_thermGreaseBtn", &ComponentSelectionPanel::_thermGreaseBtn)
            .Field("_inventoryBtn", &ComponentSelectionPanel::_inventoryBtn)
            .Field("_usedItemsBtn", &ComponentSelectionPanel::_usedItemsBtn)
            .Field("_inventoryCount", &ComponentSelectionPanel::_inventoryCount)
            .Field("_usedItemsCount", &ComponentSelectionPanel::_usedItemsCount)
            .Field("_title", &ComponentSelectionPanel::_title)
            .Field("_fitting", &ComponentSelectionPanel::_fitting)
            .Field("_slotState", &ComponentSelectionPanel::_slotState)
            .Field("_slotHint", &ComponentSelectionPanel::_slotHint);
    }

protected:
    void OnCreate() override;
    void OnDisable() override;

private:
    using State = ComponentSelectionPanelState;
    using Keeper = PartGridAdapter::Keeper;

    void ShowCategory(ItemCategory category);
    void ShowPartsOf(ItemCategory slotCategory);
    void OnSlotSelectionChanged(const SlotHandler& slot);
    void SetState(State state);
    // Puts all parts of the chosen kind into a grid.
    void Fill(State state);
    Keeper MakeStack(State state, const Item& item, const Core::Filters::ItemFilter& filter);
    void Choose(State state, const BuildingInventoryKeeper& keeper);
    void Follow(State state, const InventoryChange& change);
    void ShowCounts() const;
    void ShowSlotState() const;
    // Keeps the pointer off for a moment.
    void BlockUI();

    PartGridAdapter& GridOf(State state) const;

    Ref<InventoryGridAdapter> _inventoryGrid;
    Ref<UsedInventoryGridAdapter> _usedInventoryGrid;
    Ref<SlotsViewer> _slotsViewer;
    Ref<CategoriesSwitch> _categoriesSwitch;
    Ref<GameObject> _inventoryGrp, _usedItemsGrp, _inventoryPopup, _blocker;
    Ref<Button> _closeBtn, _thermGreaseBtn;
    Ref<Toggle> _inventoryBtn, _usedItemsBtn;
    Ref<Label> _emptyText, _inventoryCount, _usedItemsCount, _title, _fitting, _slotState, _slotHint;

    Source _source;
    ItemCategory _slotCategory = ItemCategory::None;
    // It stays as the player left it.
    State _currentState = State::Inventory;
    bool _isOpen = false;
    // Until then a press counts as the second half of a double click and does nothing.
    double _chosenUntil = 0;
    TimeService::TimerPtr _timer;
};

}
