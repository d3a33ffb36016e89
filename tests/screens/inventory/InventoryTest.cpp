/*
 * Plays the inventory through its windows as a player would: parts are put straight into the
 * player's drawers, then the tests tap and press keys and compare what is shown with what the
 * player owns. The fixture starts each test with an empty drawer of new parts and a fresh scene.
 * Where a sale or a change of locks waits for a confirmation, the drawers are checked before it as
 * well as after.
 */
#include "screens/SessionTest.h"

#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Orders/OrdersData.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Wallet/Wallet.h"
#include "screens/building/RegisterTypes.h"
#include "screens/building/overview/ComputerOverview.h"
#include "screens/catalogue/RegisterTypes.h"
#include "screens/hud/RegisterTypes.h"
#include "screens/inventory/CategoryItemsView.h"
#include "screens/inventory/InventoryController.h"
#include "screens/inventory/NotEnoughtSpace.h"
#include "screens/inventory/RegisterTypes.h"
#include "screens/inventory/SpareCorner.h"
#include "screens/shop/RegisterTypes.h"
#include "screens/storage/RegisterTypes.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace Wirecat {

using namespace Core::Databases;
using Core::UserSystem::CurrencyType;

namespace {

// A player who opens the inventory. Pictures of what they see lie beside the program afterwards.
struct InventoryTest : SessionTest {
    using References = std::vector<InventorySelection::Reference>;

    InventoryTest() {
        RegisterBuildingTypes();
        RegisterCatalogueTypes();
        RegisterHudTypes();
        RegisterInventoryTypes();
        RegisterShopTypes();
        RegisterStorageTypes();
        Layout::SetFolder(Home / "assets/layouts");
        // Tests name exact counts, such as 9 after owning 5, 1, 1 and 2 parts, so whatever the
        // player starts with has to go first.
        User->Inventory->ComputerItems.Clear();
        World::BeginScene("MainNew");
        GameObject* windows = GameObject::Create("Windows");
        windows->Transform.SetAnchors({0, 0}, {1, 1});
        windows->AddComponent<PrefabsController>();
    }

    static Core::Managers::ComputerItemsManager& Manager() { return *Core::UserService::Managers().ComputerItemsManager; }
    // The references handed back are the ones given to the manager, so a test can still mark an
    // owned part afterwards, for instance with SetOrderId.
    static References Own(const char* id, int count) {
        References copies;
        for (int i = 0; i < count; i++) copies.push_back((*ComputerItemsDb::Instance)[id]->CreateReference("test"));
        Manager().AddItems(copies);
        return copies;
    }
    void OwnMany() {
        // Stack sizes follow from the points alone and are the same on each run: 10 points give 10
        // % 4 + 1 = 3 copies, 12 give 1.
        for (const auto& item : ComputerItemsDb::Instance->GetItems(ItemCategory::All)) Own(item->ID.c_str(), item->Points % 4 + 1);
    }
    void Open() {
        PrefabsService::OpenUI<InventoryController>("Inventory", PrefabType::Local);
        Wait(0.6);
    }
    // A name that isn't found fails the test but ends only this helper; the test itself goes on
    // with its next step.
    void TapAndWait(std::string_view name, double seconds = 0.6) {
        const GameObject* found = Driver::Find(name);
        ASSERT_TRUE(found) << name;
        Tap(found);
        Wait(seconds);
    }
    static GridRUR& Grid() { return *Driver::Find("PartCells")->GetComponent<GridRUR>(); }
    // The tile of a part.
    static GameObject* Tile(std::string_view id) {
        for (auto* tile : Driver::Find("PartCells")->GetComponentsInChildren<GridHWButton>()) {
            if (tile->ItemKeeper && tile->ItemKeeper->Item->ID == id) return tile->Object();
        }
        return nullptr;
    }
    void TapTile(std::string_view id) {
        ASSERT_TRUE(Tile(id)) << id;
        Tap(Tile(id));
        Wait(0.4);
    }
    // Counts new parts only. Used ones and boxed computers are kept in drawers of their own.
    int Count() const { return User->Inventory->ComputerItems.Count(); }
    float Money() const { return (*User->Wallet)[CurrencyType::SOFT].Value(); }
    static std::string Read(const char* name) { return Driver::Find(name)->GetComponentInChildren<Label>()->ShownText(); }
};

}

TEST_F(InventoryTest, EachPageShowsWhatThereIs) {
    Open();
    Save("inventory-empty");
    EXPECT_TRUE(Driver::Find("NoParts"));
    Press("Escape");
    Wait(0.4);
    EXPECT_FALSE(InventoryController::Instance);

    OwnMany();
    // Used parts go past the manager into their own drawer, two equal ones among them, so that the
    // page has a stack to show.
    References used;
    for (const char* id : {"RM-01", "RM-01", "CP-01"}) used.push_back((*ComputerItemsDb::Instance)[id]->CreateReference("test"));
    User->Inventory->UsedComputerItems.ForceAdd(used);
    const auto boxed = std::make_shared<Core::ComputerSystem::Computer>();
    boxed->ID = "PC-1";
    boxed->Items.Add((*ComputerItemsDb::Instance)["CS-01"]->CreateReference("test"));
    User->Inventory->ComputerBoxes.Add(boxed);
    Open();
    TapTile("GP-11");
    Save("inventory-parts");
    TapAndWait("Wider");
    Save("inventory-wide");
    TapAndWait("UsedTab");
    Save("inventory-used");
    TapAndWait("BoxedTab");
    TapAndWait("ThingTile");
    Save("inventory-boxed");
    TapAndWait("PasteTab");
    Save("inventory-paste");
    TapAndWait("MoneyTab");
    Save("inventory-money");
    TapAndWait("Help");
    Save("inventory-help");
    EXPECT_THAT(Errors, IsEmpty());
}

// The prices follow from the sums below: CP-01 brings 10 and RM-01 15, so one and three of them
// make 10 + 3 * 15 = 55.
TEST_F(InventoryTest, SellsWhatWasPickedForWhatItSays) {
    Own("RM-01", 5);
    Own("CP-01", 1);
    // The order is set after the part is owned and makes it a customer's: it can't be picked, and
    // All leaves it out.
    const References ofCustomer = Own("MB-01", 1);
    ofCustomer[0]->SetOrderId("order");
    Own("GP-11", 2);
    Open();
    // No cooler is owned, so the page is empty and even the key that starts selling is gone.
    TapAndWait("KindCooler");
    Save("inventory-none");
    EXPECT_TRUE(Driver::Find("NothingFound"));
    EXPECT_FALSE(Driver::Find("PartsView")->GetComponentInChildren<SpareCorner>()->GetComponent<Image>()->IsEnabled());
    EXPECT_FALSE(Driver::Find("SellMode")) << "there is nothing to sell";
    TapAndWait("KindAll");
    EXPECT_EQ(Read("Gold"), "150");
    const float before = Money();
    TapAndWait("SellMode");
    TapAndWait("KindMemory");
    TapAndWait("KindAll");
    EXPECT_FALSE(Driver::Find("Sale")->GetComponent<Button>()->IsInteractable()) << "one goes on selling among other parts";

    TapTile("MB-01");
    EXPECT_TRUE(Driver::Find("\"This belongs to a customer.\""));
    // CP-01 is there once and is picked at once. RM-01 is there five times, so a window asks how
    // many and begins with all five.
    TapTile("CP-01");
    TapTile("RM-01");
    EXPECT_EQ(Read("HowMany"), "5");
    // Two steps down leave 5 - 2 = 3, which the window remembers when the tile is tapped again.
    for (int i = 0; i < 2; i++) TapAndWait("Fewer", 0.1);
    Save("inventory-count");
    TapAndWait("Confirm");
    TapTile("RM-01");
    EXPECT_EQ(Read("HowMany"), "3") << "they may think again";
    // Declining takes the memory out of the sale altogether instead of keeping the 3, so only the
    // 10 for CP-01 is left.
    TapAndWait("Decline");
    EXPECT_EQ(Read("SalePrice"), "10");
    TapTile("RM-01");
    for (int i = 0; i < 2; i++) TapAndWait("Fewer", 0.1);
    TapAndWait("Confirm");
    // GP-11 is locked from the start, so tapping it brings a question first. Declined, it adds
    // nothing to the price.
    TapTile("GP-11");
    Save("inventory-locked");
    TapAndWait("Decline");
    EXPECT_EQ(Read("SalePrice"), "55") << "what is locked is sold only by those who insist";
    Save("inventory-selling");

    TapAndWait("Sale");
    Save("inventory-sale");
    EXPECT_TRUE(Driver::Find("\"Parts in all: 4\""));
    // Until Confirm nothing is sold: 5 + 1 + 1 + 2 = 9 parts are still there. Afterwards 9 - 4 = 5
    // remain.
    EXPECT_EQ(Count(), 9);
    TapAndWait("Decline");
    EXPECT_EQ(Count(), 9);
    TapAndWait("Sale");
    TapAndWait("Confirm");
    EXPECT_EQ(Money(), before + 55);
    EXPECT_EQ(Count(), 5);
    EXPECT_TRUE(Driver::Find("SellMode")) << "it is done, and so is the mode";

    TapAndWait("SellMode");
    // Left are two RM-01, two locked GP-11 and the customer's MB-01. Only the memory counts: 2 *
    // 15 = 30.
    TapAndWait("All");
    EXPECT_EQ(Read("SalePrice"), "30") << "all but what is locked or a customer's";
    Press("Escape");
    EXPECT_TRUE(Driver::Find("SellMode"));
    EXPECT_EQ(Count(), 5);
}

// A hundred of them leave no room for a customer's.
TEST_F(InventoryTest, SellsUsedPartsOutOfTheirOwnDrawer) {
    // The mark is what tells the parts apart: three RM-01 and one CP-01 are set as used, and one
    // more RM-01 gets an order.
    const auto use = [this](const char* id, auto mark) {
        const auto part = (*ComputerItemsDb::Instance)[id]->CreateReference("test");
        mark(*part);
        User->Inventory->UsedComputerItems.ForceAdd(part);
    };
    for (int i = 0; i < 3; i++) use("RM-01", [](auto& part) { part.SetPartUsed(); });
    use("RM-01", [](auto& part) { part.SetOrderId("order"); });
    use("CP-01", [](auto& part) { part.SetPartUsed(); });
    Own("RM-01", 2);
    Open();
    const auto pickMemory = [this] {
        TapAndWait("SellMode");
        TapTile("RM-01");
        TapAndWait("Confirm");
    };
    // They think again about the new ones. Both drawers ask for the count in the same window.
    pickMemory();
    // Escape drops the new parts that were picked, so the sale in the other drawer must come to 3
    // * 15 + 10 = 55 without them.
    Press("Escape");
    TapAndWait("UsedTab");
    const float before = Money();
    pickMemory();
    TapAndWait("All");
    Save("inventory-used-selling");
    EXPECT_EQ(Read("SalePrice"), "55") << "all but the customer's";
    TapAndWait("Sale");
    TapAndWait("Confirm");
    EXPECT_EQ(Money(), before + 55);
    EXPECT_EQ(User->Inventory->UsedComputerItems.Count(), 1);
    EXPECT_EQ(Count(), 2) << "new ones are another matter";
}

TEST_F(InventoryTest, LocksChangeTogether) {
    Own("RM-01", 2);
    Own("CP-01", 1);
    Own("GP-11", 1);
    Open();
    TapAndWait("LockMode");
    const auto isLocked = [](const char* id) { return Tile(id)->Find("Locked")->IsActive(); };
    // Taps only draft the change: one tile is locked and the other unlocked on the screen, while
    // LockedItems keeps GP-11 until Apply swaps them together.
    TapTile("RM-01");
    TapTile("GP-11");
    EXPECT_TRUE(isLocked("RM-01")) << "the tiles show how it will be";
    EXPECT_FALSE(isLocked("GP-11"));
    EXPECT_THAT(User->Inventory->LockedItems, ElementsAre("GP-11"));
    Save("inventory-locking");
    TapAndWait("Apply");
    EXPECT_THAT(User->Inventory->LockedItems, ElementsAre("RM-01"));
    EXPECT_TRUE(isLocked("RM-01"));

    // Outside the mode, the Lock key works on the picked part at once, without Apply.
    TapTile("CP-01");
    TapAndWait("Lock");
    EXPECT_TRUE(isLocked("CP-01"));
    TapAndWait("More");
    TapAndWait("\"Sell\"");
    EXPECT_TRUE(Driver::Find("\"Sell it anyway?\"")) << "the card asks as well";
}

TEST_F(InventoryTest, FindsAPartByItsKindItsFactsAndTheKeyboard) {
    OwnMany();
    Open();
    const auto first = [] { return Grid().Items().front()->Item; };
    // The strongest part leads by default, so one press of Sort has to bring a weaker one to the
    // front.
    const int strongest = first()->Points;
    TapAndWait("Sort");
    EXPECT_LT(first()->Points, strongest);
    TapAndWait("Sort");
    TapAndWait("KindCooler");
    EXPECT_EQ(first()->Category(), ItemCategory::Cooler);
    const auto all = Grid().Items().size();
    TapAndWait("Filter");
    Save("inventory-filters");
    TapAndWait("\"Made by\"");
    TapAndWait("\"Gloam\"");
    Save("inventory-filtered");
    // Escape with ticks not yet applied asks first. Declining goes back to them, so Apply still
    // finds the maker ticked.
    Press("Escape");
    Wait(0.3);
    EXPECT_TRUE(Driver::Find("\"Forget what you have just ticked?\""));
    TapAndWait("Decline");
    TapAndWait("Apply");
    EXPECT_LT(Grid().Items().size(), all);
    for (const auto& stack : Grid().Items()) EXPECT_EQ(stack->Item->Manufacturer, "Gloam");
    EXPECT_EQ(Read("FilterBadge"), "1");
    TapAndWait("Filter");
    // Tapping the chip takes the tick away again, and Apply then brings back as many coolers as
    // before.
    TapAndWait("FilterChip");
    TapAndWait("Apply");
    EXPECT_EQ(Grid().Items().size(), all);

    TapAndWait("KindDrive");
    TapAndWait("Filter");
    TapAndWait("\"Type\"");
    TapAndWait("\"M.2 drive\"");
    TapAndWait("Apply");
    for (const auto& stack : Grid().Items()) EXPECT_EQ(stack->Item->Category(), ItemCategory::M2);

    TapAndWait("KindAll");
    // Gives the place of the selected stack in the list. The projection turns each stack pointer
    // into the keeper that IsSelected needs; with none selected the result is the size of the
    // list.
    const auto shown = [] {
        const auto found = std::ranges::find_if(Grid().Items(), &InventoryItemKeeper::IsSelected, &GridRUR::Stack::operator*);
        return found - Grid().Items().begin();
    };
    Tap(Tile(first()->ID));
    const int columns = Driver::Find("PartCells")->GetComponent<VirtualGrid>()->ColumnCount();
    // From place 0 the keys lead to 1, then 1 + columns, then columns. With 4 columns that is 0,
    // 1, 5, 4.
    for (const char* key : {"Right", "Down", "Left"}) Press(key);
    EXPECT_EQ(shown(), columns);
    Press("Return");
    Wait(0.4);
    EXPECT_TRUE(Driver::Find("ItemSpecification"));
    Press("Escape");
    Wait(0.4);
    EXPECT_TRUE(InventoryController::Instance);
    EXPECT_THAT(Errors, IsEmpty());
}

TEST_F(InventoryTest, MoreRoomIsPaidFor) {
    Own("RM-01", 1);
    Open();
    TapAndWait("MoreRoomKey");
    Save("inventory-room");
    Press("Return");
    Wait(0.4);
    EXPECT_FALSE(Driver::Find("ItemSpecification")) << "the keyboard is meant for what lies on top";
    EXPECT_EQ(Read("Places"), "+50");
    TapAndWait("Buy");
    EXPECT_EQ(User->Inventory->ComputerItems.Level(), 0) << "ten gems aren't enough";
    User->Change([](auto& user) { user.Wallet->HARD.SetValue(150); });
    // More raises the offer from +50 to +100 places, which uses up all 150 gems: 800 + 100 = 900.
    TapAndWait("More");
    EXPECT_EQ(Read("Places"), "+100");
    TapAndWait("Buy");
    TapAndWait("Accept");
    EXPECT_EQ(User->Inventory->ComputerItems.Capacity(), 900);
    EXPECT_EQ(User->Wallet->HARD.Value(), 0);
    EXPECT_EQ(Read("HowFull"), "1/900");
}

TEST_F(InventoryTest, WhoFindsNoRoomForAPartIsSoldSome) {
    User->Change([](auto& user) { user.Wallet->HARD.SetValue(75); });
    // Both callbacks write here, so the exact text proves that each ran once and in this order.
    std::string heard;
    PrefabsService::OpenUI<NotEnoughtSpace>("NotEnoughtSpace", PrefabType::Local)
        ->Init([&] { heard += "more room, "; }, [&] { heard += "gone"; });
    Wait(0.4);
    Save("inventory-full");
    TapAndWait("MakeRoom");
    TapAndWait("Build");
    TapAndWait("Accept");
    TapAndWait("Close", 0.8);
    EXPECT_EQ(heard, "more room, gone");
    EXPECT_EQ(User->Inventory->ComputerItems.Level(), 1);
    EXPECT_FALSE(Driver::Find("NotEnoughtSpace"));
}

TEST_F(InventoryTest, TheFirstOneThrowsPartsAwayWithoutPay) {
    Own("RM-01", 2);
    const References memory = Own("RM-02", 2);
    memory[0]->SetOrderId("order");
    User->OrdersData2->Slots.resize(2);
    // Slots count from 0, the board from 1: index 1 is shown as 2.
    User->OrdersData2->Slots[1].OrderId = "order";
    Own("RM-11", 1);
    PrefabsService::OpenUI("FirstInventory", PrefabType::Local);
    Wait(0.6);
    const auto grid = [] { return Driver::Find("Cells")->GetComponent<GridRUR>(); };
    const auto isShown = [&](const char* id) { return grid()->Find(id) && grid()->Find(id)->IsSelected(); };
    EXPECT_TRUE(Driver::Find("\"Nothing here yet: Case\""));
    Save("first-inventory-empty");
    TapAndWait("KindMemory");
    Save("first-inventory");
    EXPECT_THAT(Read("HowFull"), HasSubstr("5/800"));
    EXPECT_TRUE(isShown("RM-02")) << "the most common first";
    EXPECT_EQ(Read("Slot"), "2") << "the customer's place on the board";

    const float money = Money();
    const auto tap = [&](int item) {
        for (auto* tile : Driver::Find("Cells")->GetComponentsInChildren<GridHWButton>()) {
            if (tile->ItemKeeper == grid()->Items()[static_cast<std::size_t>(item)]) return Tap(tile->Object());
        }
    };
    tap(2);
    TapAndWait("Delete");
    TapAndWait("\"Yes\"");
    EXPECT_EQ(Count(), 4);
    EXPECT_TRUE(grid()->Items().back()->IsSelected()) << "the one before it is looked at now";

    // The spot is measured once, because the first press puts another key there. The second press
    // follows after 0.2 seconds and must not undo the first.
    for (const Vec2 several = Driver::Find("Several")->Transform.RootRect().Center(); const double pause : {0.2, 0.6})
        PressAt(several), Release(), Wait(pause);
    EXPECT_EQ(std::ranges::count_if(grid()->Items(), [](const auto& stack) { return stack->IsSelected(); }), 1)
        << "a quick second press is none on the key that is there now";
    TapAndWait("All");
    Save("first-inventory-several");
    TapAndWait("Delete");
    TapAndWait("\"Yes\"");
    // Deleting all of them spares the customer's part, and no money comes in for the rest.
    EXPECT_THAT(User->Inventory->ComputerItems, ElementsAre(memory[0]));
    TapAndWait("Delete");
    EXPECT_TRUE(Driver::Find("\"This belongs to a customer.\""));
    EXPECT_EQ(Count(), 1);
    EXPECT_EQ(Money(), money);

    TapAndWait("Filter");
    TapAndWait("\"Made by\"");
    Save("first-inventory-filters");
    EXPECT_EQ(grid()->Items().size(), 1);
    // The last part left isn't by this maker, so the grid empties. A second tick widens the
    // choice, and the part returns.
    TapAndWait("\"Lumkin\"");
    EXPECT_TRUE(grid()->Items().empty()) << "each tick holds at once";
    TapAndWait("\"Hobnail\"");
    Press("Escape");
    Wait(0.4);
    EXPECT_EQ(grid()->Items().size(), 1);
    EXPECT_THAT(Errors, IsEmpty());
}

TEST_F(InventoryTest, ABoxedComputerIsUnpackedOnce) {
    const auto boxed = std::make_shared<Core::ComputerSystem::Computer>();
    boxed->ID = "PC-1";
    boxed->Items.Add((*ComputerItemsDb::Instance)["CS-01"]->CreateReference("test"));
    User->Inventory->ComputerBoxes.Add(boxed);
    Open();
    TapAndWait("BoxedTab");
    TapAndWait("ThingTile");
    TapAndWait("Overview", 1);
    Save("inventory-overview");
    EXPECT_TRUE(World::SceneRoot()->GetComponentInChildren<ComputerOverview>());
    Press("Escape");
    // The overview may take a while to give way, so the key is awaited for up to 30 * 0.1 = 3
    // seconds.
    for (int i = 0; i < 30 && !Driver::Find("Unpack"); ++i) Wait(0.1);
    const auto& computers = *Core::UserService::Managers().ComputerManager;
    const auto before = computers.Computers().size();
    const GameObject* unpack = Driver::Find("Unpack");
    ASSERT_TRUE(unpack);
    Tap(unpack);
    Tap(unpack);
    Wait(0.4);
    const bool hadPlace = computers.Computers().size() > before;
    // Whether or not there was a place for it, the computer exists once: either before + 1
    // computers and no box, or as many as before and one box. Unpacking it twice would make before
    // + 2.
    EXPECT_EQ(computers.Computers().size() + static_cast<std::size_t>(User->Inventory->ComputerBoxes.Count()), before + 1);
    EXPECT_EQ(Driver::Find("NoBoxed") != nullptr, hadPlace);
}

}
