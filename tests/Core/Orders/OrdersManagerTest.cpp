/*
 * Takes orders through their whole life: made from a template, added to a slot, accepted, worked
 * on, and then collected or declined. Accepting puts the customer's computer into a room of the
 * ComputerManager, and collecting pays for a computer that stands there, so Finish has to place
 * the finished one before CollectOrder is called. The manager writes to the user's own record,
 * which the tests read through Data, while the reasons for refusals gather in Refusals.
 */
#include "Core/Orders/OrdersManager.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Orders/GeneratePcByCompleteOrder.h"
#include "Core/Orders/Shipped.h"
#include "Core/PlayerTest.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Wallet/Wallet.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using Managers::ComputerManager;
using Managers::OrdersManager;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;

namespace {

// A player with two slots, and room for two computers.
struct OrdersManagerTest : PlayerTest, Shipped {
    using Pointer = OrdersManager::Pointer;
    using Computer = ComputerSystem::Computer;

    // Stands before Manager, which is given a reference to it: members are built in the order in
    // which they are declared.
    ComputerManager Computers{Session, [](auto room) { return room == Databases::Interior::Room::Attic ? 2 : 0; }};
    Orders::OrdersData& Data = *User->OrdersData2;
    OrdersManager Manager{Session, Templates, {.Slots = {{0, nullptr}, {1, nullptr}}}, Computers, [](const std::string&) { return ""; }};

    Pointer Make(const char* techId) {
        // The order is made over several frames, so frames are run here until the task is done.
        const Task<Pointer> order = Manager.GenerateOrder(techId);
        while (!order.IsDone()) Frame();
        return order.Result();
    }
    Pointer Accepted(const char* techId) {
        const Pointer order = Make(techId);
        // An order has to be added before it can be accepted; otherwise the manager refuses it as
        // not found.
        EXPECT_TRUE(Manager.AddOrder(order));
        EXPECT_TRUE(Manager.AcceptOrder(order, true));
        return order;
    }
    // With the work done on the customer's computer.
    std::shared_ptr<Computer> Finish(const Pointer& order) {
        const auto catalogues = Orders::Catalogues::Loaded();
        const auto computer = Orders::GeneratePcByCompleteOrder(catalogues, *order).GenerateCompletedComputer();
        // Puts the finished computer in the place of the customer's in the room. Without this
        // CollectOrder would find the work undone.
        EXPECT_TRUE(Computers.Change(computer));
        return computer;
    }
    static std::shared_ptr<ComputerItemReference> NewPart(const char* id) {
        return (*Databases::ComputerItemsDb::Instance)[id]->CreateReference("shop");
    }
    float Stars() { return User->Wallet->operator[](UserSystem::CurrencyType::STAR).Value(); }
};

}

TEST_F(OrdersManagerTest, GivesEachFreeSlotOnce) {
    EXPECT_EQ(Data.Slots.size(), 2u);
    // A second manager on the same record brings three slots, two of which are there already. The
    // result is 3 and not 5, so starting again doesn't pile up slots.
    const OrdersManager again(Session, Templates, {.Slots = {{0, nullptr}, {1, nullptr}, {2, nullptr}}}, Computers, {});
    EXPECT_EQ(Data.Slots.size(), 3u);
}

TEST_F(OrdersManagerTest, BeginsWithTheEasiestOrders) {
    Random random(1);
    std::vector<std::string> ids;
    // The ids found so far are handed back in, so that the three come out different.
    for (int i = 0; i < 3; ++i) ids.push_back(Manager.GetNextOrderId(random, ids));
    for (const std::string& id : ids) EXPECT_TRUE((*Templates)[id]->IsForNewcomers) << id;
}

TEST_F(OrdersManagerTest, BringsNothingTwiceInARow) {
    // Four orders may not come: two were done lately, one is waiting already and one is excluded
    // by the caller. 200 draws make it very unlikely that a missing rule goes unnoticed.
    Data.RecentlyDoneOrders = {"buildOrder.memory", "buildOrder.attic"};
    Manager.AddOrder(Make("buildOrder.quiet"));
    Random random(1);
    std::set<std::string> ids;
    for (int i = 0; i < 200; ++i) ids.insert(Manager.GetNextOrderId(random, {"osOrder.tenant"}));
    EXPECT_GT(ids.size(), 5u);
    for (const char* id : {"buildOrder.memory", "buildOrder.attic", "buildOrder.quiet", "osOrder.tenant"}) EXPECT_FALSE(ids.contains(id));
}

TEST_F(OrdersManagerTest, AlwaysHasSomebodyOfTheCityWithSeveralWishes) {
    Random random(1);
    // At the level a player starts with nobody of the city comes yet.
    EXPECT_EQ(Manager.GetNextPersonsOrderId(random), "");
    User->LevelData->SetLevel(12);
    const std::string id = Manager.GetNextPersonsOrderId(random);
    const Pointer order = Make(id.c_str());
    EXPECT_EQ(order->ClientInfo->Name, (*Templates)[id]->Client);
    EXPECT_GT(order->Requirements.size(), 1u);
    ASSERT_TRUE(Manager.AddPersonsOrder(order));
    // One such person at a time: while their order is there, no other id is given.
    EXPECT_EQ(Manager.GetNextPersonsOrderId(random), "");
    EXPECT_TRUE(Manager.CanAddOrder());

    // It is taken on and sent away like any other.
    EXPECT_TRUE(Manager.AcceptOrder(order, true));
    EXPECT_TRUE(Manager.DeclineOrder(order));
    EXPECT_THAT(Computers.Computers(), IsEmpty());
    // Declining leaves a rest for these orders too. Nobody comes at once, but somebody does after
    // five minutes.
    EXPECT_EQ(Manager.GetNextPersonsOrderId(random), "");
    Now += TimeSpan::FromMinutes(5);
    EXPECT_NE(Manager.GetNextPersonsOrderId(random), "");

    const Pointer next = Make("buildOrder.quiet");
    Manager.AddPersonsOrder(next), Manager.AcceptOrder(next, true);
    EXPECT_TRUE(Manager.CollectOrder(next, Finish(next)));
    EXPECT_GT(Stars(), 0);
    EXPECT_EQ(Data.GetPersonsOrder(), nullptr);
}

TEST_F(OrdersManagerTest, PutsTheCustomersComputerIntoARoom) {
    const Pointer order = Make("buildOrder.memory");
    // Three refusals in a row, each for its own reason: the order isn't added yet, the second
    // argument is false although the attic has room, and it has been accepted before.
    EXPECT_FALSE(Manager.AcceptOrder(order, true));
    ASSERT_TRUE(Manager.AddOrder(order));
    EXPECT_FALSE(Manager.AcceptOrder(order, false));
    ASSERT_TRUE(Manager.AcceptOrder(order, true));
    EXPECT_FALSE(Manager.AcceptOrder(order, true));
    EXPECT_THAT(Refusals->Reasons, ElementsAre("not_found", "not_enough_places", "already_accepted"));
    const auto computer = Computers.GetComputerByOrder(*order);
    ASSERT_TRUE(computer);
    // The room gets a copy, so work done there leaves the computer kept in the order as it came.
    EXPECT_NE(computer, order->Computer);
    // The mark on each part tells the customer's parts from the player's when the order ends.
    for (const auto& part : computer->Items) EXPECT_EQ(part->GetOrderId(), order->Identifier);
}

TEST_F(OrdersManagerTest, PaysOnceAndLeavesTheOldPartsToThePlayer) {
    const Pointer order = Accepted("buildOrder.memory");
    // Plays a part that was taken out of the customer's computer and now lies with the player's
    // used ones, still marked as the order's.
    const auto taken = NewPart("RM-02");
    taken->SetOrderId(order->Identifier);
    User->Inventory->UsedComputerItems.ForceAdd(taken);
    EXPECT_FALSE(Manager.CollectOrder(order, nullptr));
    // The computer stands in the room, but nothing has been done to it yet.
    EXPECT_FALSE(Manager.CollectOrder(order, Computers.GetComputerByOrder(*order)));
    EXPECT_EQ(Refusals->Reasons.back(), "not_completed");
    const auto computer = Finish(order);
    ASSERT_TRUE(Manager.CollectOrder(order, computer));
    EXPECT_EQ(Stars(), 1);
    // A second call with the same computer is refused and leaves the stars at 1.
    EXPECT_FALSE(Manager.CollectOrder(order, computer));
    EXPECT_EQ(Stars(), 1);

    EXPECT_THAT(Computers.Computers(), IsEmpty());
    // With the order paid, the old part passes to the player: it loses the order's mark and counts
    // as used.
    EXPECT_FALSE(taken->IsOrderPart());
    EXPECT_TRUE(taken->IsPartUsed());
    EXPECT_THAT(Data.RecentlyDoneOrders, ElementsAre("buildOrder.memory"));
    EXPECT_FALSE(Data.Slots[0].IsFree(Now));
    EXPECT_TRUE(Data.Slots[0].IsFree(Now + TimeSpan::FromMinutes(1)));
}

TEST_F(OrdersManagerTest, PaysForWhatStandsInTheRoomOnly) {
    const Pointer order = Accepted("buildOrder.memory"), wish = Make("buildOrder.grandson");
    const auto catalogues = Orders::Catalogues::Loaded();
    // Fulfils every wish but was never put into the room, so it isn't paid for.
    const auto done = Orders::GeneratePcByCompleteOrder(catalogues, *order).GenerateCompletedComputer();
    EXPECT_FALSE(Manager.CollectOrder(order, done)) << "nobody has built this in";
    EXPECT_EQ(Refusals->Reasons.back(), "not_completed");

    // A customer's computer would do for the one who wants a new one, but it is only lent.
    ASSERT_TRUE(Manager.AddOrder(wish));
    ASSERT_TRUE(Manager.AcceptOrder(wish, true));
    const auto fresh = Orders::GeneratePcByCompleteOrder(catalogues, *wish).GenerateCompletedComputer();
    // With the ID and source of the lent computer it takes that one's place in the room. It would
    // content the second customer, but its source says that it belongs to the first.
    fresh->ID = order->Computer->ID, fresh->Source = Computer::OrderSource;
    ASSERT_TRUE(Computers.Change(fresh));
    EXPECT_FALSE(Manager.CollectOrder(wish, fresh));
    Computers.Remove(fresh);
    // Now it counts as the player's own build, but it no longer stands in a room. Both are needed,
    // as the last step shows.
    fresh->Source = Computer::BuildingSource;
    EXPECT_FALSE(Manager.CollectOrder(wish, fresh)) << "it has been sold";
    Computers.AddPC(fresh);
    EXPECT_TRUE(Manager.CollectOrder(wish, fresh));
}

// Its template is gone, but the customer isn't.
TEST_F(OrdersManagerTest, FinishesOrdersOfEarlierVersions) {
    const Pointer order = Make("osOrder.break");
    // No template has this id. Accepting and collecting must work from the order alone, and
    // choosing the next one must cope with the id among those done lately.
    order->TechId = "osOrder.stairs";
    ASSERT_TRUE(Manager.AddOrder(order));
    ASSERT_TRUE(Manager.AcceptOrder(order, true));
    EXPECT_TRUE(Manager.CollectOrder(order, Finish(order)));
    Random random(1);
    EXPECT_FALSE(Manager.GetNextOrderId(random).empty());
}

TEST_F(OrdersManagerTest, PaysLessForUsedParts) {
    // The share falls with the number of used parts and stays at a quarter from five on.
    constexpr std::pair<int, float> shares[] = {{0, 1}, {1, 0.75F}, {4, 0.45F}, {5, 0.25F}, {7, 0.25F}};
    for (const auto& [parts, share] : shares) EXPECT_EQ(OrdersManager::GetRewardShare(parts), share) << parts;

    const Pointer order = Accepted("buildOrder.memory");
    // The reward is raised so that the cut can be seen: one used part would leave 15 × 0.75 =
    // 11.25 before any rounding.
    order->Rewards = {std::make_shared<RewardsSystem::CurrencyReward>(UserSystem::CurrencyTransaction("STAR", 15))};
    const auto computer = Finish(order);
    for (const auto& part : computer->GetItemReferences(Databases::ItemCategory::RAM)) part->SetPartUsed();
    // What the player is told beforehand and what is paid must come from the same count of used
    // parts.
    const int told = OrdersManager::GetStars(*order, static_cast<int>(OrdersManager::GetUsedParts(*computer).size()));
    EXPECT_LT(told, 15);
    ASSERT_TRUE(Manager.CollectOrder(order, computer));
    EXPECT_EQ(Stars(), told);
}

TEST_F(OrdersManagerTest, GivesEachTheirPartsBackWhenAnOrderIsDeclined) {
    const Pointer order = Accepted("buildOrder.memory");
    // The player has taken the memory out and put in two modules of their own, one of which is used.
    const auto computer = Computers.GetComputerByOrder(*order);
    // The old module carries the order's mark since the order was accepted; the two new ones carry
    // none and are the player's.
    const auto old = computer->GetItemReference(Databases::ItemCategory::RAM), fresh = NewPart("RM-02"), used = NewPart("RM-02");
    computer->Items.Remove(old->ID);
    User->Inventory->UsedComputerItems.ForceAdd(old);
    used->SetPartUsed();
    for (const auto& part : {fresh, used}) {
        part->SetParent("MB", 0);
        computer->Items.Add(part);
    }
    // Counted before declining, because the player may own parts already. Afterwards the unused
    // module is back among the new parts, the used one lies with the used ones, and the old one
    // has left with the customer, though it was in the player's inventory.
    const int items = User->Inventory->ComputerItems.Count();

    ASSERT_TRUE(Manager.DeclineOrder(order));
    EXPECT_THAT(User->Inventory->UsedComputerItems.ToVector(), ElementsAre(used));
    EXPECT_EQ(User->Inventory->ComputerItems.Count(), items + 1);
    // A returned part must no longer point to the mainboard it sat on.
    EXPECT_EQ(fresh->Parent, "");
    EXPECT_THAT(Computers.Computers(), IsEmpty());
    EXPECT_THAT(Data.Orders.ToVector(), IsEmpty());
    // Declining costs a longer rest than finishing: after four minutes the slot is still closed,
    // where a collected order frees it after one.
    EXPECT_FALSE(Data.Slots[0].IsFree(Now + TimeSpan::FromMinutes(4)));
}

TEST_F(OrdersManagerTest, NobodyComesWithTwoWishesAtOnce) {
    const Pointer first = Make("buildOrder.quiet"), second = Make("buildOrder.quiet");
    // Forces the same name on both. The second order isn't refused; the manager sees to it that
    // the names differ once both are added.
    second->ClientInfo->Name = first->ClientInfo->Name;
    EXPECT_TRUE(Manager.AddOrder(first));
    EXPECT_TRUE(Manager.AddOrder(second));
    EXPECT_NE(first->ClientInfo->Name, second->ClientInfo->Name);
}
