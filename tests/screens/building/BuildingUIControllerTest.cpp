/*
 * Plays the building screen as a player would, with taps, key presses and drags, and checks the
 * labels shown, the parts on the bench and what is left in the inventory and the wallet. A test
 * opens the screen, fills the bench with Put or BuildAll, and often leaves through Finish or
 * Escape, after which it looks at the scene name and the stored computers. The pinned order, the
 * user's managers and the guide book are shared instances, so what a test sets there reaches the
 * screen without being passed to it. The waits between steps give panels and scene changes time to
 * run before the next tap or check.
 */
#include "screens/building/BuildingTest.h"

#include "Core/Orders/Requirements/BuildingRequirements.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Wallet/Wallet.h"
#include "screens/building/FinishPanel.h"
#include "screens/building/collection/CollectionPanel.h"
#include "screens/building/guide-book/GuideBook.h"
#include "screens/building/overview/ComputerOverview.h"
#include "screens/rooms/ActiveRoomHandler.h"

using testing::IsEmpty;

namespace Wirecat {

// Mostly a walk through the panels that saves a picture of each. Beyond the two checks after the
// first Escape, it relies on Errors being empty at the end.
TEST_F(BuildingTest, LooksLikeABench) {
    using namespace Core::Orders;
    const auto order = std::make_shared<Order>();
    order->Types = {OrderType::Create};
    order->ClientInfo = std::make_shared<ClientInfo>();
    order->ClientInfo->Name = "Grace";
    order->Requirements = {
        std::make_shared<Requirements::PCScoreRequirement>(5000),
        std::make_shared<Requirements::Building::InsertGpuWithMemoryRequirement>(Requirements::Building::MemorySize::Parse("10 GB")),
        std::make_shared<Requirements::Building::RAMSizeRequirement>(Requirements::Building::MemorySize::Parse("16 GB"))};
    Core::OrdersService::Instance->PinedOrder = order;
    Open();
    Save("building-empty");
    BuildAll();
    Wait(1);
    Save("building-main");
    TapAndWait("Unfold", 1);
    Save("building-pin");
    Press("Escape");
    Wait(1);
    // One Escape folds the wishes away and goes no further. If the same press also reached the
    // screen below, the question about leaving would be up and Accept would be found.
    EXPECT_FALSE(Driver::Find("WishLines"));
    EXPECT_FALSE(Driver::Find("Accept")) << "nobody has asked about leaving";
    TapAndWait("GPU", 1);
    Save("building-parts");
    TapAndWait("Close", 1);
    for (const auto page : {GuideBook::PageType::Cover, GuideBook::PageType::Order, GuideBook::PageType::Info, GuideBook::PageType::GPU}) {
        GuideBook::Instance->ShowAndOpen(page);
        GuideBook::Instance->SelectCategory(page);
        Wait(1);
        // The page's number goes into the name, so that the pictures of the four pages don't
        // overwrite each other.
        Save("building-guide-" + std::to_string(static_cast<int>(page)));
    }
    Press("Escape");
    Wait(1);
    ComputerOverview::Open()->Init(Bench().GetCurrentPC().Computer());
    Wait(1.5);
    Save("building-overview");
    TapAndWait("Drive", 1);
    Save("building-overview-list");
    // Two presses, because a list was opened on top of the overview.
    Press("Escape");
    Wait(0.5);
    Press("Escape");
    Wait(0.5);
    CollectionPanel::Open();
    Wait(1);
    Save("building-collection");
    Press("Escape");
    Wait(0.5);
    Bench().OpenThermalGrease();
    Wait(1);
    Save("building-grease");
    TapAndWait("PasteTile", 0.3);
    // Four strokes to and fro down the processor, from y 360 to y 590.
    for (const auto& [from, to] :
         {std::pair{Vec2{900, 360}, Vec2{1290, 380}}, {{1290, 440}, {910, 450}}, {{920, 520}, {1280, 510}}, {{1200, 580}, {1000, 590}}}) {
        PressAt(from);
        DragTo(to);
        // The last stroke is the one that ends at x 1000. It isn't released, so the picture below
        // is taken with the finger still down.
        if (to.X != 1000) Release();
    }
    Save("building-greased");
    EXPECT_THAT(Errors, IsEmpty());
}

// The pin speaks of the wishes while one is still open, and of missing parts after that. With both
// met it shows the wishes again, now all fulfilled.
TEST_F(BuildingTest, SaysWhatANewComputerLacksForItsCustomer) {
    using namespace Core::Orders;
    const auto order = std::make_shared<Order>();
    order->Types = {OrderType::Create};
    order->Requirements = {
        std::make_shared<Requirements::Building::RAMSizeRequirement>(Requirements::Building::MemorySize::Parse("16 GB"))};
    Core::OrdersService::Instance->PinedOrder = order;
    Open();
    // The label is looked up anew at each call, so the text is the one after the latest Put.
    const auto pin = [] { return Driver::Find("PinCount")->GetComponent<Label>()->Text(); };
    for (const char* id : {"CS-01", "MB-01", "CP-01", "GP-05", "PS-01"}) Put(id);
    // Drive and cooler are missing here as well, but the open wish for memory takes precedence.
    EXPECT_EQ(pin(), "Wishes: 0/1");
    // One RM-01 has 16 GB, just what the order asks for. From here on the pin turns to the missing
    // parts.
    Put("RM-01");
    // The cooler is missing too, but the pin names one part at a time.
    EXPECT_EQ(pin(), "Missing: Drive");
    Put("ST-01");
    EXPECT_EQ(pin(), "Missing: Cooler");
    Put("CL-01");
    EXPECT_EQ(pin(), "Wishes: 1/1");
}

// An order to optimize concerns a computer that the customer brings, so it must not attach itself
// to one that the player owns. An order to create may be met with any build, and so it does apply
// here.
TEST_F(BuildingTest, LeavesThePlayersOwnComputersToThePlayer) {
    using namespace Core::Orders;
    Open();
    BuildAll();
    TapAndWait("Finish", 3);
    const auto order = std::make_shared<Order>();
    order->Types = {OrderType::Optimize};
    Core::OrdersService::Instance->PinedOrder = order;
    const auto own = Core::UserService::Managers().ComputerManager->Computers().front();
    Open(own->ID);
    EXPECT_EQ(Bench().GetCurrentOrder(), nullptr) << "it is about the customer's computer";
    TapAndWait("RAM", 1);
    EXPECT_FALSE(Driver::Find("\"Slot 1 stays as it is\""));
    // The service holds the same Order object, so the change counts at once, without pinning it
    // again or reopening the screen.
    order->Types = {OrderType::Create};
    EXPECT_EQ(Bench().GetCurrentOrder(), order);
}

// Parts must neither vanish nor double on their way from the inventory into the computer. Owned is
// compared before, during and after the build, the last time together with the parts in the
// finished computer.
TEST_F(BuildingTest, GivesThePlayerTheComputerAndTakesItsParts) {
    auto& computers = *Core::UserService::Managers().ComputerManager;
    // Further down the list after the build is sorted and compared with this one, so Owned has to
    // return its IDs in sorted order.
    const std::vector<std::string> before = Owned();
    Open();
    TapAndWait("Finish", 0.4);
    EXPECT_EQ(World::SceneName(), "Building") << "Nothing was built yet";
    // Drive and cooler aren't in this list, although the pin of an order asks for them.
    EXPECT_TRUE(Driver::Find("\"It can’t run yet, for want of: Case, Motherboard, Processor, Memory, Power supply.\""));
    BuildAll();
    // Parts on the bench still count as owned until the computer is finished.
    EXPECT_EQ(Owned(), before);
    // A double click.
    const Vec2 finish = Driver::Find("Finish")->Transform.RootRect().Center();
    // Both taps go to a point taken beforehand, so the second needs no button to be found after
    // the first has started to leave the screen.
    Tap(finish);
    Tap(finish);
    Wait(3);
    EXPECT_EQ(World::SceneName(), "MainNew");
    // Had the second tap finished the build again, there could be two computers here. ASSERT stops
    // the test before front() is called on an empty list.
    ASSERT_EQ(computers.Computers().size(), 1);
    std::vector<std::string> after = Owned();
    for (const auto& part : computers.Computers().front()->Items) after.push_back(part->ID);
    std::ranges::sort(after);
    EXPECT_EQ(after, before) << "Each part is owned once";
}

// Changes made to a finished computer are dropped when the player leaves without finishing. The
// computer is compared as JSON text, which covers all the fields that ToJson writes, and the
// inventory must also be as before.
TEST_F(BuildingTest, LeavesEverythingAsItWas) {
    Open();
    BuildAll();
    TapAndWait("Finish", 3);
    const auto computer = Core::UserService::Managers().ComputerManager->Computers().front();
    const std::string was = ToJson(*computer);
    const std::vector<std::string> owned = Owned();

    Open(computer->ID);
    EXPECT_EQ(ToJson(PC()), was);
    // Covers both kinds of change: the graphics card is taken out before another goes in, while
    // the memory is put straight over what is there.
    Bench().GetCurrentPC().RemoveItemByID(PC().GetItemReference(ItemCategory::GPU)->ID);
    Put("GP-12");
    Put("RM-03");
    // Close and Escape both lead to the question. Decline stays on the bench with the changes,
    // Accept leaves and drops them.
    TapAndWait("Close", 0.5);
    TapAndWait("Decline", 0.5);
    EXPECT_EQ(World::SceneName(), "Building");
    Press("Escape");
    Wait(0.5);
    TapAndWait("Accept", 3);
    EXPECT_EQ(World::SceneName(), "MainNew");
    EXPECT_EQ(ToJson(*Core::UserService::Managers().ComputerManager->Computers().front()), was);
    EXPECT_EQ(Owned(), owned);
    // The ID is static and outlives the screen, so leaving has to clear it.
    EXPECT_EQ(BuildingUIController::EditPCId, "");
}

// Finishing asks first only if there are BIOS settings to lose. The untouched computer goes
// straight through, and the same one with a changed voltage has to be confirmed.
TEST_F(BuildingTest, SaysBeforeThatTheBiosForgets) {
    Open();
    BuildAll();
    TapAndWait("Finish", 3);
    const auto computer = Core::UserService::Managers().ComputerManager->Computers().front();
    Open(computer->ID);
    TapAndWait("Finish", 3);
    EXPECT_EQ(World::SceneName(), "MainNew") << "nothing was set";

    // Set on the stored computer while the screen is closed, so the next Open loads it with the
    // setting in place.
    Core::UserService::Managers().ComputerManager->Computers().front()->BiosInfo.CpuOverclock.SetVoltage(0.05f);
    Open(computer->ID);
    TapAndWait("Finish", 1);
    Save("building-bios");
    EXPECT_EQ(World::SceneName(), "Building");
    TapAndWait("Decline", 1);
    EXPECT_EQ(World::SceneName(), "Building");
    TapAndWait("Finish", 1);
    TapAndWait("Accept", 3);
    EXPECT_EQ(World::SceneName(), "MainNew");
}

// A part that doesn't fit is still offered, and a tap on it gives the reason instead of inserting
// it. CS-10 takes Mini-ITX and MB-01 is ATX.
TEST_F(BuildingTest, SaysWhyAPartDoesNotFit) {
    Open();
    Put("CS-10");
    TapAndWait("Motherboard", 1);
    const auto tiles = Driver::Find("NewCells")->GetComponent<InventoryGridAdapter>()->VisibleItems();
    // The search compares the ID of the item behind each tile. It covers the visible tiles, so
    // MB-01 has to be among those on screen.
    const auto large = std::ranges::find(tiles, "MB-01", [](const auto* cell) { return cell->HWButton().ItemKeeper->Item->ID; });
    ASSERT_NE(large, tiles.end());
    Tap((*large)->Object());
    Wait(0.4);
    Save("building-refused");
    EXPECT_TRUE(Driver::Find("\"Footbridge is ATX, but the case takes Mini-ITX.\""));
    EXPECT_FALSE(PC().HasItem(ItemCategory::Motherboard));
    Wait(1);
    Save("building-refused-after");
}

// The number behind the slash is the count of places, which depends on the parts already in: a
// case brings the place for a power supply, a board the one for a processor.
TEST_F(BuildingTest, CountsThePlacesThatPartsMakeForOthers) {
    Open();
    const auto counter = [](const char* key) { return Driver::Find(key)->Find("Counter")->GetComponent<Label>()->Text(); };
    EXPECT_THAT(counter("PowerSupply"), testing::EndsWith("/0"));
    Put("CS-01");
    EXPECT_THAT(counter("PowerSupply"), testing::EndsWith("/1"));
    Put("MB-01");
    EXPECT_THAT(counter("CPU"), testing::EndsWith("/1"));
}

// Closing costs the tube nothing, while a change to another tube settles what was painted. TG-01
// stays at 1 after Close and drops to 0.75 once Night Cream is picked.
TEST_F(BuildingTest, SpreadsPasteOnTheProcessor) {
    Open();
    Bench().OpenThermalGrease();
    Wait(0.5);
    EXPECT_FALSE(Driver::Find("Tubes")) << "There is no processor yet";
    BuildAll();
    // One stroke with the first tube, 400 wide, left unsettled so that the caller decides how it
    // ends.
    const auto begin = [this] {
        Bench().OpenThermalGrease();
        Wait(0.5);
        TapAndWait("\"Mint Paste\"", 0.2);
        PressAt({900, 400});
        DragTo({1300, 400});
        Release();
    };
    // Reads the stored amount, not the one on screen. TG-01 has to be among the items, as the
    // result of the search is used unchecked.
    const auto left = [] {
        const auto& items = Bench().GetCurrentPC().Items();
        return (*std::ranges::find(items, "TG-01", [](const Reference& part) { return part->DatabaseID(); }))->GetTGAmount();
    };
    begin();
    TapAndWait("Close");
    EXPECT_EQ(left(), 1);
    begin();
    // Another tube begins anew.
    TapAndWait("Shop", 0.2);
    TapAndWait("Mine", 0.2);
    EXPECT_TRUE(Driver::Find("\"75%\"")) << "a look at the shop fills no tube";
    const float painted = left();
    // The panel already shows 75%, but the tube itself is still full: the stroke has been
    // previewed and not yet charged.
    EXPECT_EQ(painted, 1);
    Tap(Driver::Find("\"Night Cream\""));
    Wait(0.2);
    // The one stroke took a quarter, 1 - 0.25 = 0.75.
    EXPECT_EQ(left(), 0.75f);
    Tap(Driver::Find("Done"));
    Wait(0.5);
    EXPECT_TRUE(Driver::Find("Tubes")) << "Nothing is painted with this one";
    PressAt({900, 400});
    DragTo({1300, 400});
    Release();
    TapAndWait("Done");
    // The processor remembers the tube used last, not the first one whose paste was given up. Its
    // amount comes from the single stroke and may lie between 0.17 and 0.23.
    const auto applied = PC().GetItemReference(ItemCategory::CPU)->GetAppliedTG();
    EXPECT_EQ(applied.TgDbId, "TG-03");
    EXPECT_NEAR(applied.Amount, 0.2f, 0.03f);
}

TEST_F(BuildingTest, HasRoomForGerman) {
    Store.Set("LOCALIZATION_SERVICE_LAST_USED_LANGUAGE_KEY", "de");
    // Has to follow the Set above, so that the service finds the new language when it runs.
    QUELVOAPI::Localization::LocalizationService::Instance->Execute();
    // Static, so it outlasts this test. The last line puts Attic back for those that follow, and
    // the checks before it are EXPECTs, which don't end the test early.
    ActiveRoomHandler::Room = Room::Office;
    Open();
    BuildAll();
    Wait(1);
    Save("building-de-main");
    TapAndWait("CPU", 1);
    Save("building-de-parts");
    TapAndWait("NearGuide", 1);
    EXPECT_TRUE(Driver::Find("CPUPage")) << "It opens on the parts that are chosen";
    Save("building-de-guide");
    Press("Escape");
    Wait(1);
    TapAndWait("Paste", 1);
    TapAndWait("Shop", 1);
    Save("building-de-grease");
    // One Escape for the paste, one for the parts below it and a third that asks about leaving,
    // which is the picture taken.
    Press("Escape");
    Wait(1);
    Press("Escape");
    Wait(1);
    Press("Escape");
    Wait(1);
    Save("building-de-leave");
    EXPECT_THAT(Errors, IsEmpty());
    ActiveRoomHandler::Room = Room::Attic;
}

// Swiping up turns forward and swiping down turns back, while a swipe to the left puts the book
// away. The page left last is remembered for the next opening, except for the cover.
TEST_F(BuildingTest, TheGuideBookIsSwipedThrough) {
    Open();
    const auto swipe = [this](Vec2 from, Vec2 to) {
        PressAt(from);
        DragTo(to);
        Release();
        Wait(0.6);
    };
    swipe({10, 600}, {300, 620});
    EXPECT_TRUE(Driver::Find("CoverPage")) << "The edge of the screen pulls it out";
    swipe({900, 700}, {920, 500});
    EXPECT_TRUE(Driver::Find("OrderPage"));
    // One step back from the order page leads to the last page, so the cover is passed over when
    // turning.
    swipe({900, 500}, {920, 700});
    EXPECT_TRUE(Driver::Find("PSPage")) << "The last page is before the first";
    // Only 20 down, against 200 for the swipes that turn a page.
    swipe({900, 500}, {920, 520});
    EXPECT_TRUE(Driver::Find("PSPage")) << "That was too short";
    swipe({900, 500}, {600, 520});
    EXPECT_FALSE(Driver::Find("PSPage"));
    TapAndWait("Guide");
    EXPECT_TRUE(Driver::Find("PSPage")) << "It opens where it was left";
    GuideBook::Instance->SelectCategory(GuideBook::PageType::Cover);
    GuideBook::Instance->Close();
    Wait(1);
    TapAndWait("Guide");
    EXPECT_TRUE(Driver::Find("PSPage")) << "A look at the cover doesn't count";
}

// A hasty second tap on Pay must not charge twice, and a bill that the wallet can't cover must
// change nothing.
TEST_F(BuildingTest, PartsAreBilledOnce) {
    Open();
    // Opens a new panel each time, so the handler for OnConfirm has to be added again.
    const auto open = [this] {
        auto* panel = PrefabsService::OpenUI<FinishPanel>("FinishPanel", PrefabType::Local);
        panel->Set({Own("RM-01"), Own("RM-01"), Own("CP-01")});
        Wait(0.5);
        return panel;
    };
    const auto& parts = *Core::Databases::ComputerItemsDb::Instance;
    const int price = 2 * parts["RM-01"]->Price + parts["CP-01"]->Price;
    const auto money = [this] { return User->Wallet->SOFT.Value(); };
    // Enough for one bill but not for two: after paying, half the price is left, which is also too
    // little for the second panel.
    User->Wallet->SOFT.SetValue(static_cast<float>(price) * 1.5f);
    float paid = 0;
    open()->OnConfirm.Add([&](float amount) { paid += amount; });
    Save("building-bill");
    const Vec2 pay = Driver::Find("Pay")->Transform.RootRect().Center();
    Tap(pay);
    Tap(pay);
    Wait(0.6);
    EXPECT_EQ(paid, static_cast<float>(price));
    const float left = money();
    EXPECT_EQ(left, static_cast<float>(price) * 0.5f);
    open()->OnConfirm.Add([&](float amount) { paid += amount; });
    TapAndWait("Pay");
    EXPECT_EQ(paid, static_cast<float>(price)) << "There isn't enough for a second one";
    EXPECT_EQ(money(), left);
}

}
