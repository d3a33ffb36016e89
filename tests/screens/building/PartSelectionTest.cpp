/*
 * Tests the panel where parts are chosen, together with the category keys, against a real
 * BuildingManager but without the rest of the building screen. The fixture joins them in a circle:
 * the panel asks for a change, the builder carries it out, and the builder's events tell the panel
 * what to show. The keys open the panel through Open, which hands it callbacks that read the
 * builder whenever they are called. Tests therefore change the builder, Locked or OrderId directly
 * and look at the slots and tiles. The last test checks the order of the categories without any of
 * this.
 */
#include "screens/SessionTest.h"

#include "Core/Computer/BuildingManager.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Rooms/ComputerManager.h"
#include "screens/building/RegisterTypes.h"
#include "screens/building/component-selection/BuildingsCategoriesController.h"
#include "screens/building/component-selection/ComponentSelectionPanel.h"
#include "screens/catalogue/RegisterTypes.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace Wirecat {

using namespace Core::Databases;

namespace {

// A computer on the bench, and parts beside it.
struct PartSelectionTest : SessionTest {
    using Panel = ComponentSelectionPanel;

    Core::ComputerSystem::BuildingManager Builder{{}, *User, *Core::UserService::Managers().ComputerManager};
    // Fetched through GetOrderId when the panel asks, so a test may change it while the panel is
    // open.
    std::string OrderId;
    // Slots that may not be changed, as pairs of category and slot number. IsSlotChangable looks
    // them up here.
    std::set<std::pair<ItemCategory, int>> Locked;
    Panel* Parts = nullptr;
    BuildingsCategoriesController* Keys = nullptr;

    PartSelectionTest() {
        // The markup below uses tags for these types, so both registrations come before Build.
        RegisterCatalogueTypes();
        RegisterBuildingTypes();
        GameObject* root = Build("<CategoryKeys name=\"Keys\"/><PartSelection name=\"Selection\"/>");
        Layout::SetFolder(Home / "assets/layouts");
        Parts = root->Find("Selection")->GetComponent<Panel>();
        Keys = root->Find("Keys")->GetComponent<BuildingsCategoriesController>();
        // Switched on and off once, so that each test starts with a closed panel that has already
        // been active.
        Parts->Object()->SetActive(true);
        Parts->Object()->SetActive(false);
        Builder.Items().CollectionChanged.Add([this](const auto& change) { Parts->OnInventoryItemsChanged(change); });
        Builder.UsedItems().CollectionChanged.Add([this](const auto& change) { Parts->OnUsedInventoryItemsChanged(change); });
        // The builder reports the part first, while the panel wants its category and slot, so the
        // arguments are rearranged.
        Builder.OnItemInserted.Add([this](const Panel::Reference& part, const Panel::Item& item, int slot) {
            Parts->OnItemInserted(part->Category(), slot, item);
        });
        Builder.OnItemRemoved.Add(
            [this](const Panel::Reference& part, const Panel::Item&, int slot) { Parts->OnItemRemoved(part->Category(), slot); });
        // The result isn't passed back. The panel learns of a success through OnItemInserted, and
        // after a refusal no such event comes.
        Parts->OnItemChange.Add([this](const Panel::Reference& reference, int slot) { Builder.TryChangeItem(reference, slot); });
        Parts->OnItemRemove.Add([this](ItemCategory category, int slot) {
            // The panel knows a part by category and slot, the builder removes by ID, so the slot
            // is looked up here. An empty slot matches nothing and nothing happens.
            for (const auto& part : Builder.Computer()->GetItemReferences(category)) {
                if (part->Slot == slot) Builder.RemoveItemByID(part->ID);
            }
        });
        Keys->Init([this](ItemCategory category) { Open(category); }, [this](ItemCategory category) { return CountSlots(category); },
                   [this](ItemCategory category) { return InsertedItems(category); });
        // Done once, for the empty bench. Put doesn't repeat it, so the keys keep this state
        // unless a test calls it again.
        Keys->ChangeLockedStates(Present());
    }

    // Makes a new reference at each call, so two parts with the same ID remain separate pieces
    // with their own state.
    static Panel::Reference Part(const char* id) { return (*ComputerItemsDb::Instance)[id]->CreateReference("test"); }
    // Beside the bench.
    void Own(const Panel::Reference& part) { Builder.Items().ForceAdd(part); }
    // The part goes into the inventory first and from there into slot 0, so a second Put of the
    // same kind aims at the same slot.
    void Put(const char* id) {
        const Panel::Reference part = Part(id);
        Own(part);
        Builder.TryChangeItem(part, 0);
    }

    // The categories are flags, joined into one value. An empty computer gives None.
    ItemCategory Present() const {
        auto present = ItemCategory::None;
        for (const auto& part : Builder.Computer()->Items) present = present | part->Category();
        return present;
    }
    int CountSlots(ItemCategory category) const { return Builder.GetSlotsCountByCategory(category); }
    std::vector<Panel::Item> InsertedItems(ItemCategory category) const {
        std::vector<Panel::Item> items;
        for (const auto& part : Builder.Computer()->GetItemReferences(category)) items.push_back((*ComputerItemsDb::Instance)[*part]);
        return items;
    }
    static Panel::References OfKind(const auto& inventory, ItemCategory category) {
        Panel::References parts;
        std::ranges::copy_if(inventory, std::back_inserter(parts), [=](const auto& part) { return part->Category() == category; });
        return parts;
    }
    void Open(ItemCategory category) {
        Parts->Open(category, {.GetInventoryItems = [this](ItemCategory kind) { return OfKind(Builder.Items(), kind); },
                               .GetUsedInventoryItems = [this](ItemCategory kind) { return OfKind(Builder.UsedItems(), kind); },
                               .GetSlotsCount = [this](ItemCategory kind) { return CountSlots(kind); },
                               .GetInsertedItems =
                                   [this](ItemCategory kind) {
                                       // Keyed by slot number, so an empty slot has no entry, and
                                       // gaps between filled ones are kept.
                                       std::map<int, Panel::Item> items;
                                       for (const auto& part : Builder.Computer()->GetItemReferences(kind))
                                           items[part->Slot] = (*ComputerItemsDb::Instance)[*part];
                                       return items;
                                   },
                               .GetPresentCategories = [this] { return Present(); },
                               .GetFilters = [this](ItemCategory kind) { return Builder.GetFilters(kind); },
                               .IsSlotChangable =
                                   [this](ItemCategory kind, int slot) {
                                       return !Locked.contains({kind, slot});
                                   },
                               .GetOrderId = [this] { return OrderId; }});
        // Lets the opening finish, since taps and keys that come too early may be ignored.
        Wait(0.4);
    }
};

}

// With just a case in, the way leads from Case to Motherboard to PowerSupply, and one step further
// closes the panel.
TEST_F(PartSelectionTest, LeadsThroughTheKindsThatHaveAPlace) {
    const auto isLocked = [](const char* key) { return !Driver::Find(key)->GetComponent<Button>()->IsInteractable(); };
    Frames(3);
    Save("bench-keys");
    EXPECT_FALSE(isLocked("Case"));
    EXPECT_TRUE(isLocked("Motherboard"));

    std::vector<ItemCategory> seen;
    Parts->OnCategorySwitch.Add([&](ItemCategory category) { seen.push_back(category); });
    Tap(Driver::Find("Case"));
    Wait(0.4);
    Save("bench-case");
    Press("Right");
    // The one entry comes from the tap on the key. Right adds none, because Case is the sole
    // category available.
    EXPECT_THAT(seen, ElementsAre(ItemCategory::Case)) << "an empty computer leads nowhere";
    Put("CS-01");
    Press("Right");
    // Comes without a wait and is swallowed while the panel is still changing. Otherwise the test
    // would already be at PowerSupply.
    Press("Right");
    EXPECT_THAT(seen, ElementsAre(ItemCategory::Case, ItemCategory::Motherboard)) << "a hasty hand misses no kind";
    Wait(0.4);
    Press("Right");
    EXPECT_EQ(seen.back(), ItemCategory::PowerSupply);
    Wait(0.4);
    Press("Left");
    EXPECT_EQ(seen.back(), ItemCategory::Motherboard);
    Wait(0.4);
    Press("Right");
    Wait(0.4);
    int closed = 0;
    Parts->OnClose.Add([&] { closed++; });
    Press("Right");
    Wait(0.3);
    EXPECT_EQ(closed, 1) << "behind the last kind the computer itself comes again";
    EXPECT_FALSE(Parts->Object()->IsActive());
    // A closed panel has no category, so the next Open starts from nothing.
    EXPECT_EQ(Parts->CurrentCategory(), ItemCategory::None);

    Open(ItemCategory::Case);
    Press("Escape");
    Wait(0.3);
    EXPECT_EQ(closed, 2);
    EXPECT_THAT(Errors, IsEmpty());
}

// A tile goes into the selected slot, and the selection then moves to the next empty one. The
// stock shrinks and grows along with it: five RM-01 become three after two are inserted, and four
// when one of them is replaced.
TEST_F(PartSelectionTest, APressPutsThePartIntoTheChosenSlot) {
    Put("CS-01");
    Put("MB-01");
    for (int i = 0; i < 5; i++) Own(Part("RM-01"));
    Own(Part("RM-02"));
    Open(ItemCategory::RAM);
    Save("bench-memory");

    // One letter for each slot: x is filled, o is empty, and a capital marks the selected one.
    // "xOoo" means a part in the first slot and the second selected.
    const auto slots = [] {
        std::string state;
        for (const auto* slot : Driver::Find("SlotRow")->GetComponentsInChildren<SlotHandler>())
            state += slot->HasItem() ? slot->IsSelected() ? 'X' : 'x' : slot->IsSelected() ? 'O' : 'o';
        return state;
    };
    // The better one comes first.
    const auto tile = [](std::size_t index) {
        return Driver::Find("NewCells")->GetComponent<InventoryGridAdapter>()->VisibleItems()[index];
    };
    // Counts what is left of the first tile's part beside the bench, without the pieces already
    // inserted.
    const auto count = [&] { return tile(0)->HWButton().ItemKeeper->Count(); };
    EXPECT_EQ(slots(), "Oooo");
    Tap(tile(0)->Object());
    Tap(tile(0)->Object());
    EXPECT_EQ(slots(), "xOoo") << "a double click means one part";
    // Without this wait the next tap would count as part of the double click.
    Wait(0.4);
    Tap(tile(0)->Object());
    EXPECT_EQ(slots(), "xxOo");
    EXPECT_EQ(count(), 3);
    Wait(0.4);
    Save("bench-memory");

    auto* first = Driver::Find("SlotRow")->GetComponentsInChildren<SlotHandler>()[0];
    Tap(first->Object());
    EXPECT_EQ(slots(), "Xxoo");
    // The second tile is the single RM-02. It takes the first slot, and the RM-01 from there
    // returns to its tile.
    Tap(tile(1)->Object());
    EXPECT_EQ(slots(), "xxOo") << "in place of the one that was there";
    EXPECT_EQ(count(), 4);
    Tap(first->Object());
    // The first tap selects the filled slot, the second empties it. Unlike on the tiles, two quick
    // taps both count here.
    Tap(first->Object());
    EXPECT_EQ(slots(), "Oxoo") << "pressed once more, the slot is emptied";

    Locked.insert({ItemCategory::RAM, 0});
    Open(ItemCategory::RAM);
    // Slot 0 is empty but locked, so the selection falls on slot 1, although that one is filled.
    EXPECT_EQ(slots(), "oXoo") << "the first one that may be changed";
    Tap(first->Object());
    Wait(0.3);
    Tap(tile(0)->Object());
    // A locked slot can still be selected, but the tile puts nothing into it. The part in slot 1
    // also stays, so the tap wasn't diverted there.
    EXPECT_EQ(slots(), "Oxoo");
    Save("bench-locked");
    EXPECT_THAT(Errors, IsEmpty());
}

TEST_F(PartSelectionTest, DrivesAreChosenByTheirSlots) {
    Put("CS-01");
    Put("MB-06");
    for (const auto& item : ComputerItemsDb::Instance->GetItems(ItemCategory::Drive)) Own(item->CreateReference("test"));
    Open(ItemCategory::Drive);
    EXPECT_EQ(Parts->CurrentCategory(), ItemCategory::SATA);
    Save("bench-drives");
    const auto slots = Driver::Find("SlotRow")->GetComponentsInChildren<SlotHandler>();
    ASSERT_EQ(slots.size(), 5u);
    Tap(slots[4]->Object());
    Frames(2);
    EXPECT_EQ(Parts->CurrentCategory(), ItemCategory::M2);
    // The row is counted through, but the slot numbers start again for each kind: the fifth in the
    // row is slot 0 of M.2.
    EXPECT_EQ(slots[4]->Slot(), 0);
    // Empty cells are null and are let through.
    for (const auto& keeper : Driver::Find("NewCells")->GetComponent<InventoryGridAdapter>()->Data())
        EXPECT_TRUE(!keeper || keeper->Item->Category() == ItemCategory::M2);
}

// Parts taken from a customer's computer carry the ID of the order, and go only into a computer
// for that same order. Used parts without an order go together on one tile.
TEST_F(PartSelectionTest, APartOfACustomerGoesIntoNoOtherComputer) {
    Put("CS-01");
    Put("MB-01");
    const auto used = Part("RM-01"), alsoUsed = Part("RM-01"), ofOne = Part("RM-01"), ofOther = Part("RM-01");
    used->SetPartUsed();
    alsoUsed->SetPartUsed();
    ofOne->SetOrderId("one");
    ofOther->SetOrderId("other");
    Builder.UsedItems().ForceAdd({used, ofOne, alsoUsed, ofOther});
    Open(ItemCategory::RAM);
    Save("bench-empty");
    Tap(Driver::Find("Used"));
    Wait(0.7);
    auto* grid = Driver::Find("UsedCells")->GetComponent<UsedInventoryGridAdapter>();
    std::vector<int> counts;
    for (const auto& keeper : grid->Data()) counts.push_back(keeper ? keeper->Count() : 0);
    // Four parts make three tiles: the two plain used ones are stacked, and those of the two
    // orders stand alone although all are RM-01. Empty cells fill the row up to eight.
    EXPECT_THAT(counts, ElementsAre(2, 1, 1, 0, 0, 0, 0, 0));
    Save("bench-used");

    OrderId = "other";
    // The tile of order "one", which is refused because the bench now works for "other". The tile
    // after it belongs to "other" and is accepted.
    Tap(grid->VisibleItems()[1]->Object());
    Wait(0.3);
    EXPECT_TRUE(Driver::Find("\"This part belongs to another customer.\""));
    EXPECT_EQ(Builder.Computer()->Count(ItemCategory::RAM), 0);
    Tap(grid->VisibleItems()[2]->Object());
    EXPECT_EQ(Builder.Computer()->Count(ItemCategory::RAM), 1);

    // No wait before Escape, so the panel closes while it is still changing from used to new. The
    // Blocker must not be left active for the next opening.
    Tap(Driver::Find("New"));
    Press("Escape");
    Wait(0.3);
    Open(ItemCategory::RAM);
    EXPECT_FALSE(Parts->Object()->Find("Blocker")->IsActive()) << "who left in a hurry finds everything working";
}

// Setup sorts the tiles, but parts added later don't reorder them, so nothing moves under the
// player's finger.
TEST_F(PartSelectionTest, TheGridKeepsItsOrderWhilePartsComeAndGo) {
    const auto keep = [](const char* id, bool isCompatible) {
        return std::make_shared<BuildingInventoryKeeper>((*ComputerItemsDb::Instance)[id], isCompatible, Panel::References{Part(id)});
    };
    Put("CS-01");
    Put("MB-01");
    Open(ItemCategory::RAM);
    auto* grid = Parts->Object()->Find("NewCells")->GetComponent<InventoryGridAdapter>();
    const auto seen = [&] {
        std::string ids;
        for (const auto& keeper : grid->Data()) ids += keeper ? keeper->Item->ID + "*" + std::to_string(keeper->Count()) + " " : "- ";
        return ids;
    };
    grid->Setup({keep("RM-01", false), keep("RM-03", true), keep("RM-02", true)});
    // RM-01 is marked as not fitting and goes last, though it was given first. The dashes are
    // empty cells up to eight.
    EXPECT_EQ(seen(), "RM-03*1 RM-02*1 RM-01*1 - - - - - ") << "what fits first, and the best of it";
    EXPECT_TRUE(grid->AddItem(Part("RM-03")));
    // Kept in a variable, because removal needs this very part and not just one with the same ID.
    const auto late = Part("RM-04");
    EXPECT_TRUE(grid->AddItem(late));
    // The second RM-03 joins its stack. RM-04 is a new kind and goes to the end, even behind the
    // one that doesn't fit.
    EXPECT_EQ(seen(), "RM-03*2 RM-02*1 RM-01*1 RM-04*1 - - - - ");
    EXPECT_TRUE(grid->RemoveItem(*late));
    // Already gone, so a second removal reports false and leaves the other tiles alone.
    EXPECT_FALSE(grid->RemoveItem(*late));
    EXPECT_EQ(seen(), "RM-03*2 RM-02*1 RM-01*1 - - - - - ");
    const char* const more[] = {"RM-04", "RM-05", "RM-06", "RM-07", "RM-08", "RM-09"};
    for (const char* id : more) grid->AddItem(Part(id));
    // Three kinds and six more make nine, so the grid grows past the eight cells it shows at
    // least.
    EXPECT_EQ(grid->Data().size(), 9u);
}

// What can be chosen depends on the parts present. Both directions stop at their ends instead of
// going round: before Case comes Case, after PowerSupply comes PowerSupply.
TEST(Categories, FollowFromWhatIsThere) {
    using enum ItemCategory;
    const struct {
        ItemCategory Present, From, Previous, Next;
    } cases[] = {{None, Case, Case, Case},
                 {Case, Case, Case, Motherboard},
                 {Case, PowerSupply, Motherboard, PowerSupply},
                 {Case | Motherboard, Drive, GPU, PowerSupply},
                 {Case | Motherboard | CPU, Drive, GPU, Cooler}};
    // The last two rows differ by the processor alone. Without it the step after Drive skips the
    // Cooler and goes to PowerSupply.
    for (const auto& [present, from, previous, next] : cases) {
        const ItemCategory available = Categories::GetAvailable(present);
        EXPECT_EQ(Categories::GetPrevious(from, available), previous) << NameOf(present) << " " << NameOf(from);
        EXPECT_EQ(Categories::GetNext(from, available), next) << NameOf(present) << " " << NameOf(from);
    }
}

}
