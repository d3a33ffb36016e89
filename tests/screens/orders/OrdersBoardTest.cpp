/*
 * Tests the board on which customers offer their orders, from the first look to the reward. The
 * fixture registers the types, starts the order service by hand, stops its routines and adds three
 * orders: Benjamin's and James's come with a computer, Grace's wants one built. The tests then
 * open the panel, press its keys by name or by shown text, and compare the screen with the
 * player's data. Much of it concerns hasty presses, which must neither decline, choose nor hand
 * over anything unmeant.
 */
#include "screens/SessionTest.h"

#include "Core/Computer/RegisterTypes.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Orders/ClientInfoBuilder.h"
#include "Core/Orders/OrdersData.h"
#include "Core/Orders/OrdersService.h"
#include "Core/Orders/RegisterTypes.h"
#include "Core/Orders/Requirements/BuildingRequirements.h"
#include "Core/Orders/Requirements/SoftwareRequirements.h"
#include "Core/Rewards/RegisterTypes.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Software/RegisterTypes.h"
#include "Core/Software/SoftwareDb.h"
#include "Core/Wallet/Wallet.h"
#include "foundation/time/ServerTime.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/RegisterTypes.h"
#include "screens/hud/RegisterTypes.h"
#include "screens/orders/CaseButton.h"
#include "screens/orders/RegisterTypes.h"
#include "screens/orders/RequirementView.h"
#include "screens/profile/RegisterTypes.h"
#include "screens/rooms/ComputerWork.h"

using testing::IsEmpty;

namespace Wirecat {

namespace {

using namespace Core::Orders;
using namespace Requirements;

// A player with three customers on the board, whom no others follow.
struct OrdersBoardTest : SessionTest {
    using Pointer = std::shared_ptr<Order>;
    using Computer = Core::ComputerSystem::Computer;

    OrdersBoardTest() {
        Core::ComputerSystem::RegisterTypes();
        Core::Orders::RegisterTypes();
        Core::RewardsSystem::RegisterTypes();
        Core::Databases::Software::RegisterTypes();
        RegisterCatalogueTypes();
        RegisterHudTypes();
        RegisterOrdersTypes();
        RegisterProfileTypes();
        QUELVOAPI::Device::Resources = Home / "assets/data";
        Core::Databases::SoftwareDb::Instance = Core::Databases::SoftwareDb::Load(Home / "assets/data/SoftwareDb.json");
        Service = GameObject::Create("Orders", World::KeptRoot())->AddComponent<Core::OrdersService>();
        // Switched off before the first frame, so the service runs once, by the call below.
        // Stopping its routines afterwards keeps further customers from arriving and upsetting the
        // counts.
        Service->ExecuteOnStart = false;
        Service->Execute();
        Service->StopRoutines();
        World::BeginScene("MainNew");
        GameObject* windows = GameObject::Create("Windows");
        // Stretched over the whole screen, as the windows opened by OpenUI are laid out inside it.
        windows->Transform.SetAnchors({0, 0}, {1, 1});
        windows->AddComponent<PrefabsController>();
        Frames(3);
        Add("Benjamin", "buildOrder.memory", OrderType::Upgrade, 6, std::make_shared<Building::ReplaceItemOfRarityRequirement>("GP-01"));
        Add("Grace", "buildOrder.attic", OrderType::Create, 22, std::make_shared<PCScoreRequirement>(500));
        Add("James", "osOrder.tenant", OrderType::Optimize, 9, std::make_shared<Software::CleanVirusesRequirement>());
    }
    ~OrdersBoardTest() override {
        Core::Databases::SoftwareDb::Instance = nullptr;
        // Nobody counts here who plays what.
        std::erase_if(Errors, [](const std::string& error) { return error.ends_with("No instance"); });
        // Every test of this fixture ends with this check, so an error logged anywhere fails it,
        // even when its own expectations held.
        EXPECT_THAT(Errors, IsEmpty());
    }

    // Puts one order with a single wish and a reward in stars on the board. An order to create
    // brings no computer, because the player has to supply one; the other kinds bring a
    // customer's.
    void Add(const char* name, const char* techId, OrderType type, float stars, std::shared_ptr<Requirement> requirement) {
        const auto order = std::make_shared<Order>();
        order->TechId = techId;
        order->Types = {type};
        order->Requirements = {std::move(requirement)};
        order->Rewards = {std::make_shared<Core::RewardsSystem::CurrencyReward>(Core::UserSystem::CurrencyTransaction("STAR", stars))};
        order->ClientInfo = std::make_shared<ClientInfo>(ClientInfo{name, "nobody@attic.example"});
        if (type != OrderType::Create) order->Computer = Build(Computer::OrderSource);
        ASSERT_TRUE(Service->OrdersManager()->AddOrder(order));
    }
    // Makes a complete computer of eight parts with a fresh ID. The source is noted on the
    // computer and on each part: OrderSource for a customer's, BuildingSource for the player's
    // own.
    static std::shared_ptr<Computer> Build(const char* source) {
        const auto computer = std::make_shared<Computer>();
        computer->ID = "PC-" + Guid::New().Dashed();
        computer->Source = source;
        for (const char* id : {"CS-03", "MB-04", "CP-03", "CL-04", "RM-02", "GP-01", "ST-03", "PS-02"})
            computer->Items.Add((*Core::Databases::ComputerItemsDb::Instance)[id]->CreateReference(source));
        return computer;
    }
    // Counts in the order in which the constructor added them: 0 is Benjamin, 1 Grace, 2 James.
    const Pointer& OrderAt(int index) const { return User->OrdersData2->Orders[index]; }
    float Stars() const { return (*User->Wallet)[Core::UserSystem::CurrencyType::STAR].Value(); }
    void Open() {
        PrefabsService::OpenUI("OrdersPanel", PrefabType::Local);
        Wait(0.5);
    }
    // A name in inner quotes, such as "\"Grace\"", stands for a shown text, a bare one such as
    // "Accept" for an object. A failed ASSERT leaves only this helper; the test itself goes on
    // with its next line.
    void TapAndWait(std::string_view name) {
        GameObject* found = Driver::Find(name);
        ASSERT_TRUE(found) << name;
        Tap(found);
        Wait(1);
    }

    Core::OrdersService* Service = nullptr;
};

}

TEST_F(OrdersBoardTest, ShowsACustomersStoryAndTakesTheirComputerIn) {
    Open();
    Save("orders-none");
    // No customer has been chosen yet, so there is nothing to accept.
    EXPECT_EQ(Driver::Find("Accept"), nullptr);
    TapAndWait("\"Grace\"");
    Save("orders-create");
    TapAndWait("\"Benjamin\"");
    Save("orders-upgrade");
    // Looking at the card is enough to make the order no longer new; it needn't be accepted.
    EXPECT_FALSE(OrderAt(0)->IsNew);
    TapAndWait("Accept");
    Save("orders-accepted");
    EXPECT_TRUE(OrderAt(0)->IsAccepted);
    EXPECT_EQ(Driver::Find("Accept"), nullptr);
    EXPECT_TRUE(Driver::Find("\"Attic, place 1. Press here to go there.\""));
    TapAndWait("Pin");
    Save("orders-pinned");
    EXPECT_EQ(Service->PinedOrder, OrderAt(0));
    EXPECT_TRUE(Driver::Find("Pinned"));
    // The same key takes the pin out again.
    TapAndWait("Pin");
    EXPECT_EQ(Service->PinedOrder, nullptr);
}

TEST_F(OrdersBoardTest, OnlyAnAcceptedOrderAsksBeforeItIsDeclined) {
    Open();
    TapAndWait("\"Benjamin\"");
    TapAndWait("Accept");
    TapAndWait("Refuse");
    Save("orders-question");
    TapAndWait("Decline");
    // The question was answered with no, so the order stays.
    EXPECT_EQ(User->OrdersData2->Orders.Count(), 3);
    TapAndWait("Refuse");
    // Twice, as people do.
    GameObject* yes = Driver::Find("\"Yes\"");
    // The key is looked up once and tapped twice with no wait between. Only Benjamin's order may
    // go, from 3 to 2; a second answer that counted would take more.
    Tap(yes);
    Tap(yes);
    Wait(1);
    EXPECT_EQ(User->OrdersData2->Orders.Count(), 2);
    EXPECT_TRUE(Driver::Find("Countdown"));
    Save("orders-cooldown");
    TapAndWait("\"James\"");
    TapAndWait("Refuse");
    // James's order was never accepted, so it goes at the first press, without a question.
    EXPECT_EQ(User->OrdersData2->Orders.Count(), 1);
}

TEST_F(OrdersBoardTest, OfSeveralWishesTheChooserCountsThoseThatAreOpen) {
    // The one called near gets the wished system and misses only the two scores; far misses all
    // three wishes.
    const auto far = Build(Computer::BuildingSource), near = Build(Computer::BuildingSource);
    near->SoftwareInfo.SetPurchasedOS("OS-001");
    near->SoftwareInfo.SetInstalledOS(*Core::Databases::SoftwareDb::Instance);
    for (const auto& computer : {far, near}) Core::UserService::Managers().ComputerManager->AddPC(computer);
    OrderAt(1)->Requirements = {std::make_shared<PCScoreRequirement>(1000000), std::make_shared<PCScoreRequirement>(2000000),
                                std::make_shared<Software::InstallOSRequirement>("OS-001")};
    Open();
    TapAndWait("\"Grace\"");
    TapAndWait("Accept");
    TapAndWait("Choose");
    const auto cards = World::SceneRoot()->GetComponentsInChildren<CaseButton>();
    ASSERT_EQ(cards.size(), 2u);
    // The computer closest to the goal comes first, though far was added before near.
    EXPECT_EQ(cards[0]->Object()->Find("Score")->GetComponent<Label>()->Text(), "Missing: 2 of 3 wishes");
    EXPECT_EQ(cards[1]->Object()->Find("Score")->GetComponent<Label>()->Text(), "Missing: 3 of 3 wishes");
}

TEST_F(OrdersBoardTest, AComputerOfThePlayersOwnIsChosenAndHandedOver) {
    const auto good = Build(Computer::BuildingSource), bad = Build(Computer::BuildingSource);
    // Without its drive this computer is incomplete, which the chooser must say on its card.
    bad->Items.Remove(bad->GetItemReference(Core::Databases::ItemCategory::Drive)->ID);
    for (const auto& computer : {bad, good}) Core::UserService::Managers().ComputerManager->AddPC(computer);
    std::shared_ptr<Computer> looked;
    // The hook is static and the lambda holds a local variable by reference, so it is emptied
    // below before that variable is gone.
    ComputerWork::ShowOverview = [&](const auto& computer) { looked = computer; };
    Open();
    TapAndWait("\"Grace\"");
    TapAndWait("Accept");
    // Accepting an order to build pins it at once, while Benjamin's in the first test was pinned
    // by a press of Pin.
    EXPECT_EQ(Service->PinedOrder, OrderAt(1));
    // A hasty second press chooses nothing.
    for (const Vec2 choose = Driver::Find("Choose")->Transform.RootRect().Center(); const double pause : {0.4, 1.0})
        PressAt(choose), Release(), Wait(pause);
    // Both presses went to the spot where Choose lay, the second 0.4 seconds after the first. The
    // chooser must be open now, with nothing picked from it.
    Save("orders-chooser");
    EXPECT_TRUE(Driver::Find("\"Missing: Drive\""));
    TapAndWait("LookInside");
    // The exchange empties the variable, so that the later check proves a second call and doesn't
    // see the first one's result.
    EXPECT_EQ(std::exchange(looked, nullptr), good);
    // The bad one is the first, and may be chosen all the same.
    TapAndWait("Unfit");
    // An unfit computer can be chosen, but not handed over.
    EXPECT_EQ(Driver::Find("Collect"), nullptr);
    Save("orders-unfit");
    TapAndWait("Choose");
    TapAndWait("Fits");
    Save("orders-ready");
    TapAndWait("LookInside");
    EXPECT_EQ(looked, good);
    ComputerWork::ShowOverview = {};
    // Whoever looks once more and leaves keeps it.
    TapAndWait("Choose");
    TapAndWait("Close");
    TapAndWait("Collect");
    Save("orders-collected");
    EXPECT_TRUE(Driver::Find("\"Well done. You may get up now.\""));
    // The stars are counted only after the farewell has had time to run.
    Wait(3);
    // No part was used, so the full reward of 22 arrives.
    EXPECT_EQ(Stars(), 22);
    EXPECT_EQ(User->OrdersData2->Orders.Count(), 2);
    EXPECT_EQ(Driver::Find("Selected"), nullptr);
}

TEST_F(OrdersBoardTest, SaysWhatUsedPartsCostBeforeTheyAreHandedOver) {
    // Complete and fitting, but two of its parts will count as used, and each lowers the reward.
    const auto computer = Build(Computer::BuildingSource);
    for (const auto kind : {Core::Databases::ItemCategory::GPU, Core::Databases::ItemCategory::RAM})
        computer->GetItemReference(kind)->SetPartUsed();
    Core::UserService::Managers().ComputerManager->AddPC(computer);
    Open();
    TapAndWait("\"Grace\"");
    TapAndWait("Accept");
    TapAndWait("Choose");
    TapAndWait("Fits");
    Save("orders-used");
    EXPECT_TRUE(Driver::Find("\"Used parts in it: 2. Stars: 14 instead of 22.\""));
    TapAndWait("Collect");
    Save("orders-used-question");
    // The sign is the typographic minus, not the hyphen of the keyboard. The two deductions, 6 and
    // 2, bring the 22 stars down to the 14 promised above.
    EXPECT_TRUE(Driver::Find("\"−6\""));
    EXPECT_TRUE(Driver::Find("\"−2\""));
    TapAndWait("\"Cancel\"");
    // Cancelling leaves the order on the board; only Finish below hands the computer over.
    EXPECT_EQ(User->OrdersData2->Orders.Count(), 3);
    TapAndWait("Collect");
    TapAndWait("\"Finish\"");
    Wait(3);
    EXPECT_EQ(Stars(), 14);
    EXPECT_EQ(User->OrdersData2->Orders.Count(), 2);
}

TEST_F(OrdersBoardTest, SaysWhatLeavesWithACustomersComputerUnasked) {
    // Changed before the panel opens, so that the card shows this wish instead of the one from the
    // constructor.
    OrderAt(0)->Requirements = {
        std::make_shared<Building::InsertAdditionalItemRequirement>("Wirecat.Core.Databases.ComputerItems.RAM, Gamecode")};
    Open();
    TapAndWait("\"Benjamin\"");
    TapAndWait("Accept");
    const auto computer = Core::UserService::Managers().ComputerManager->GetComputerByOrder(*OrderAt(0));
    const auto& parts = *Core::Databases::ComputerItemsDb::Instance;
    // The memory fulfils the wish for an additional module. The drive wasn't asked for, so it
    // alone must be named in the warning.
    for (const char* id : {"RM-02", "ST-04"}) computer->Items.Add(parts[id]->CreateReference("shop"));
    // The parts were put in behind the window's back; going to another card and returning shows
    // the order afresh.
    TapAndWait("\"Grace\"");
    TapAndWait("\"Benjamin\"");
    Save("orders-unasked");
    EXPECT_TRUE(Driver::Find("Collect"));
    EXPECT_TRUE(Driver::Find("\"Not asked for, but leaves with it: " + parts["ST-04"]->Manufacturer + " Trail\""));
}

TEST_F(OrdersBoardTest, AHastyPressSendsNobodyAway) {
    Open();
    // The place is measured once, before the first press. The second press, 0.3 seconds later,
    // therefore hits whatever lies there by then, just as a real finger would.
    const auto pressTwice = [this](const char* name) {
        const Vec2 place = Driver::Find(name)->Transform.RootRect().Center();
        for (int i = 0; i < 2; i++) PressAt(place), Release(), Wait(0.3);
    };
    // Compares where a key lies 0.3 seconds after the card was tapped and a second later. A key
    // still on the move would slip under a finger aimed at another.
    const auto choose = [this](const char* card) {
        Tap(Driver::Find(card));
        Wait(0.3);
        const float place = Driver::Find("Inventory")->Transform.RootRect().X;
        Wait(1);
        EXPECT_EQ(Driver::Find("Inventory")->Transform.RootRect().X, place) << "the keys stay where they were seen first";
    };
    choose("\"Grace\"");
    // Once accepted, the key to the drawer lies there; the pin has come, and goes again with the next card.
    pressTwice("Accept");
    EXPECT_EQ(OrderAt(1)->IsAccepted, true);
    EXPECT_TRUE(Driver::Find("Selected")) << "nothing has opened above it";
    choose("\"James\"");
    pressTwice("Refuse");
    // James's order goes without a question, since it wasn't accepted; the second press mustn't
    // take another with it.
    EXPECT_EQ(User->OrdersData2->Orders.Count(), 2);
}

TEST_F(OrdersBoardTest, ShowsAllWishesAndExplainsWhatTheyAreAbout) {
    OrderAt(1)->Requirements = {std::make_shared<Building::InsertCpuWithThreadsRequirement>(8),
                                std::make_shared<Building::RAMSizeRequirement>(), std::make_shared<PCScoreRequirement>(12000),
                                std::make_shared<Software::InstallOSRequirement>("OS-000")};
    Open();
    TapAndWait("\"Grace\"");
    Save("orders-wishes");
    const Rect sheet = Driver::Find("Wishes")->Transform.RootRect(),
               last = Driver::Find("Wishes")->GetComponentsInChildren<RequirementView>().back()->Object()->Transform.RootRect();
    // The lower edge of the last of four wishes mustn't reach below the sheet.
    EXPECT_LE(last.Y + last.Height, sheet.Y + sheet.Height);
    TapAndWait("\"A processor with 8 threads or more\"");
    Save("orders-tip");
    EXPECT_TRUE(Driver::Find("ItemsTip"));
    Press("Escape");
    Wait(0.5);
    // Escape closed the tip alone; the customer's card beneath is still there.
    EXPECT_TRUE(Driver::Find("Selected"));
}

TEST_F(OrdersBoardTest, TellsOfACustomersComputerThatLostItsPlace) {
    ASSERT_TRUE(Service->Accept(OrderAt(0)));
    auto& computers = *Core::UserService::Managers().ComputerManager;
    const auto computer = computers.GetComputerByOrder(*OrderAt(0));
    // Moves the accepted computer from its place into a box by hand, as the panel would find it if
    // the player had run out of room.
    computers.Remove(computer);
    User->Inventory->ComputerBoxes.Add(computer);
    Open();
    TapAndWait("\"Benjamin\"");
    EXPECT_TRUE(Driver::Find("\"This computer is in a box. Unpack it among your parts.\""));
    // Tapping the customer brings the hint instead of the card.
    EXPECT_EQ(Driver::Find("Selected"), nullptr);
}

TEST_F(OrdersBoardTest, EscapeClosesItAndDeclinesNothing) {
    Open();
    TapAndWait("\"James\"");
    Press("Escape");
    Wait(0.5);
    EXPECT_EQ(Driver::Find("OrdersPanel"), nullptr);
    EXPECT_EQ(User->OrdersData2->Orders.Count(), 3);
}

TEST_F(OrdersBoardTest, GemsLetTheNextCustomerInAtOnce) {
    User->Change([](auto& user) {
        // Leaves the fourth slot, free beside the three customers, resting for another 130
        // seconds. Skipping that costs 3 gems, so 1 of the 4 in the wallet remains.
        user.OrdersData2->Slots[3].RemoveOrder(ServerTime::Now() + TimeSpan::FromSeconds(130));
        user.Wallet->HARD.SetValue(4);
    });
    Open();
    Save("orders-resting");
    EXPECT_TRUE(Driver::Find("\"3\""));
    TapAndWait("Skip");
    TapAndWait("Accept");
    EXPECT_EQ(User->Wallet->HARD.Value(), 1);
    EXPECT_EQ(Driver::Find("Skip"), nullptr);
}

TEST_F(OrdersBoardTest, EveryCustomerHasAFace) {
    // A name added to the list without a picture fails here, and the message says which.
    for (const std::string& name : ClientInfoBuilder::Names()) EXPECT_FALSE(AssetsService::GetCustomer(name).empty()) << name;
}

}
