/*
 * Sends a player through 1500 random steps with the real managers and checks after each that no
 * part ID is there twice. Owned gathers the IDs from the drawers, computers, boxes, mining places,
 * dark market slots and sales, so a part that moves between them stays in the count. The small
 * methods each do one thing a player can do, whether or not it succeeds at that moment. A second
 * test builds a player whose parts share IDs and checks that DoubledParts tells them apart without
 * losing any.
 */
#include "Core/Computer/BuildingManager.h"
#include "Core/Computer/Parts.h"
#include "Core/DarkMarket/DarkMarketManager.h"
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Inventory/DoubledParts.h"
#include "Core/Mining/MiningManager.h"
#include "Core/Orders/OrdersManager.h"
#include "Core/PlayerTest.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/SalesMarket/SalesMarketManager.h"
#include "engine/values/Random.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using ComputerSystem::Computer;
using Databases::ComputerItemsDb;
using Parts::Reference;

namespace {

// A player who takes orders, builds, takes apart, sells and mines as it comes. Every part has an ID, and is somewhere once.
struct PartsWalkTest : PlayerTest {
    // A fixed seed, so that a failing step comes again at the same number.
    Random Chance{1};
    Managers::ComputerManager Computers{Session, [](auto) { return 3; }};
    Managers::OrdersManager Orders{Session, nullptr, {.Slots = {{0, nullptr}, {1, nullptr}}}, Computers, [](const auto&) { return ""; }};
    Managers::SalesMarketManager Market{Session,
                                        {.GetSellTime = [](const auto&) { return TimeSpan::FromMinutes(30); },
                                         .GetSellValue = [](const auto&) { return UserSystem::CurrencyTransaction("SOFT", 1); },
                                         .GetCapacityByLevel = [](int) { return 2; }}};
    MiningSystem::MiningManager Cellar{Session, Computers};
    DarkMarketSystem::DarkMarketManager Stalls{Session, Computers, Parts::Db()};

    // The database is reached through one static pointer, so the destructor has to clear it for
    // the tests that follow.
    PartsWalkTest() { ComputerItemsDb::Instance = Parts::Db(); }
    ~PartsWalkTest() override { ComputerItemsDb::Instance = nullptr; }

    UserSystem::Inventory& Own() { return *User->Inventory; }

    // The IDs of all parts that the player has, wherever they are.
    std::multiset<std::string> Owned() {
        // A multiset keeps an ID that comes twice, which a set would hide.
        std::multiset<std::string> ids;
        const auto count = [&](const auto& parts) {
            for (const Reference& part : parts) ids.insert(part->ID);
        };
        const auto countIn = [&](const auto& computer) {
            // Places and slots may be empty.
            if (computer) count(computer->Items);
        };
        count(Own().ComputerItems);
        count(Own().UsedComputerItems);
        for (const auto& computer : Own().Computers) countIn(computer);
        for (const auto& computer : Own().ComputerBoxes) countIn(computer);
        for (const auto& place : User->MiningData->Places) countIn(place->Mining.Computer());
        for (const auto& slot : User->DarkMarketInfo->Slots) countIn(slot->ItemInfo.Computer());
        // A sale holds the item itself and not a reference, so its ID is read directly.
        for (const auto& sale : User->SalesMarket->Sales) ids.insert(sale.Item.ID);
        return ids;
    }

    // All that a computer needs.
    void Buy() {
        const auto computer = Parts::NewComputer();
        for (const Reference& part : computer->Items) {
            // In the drawer a part is fixed to nothing, so the link to its old parent has to go.
            part->UnsetParent();
            Own().ComputerItems.ForceAdd(part);
        }
    }
    void TakeOrder() {
        const auto order = std::make_shared<Orders::Order>();
        order->ClientInfo = std::make_shared<Orders::ClientInfo>();
        order->Computer = Parts::NewComputer();
        // The computer and its parts carry the order's identifier, by which Work tells whether a
        // part may be used.
        order->Computer->ID = "PC-" + order->Identifier;
        order->Computer->Source = Computer::OrderSource;
        for (const Reference& part : order->Computer->Items) part->SetOrderId(order->Identifier);
        // An order that was added but can't be accepted is declined, so it doesn't stay open.
        if (Orders.AddOrder(order) && !Orders.AcceptOrder(order, Computers.HasFreePlaces())) Orders.DeclineOrder(order);
    }
    void EndOrder() {
        const auto orders = User->OrdersData2->Orders.ToVector();
        if (orders.empty()) return;
        const auto order = Chance.Pick(orders);
        // The upper bound is left out, so this is 0 to 3 and one order in four is declined.
        if (Chance.Int(0, 4) == 0) {
            Orders.DeclineOrder(order);
        } else {
            Orders.CollectOrder(order, Computers.GetComputerByOrder(*order));
        }
    }
    // Takes parts out and puts others in, at a computer of theirs or a new one.
    void Work(const std::shared_ptr<Computer>& computer) {
        // Without a computer the bench starts from an empty one, and Build then makes a new
        // computer from what was put in.
        ComputerSystem::BuildingManager bench(computer ? *computer : Computer(), *User, Computers, Parts::Db());
        const auto order = computer ? User->OrdersData2->GetOrderByComputerId(computer->ID) : nullptr;
        for (int i = Chance.Int(0, 4); i > 0 && computer; --i) {
            // Copied anew each time, because taking a part out changes the list and may take
            // others along.
            const std::vector<Reference> parts(bench.Computer()->Items.begin(), bench.Computer()->Items.end());
            if (!parts.empty()) bench.RemoveItemByID(Chance.Pick(parts)->ID);
        }
        for (auto* drawer : {&bench.UsedItems(), &bench.Items()}) {
            // Goes over a copy, as adding a part to the computer takes it out of the drawer.
            for (const Reference& part : drawer->ToVector()) {
                // A customer's part may go only into the computer of its own order. Elsewhere it
                // would leave with the wrong one or stay behind.
                const bool isAllowed = !part->IsOrderPart() || (order && part->GetOrderId() == order->Identifier);
                // Two parts in three are tried, so some computers stay unfinished.
                if (isAllowed && Chance.Int(0, 3) > 0) bench.TryAutoAddItem(part);
            }
        }
        bench.Build();
    }
    void Sell() {
        // An empty drawer has no index to draw. The second number picks one of the market's two
        // places.
        if (Own().ComputerItems.Count() > 0)
            Market.TrySell(Own().ComputerItems[Chance.Int(0, Own().ComputerItems.Count())], Chance.Int(0, 2));
    }
    void Mine(const std::shared_ptr<Computer>& computer) {
        const auto place = User->MiningData->Places[0];
        place->IsBought = true;
        // When the place refuses the computer, or there is none, whatever stands there is taken
        // out, so both ways get walked.
        if (!Cellar.SetPC(place, computer)) Cellar.RemovePC(place);
    }
    void Offer(const std::shared_ptr<Computer>& computer) {
        const auto slot = User->DarkMarketInfo->Slots[0];
        // A computer goes on sale only if it may be sold and the slot is free; otherwise the slot
        // is cleared.
        if (computer && computer->CanSellOrDisassemble() && !slot->ItemInfo.Computer())
            Stalls.SetComputerForSale(slot, computer);
        else
            Stalls.RemovePC(slot);
    }
};

}

TEST_F(PartsWalkTest, NothingIsThereTwice) {
    for (int step = 0; step < 1500; ++step) {
        // Ten minutes a step, so a sale of 30 minutes is due after three.
        Now += TimeSpan::FromMinutes(10);
        // Comes before the first count, since it brings new parts that would look like a
        // difference.
        if (Own().ComputerItems.Count() < 20) Buy();
        const std::multiset<std::string> before = Owned();
        const auto computers = Computers.Computers();
        const auto any = computers.empty() ? nullptr : Chance.Pick(computers);
        // 0 to 8, one number for each branch below but with 2 and 3 both for Work, which is the
        // likeliest.
        const int what = Chance.Int(0, 9);
        if (what == 0) TakeOrder();
        if (what == 1) EndOrder();
        if (what == 2 || what == 3) Work(any);
        if (what == 4) Work(nullptr);
        if (what == 5 && any) Computers.Disassemble(any);
        if (what == 6) Sell();
        if (what == 7) Mine(any);
        if (what == 8) Offer(any);

        const std::multiset<std::string> after = Owned();
        // A set drops repeats, so equal sizes mean that no ID is there twice.
        ASSERT_EQ(std::set(after.begin(), after.end()).size(), after.size()) << "step " << step << ", " << what;
        // Only customers bring parts, and take them along.
        if (what > 1) ASSERT_EQ(after, before) << "step " << step << ", " << what;
        // Used parts belong in their own drawer and must not turn up among the new ones.
        for (const Reference& part : Own().ComputerItems) ASSERT_FALSE(part->IsPartUsed()) << "step " << step << ", " << what;
        // Empties the market when both places are taken, so that selling goes on. It stands after
        // the checks, and the next step counts anew, so what it removes isn't missed.
        if (User->SalesMarket->Sales.Count() == 2) Market.ResetNClear();
    }
}

// What such a save looks like: a used card that two computers and a drawer hold under one ID.
TEST_F(PartsWalkTest, WhatAnEarlierVersionDoubledIsToldApart) {
    const auto first = Parts::NewComputer();
    const Reference card = first->GetItemReference(Databases::ItemCategory::GPU),
                    board = first->GetItemReference(Databases::ItemCategory::Motherboard);
    // Marked before the copies are made, so that each of them holds a used card.
    card->SetPartUsed();
    for (const char* id : {"A", "B"}) {
        // The copy keeps the IDs of its parts, so A and B share those of the other parts as well
        // as the card's.
        const auto computer = std::make_shared<Computer>(*first);
        computer->ID = id;
        // The settings name cards by ID, so they have to exist before the mending for the check on
        // them to mean something.
        computer->BiosInfo.Reset(*computer, *Parts::Db());
        Computers.AddPC(computer);
    }
    Own().ComputerItems.ForceAdd(std::make_shared<ComputerItemReference>(*card));
    // Counts the repeats too. As many different IDs afterwards mean that each part was kept and
    // got an ID of its own.
    const auto count = Owned().size();

    User->Change([](auto& user) { UserSystem::DoubledParts::Mend(user); });
    const std::multiset<std::string> owned = Owned();
    EXPECT_EQ(std::set(owned.begin(), owned.end()).size(), count);
    // The loose card was put among the new parts and has to end up in the drawer for used ones.
    EXPECT_EQ(Own().UsedComputerItems.Count(), 1);
    EXPECT_TRUE(Own().UsedComputerItems[0]->IsPartUsed());
    for (const char* id : {"A", "B"}) {
        const auto computer = Computers.GetComputerById(id);
        EXPECT_TRUE(ComputerSystem::BuildingManager(*computer, *User, Computers, Parts::Db()).IsValid());
        // The overclocking entry must follow the card to its new ID, or the settings would point
        // to nothing.
        EXPECT_TRUE(computer->BiosInfo.GpusOverclock.Find(computer->GetItemReference(Databases::ItemCategory::GPU)->ID));
        // The card names its motherboard by ID, so a board with a new ID needs the link changed
        // with it.
        EXPECT_EQ(computer->GetItemReference(Databases::ItemCategory::GPU)->Parent,
                  computer->GetItemReference(Databases::ItemCategory::Motherboard)->ID);
    }
}
