/*
 * Takes a player's mining shelf through its whole course: places are bought, computers move from
 * the room onto them, and profit grows with the clock until the purse is full and is collected
 * into the wallet. Tests move time by changing Now and read the outcome from the soft currency,
 * which the fixture starts at zero. A place has to be bought, hold a computer and have enough
 * power before it earns; Mine brings one to that state. Much of the rest guards against paying the
 * same hours twice.
 */
#include "Core/Mining/MiningManager.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Computer/ComputerExtensions.h"
#include "Core/Computer/Parts.h"
#include "Core/Inventory/Inventory.h"
#include "Core/PlayerTest.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Wallet/Wallet.h"
#include "Source.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::MiningSystem;
using ComputerSystem::Computer;
using Databases::ComputerItemsDb;

namespace {

// A player with two places on the shelf, and all parts that there are.
struct MiningManagerTest : PlayerTest {
    // The attic takes two computers and the other rooms none, so a full attic can keep one from
    // coming back.
    Managers::ComputerManager Computers{Session, [](auto room) { return room == Databases::Interior::Room::Attic ? 2 : 0; }};
    // Optional, because a plain member would be built before the constructor has registered the
    // types and loaded the catalogue.
    std::optional<MiningManager> Mining;

    MiningManagerTest() {
        Databases::RegisterTypes();
        ComputerItemsDb::Instance = ComputerItemsDb::Load(BuiltAssets / "data/ComputerItems.json");
        Mining.emplace(Session, Computers);
        User->Wallet->SOFT.SetValue(0);
    }
    ~MiningManagerTest() override { ComputerItemsDb::Instance = nullptr; }

    MiningManager::Place Place(int number) const { return Mining->GetPlaceById("Slot_" + std::to_string(number)); }
    float Coins() const { return User->Wallet->SOFT.Value(); }

    std::shared_ptr<Computer> Add(std::initializer_list<const char*> parts, const char* source = Computer::BuildingSource) {
        const auto computer = std::make_shared<Computer>();
        // Counting IDs keep computers of the same parts apart: the first is "1", the next "2".
        computer->ID = std::to_string(++_count);
        computer->Source = source;
        for (const char* part : parts) computer->Items.Add((*ComputerItemsDb::Instance)[part]->CreateReference("shop"));
        Computers.AddPC(computer);
        return computer;
    }
    // The cheapest that runs, and those that players have after a week and after three.
    std::shared_ptr<Computer> AddFirst() { return Add({"CS-04", "MB-03", "CP-03", "GP-02", "RM-02", "ST-03", "PS-02", "CL-04"}); }
    std::shared_ptr<Computer> AddCommon() { return Add({"CS-03", "MB-07", "CP-07", "GP-04", "RM-07", "ST-03", "PS-02A", "CL-002"}); }
    std::shared_ptr<Computer> AddUnique() { return Add({"CS-02", "MB-10", "CP-10", "GP-07", "RM-10", "ST-07", "PS-04", "CL-23"}); }

    void Mine(int place, const std::shared_ptr<Computer>& computer) {
        // Set directly, so that neither the price nor the order of buying matters. A failed ASSERT
        // leaves only this helper; the test itself goes on.
        Place(place)->IsBought = true;
        ASSERT_TRUE(Mining->PutToWork(Place(place), computer));
        ASSERT_TRUE(Place(place)->Mining.IsWorking());
    }

private:
    int _count = 0;
};

}

TEST_F(MiningManagerTest, SellsPlacesOneAfterTheOther) {
    EXPECT_TRUE(Place(1)->IsBought);
    // Of the 250 coins only the 100 for place 2 may go; the three refused purchases cost nothing.
    User->Wallet->SOFT.SetValue(250);
    EXPECT_FALSE(Mining->BuyPlace(Place(3)));
    EXPECT_TRUE(Mining->BuyPlace(Place(2)));
    EXPECT_FALSE(Mining->BuyPlace(Place(2)));
    EXPECT_FALSE(Mining->BuyPlace(Place(3))) << "It is too dear by now";
    EXPECT_EQ(Coins(), 150);
    // Asked here so that earlier saves don't count in the check after the second manager, which is
    // built and dropped at once.
    WasSaved();
    MiningManager(Session, Computers);
    EXPECT_FALSE(WasSaved()) << "All places are there";
}

TEST_F(MiningManagerTest, HasEachComputerInOnePlace) {
    const auto own = AddFirst(), lent = Add({"CS-04"}, Computer::OrderSource);
    EXPECT_FALSE(Mining->SetPC(Place(1), lent));
    EXPECT_FALSE(Mining->SetPC(Place(2), own)) << "The place isn't the player's";
    // Whoever chose it may hold a copy.
    EXPECT_TRUE(Mining->SetPC(Place(1), std::make_shared<Computer>(*own)));
    // These are pointers: the place has to hold the player's own object, not the copy handed in.
    EXPECT_EQ(Place(1)->Mining.Computer(), own);
    Place(2)->IsBought = true;
    EXPECT_FALSE(Mining->SetPC(Place(2), own)) << "It has left its room";
    EXPECT_EQ(std::ssize(Computers.Computers()), 1);

    // Together with the lent computer this one fills the attic, so the one on the shelf can't
    // return and the player is told by a toast. Once it is gone, the way back is free.
    const auto other = AddFirst();
    EXPECT_FALSE(Mining->RemovePC(Place(1)));
    EXPECT_EQ(Toasts.size(), 1u);
    Computers.Remove(other);
    EXPECT_TRUE(Mining->RemovePC(Place(1)));
    EXPECT_EQ(std::ssize(Computers.Computers()), 2);
}

TEST_F(MiningManagerTest, EarnsWhileThePlayerIsAwayUntilThePurseIsFull) {
    Mine(1, AddCommon());
    const int full = Mining->GetMaxProfit(Place(1));
    // 330 minutes are half of the 11 hours in which the purse fills; 0.5 allows for whole coins.
    Now += TimeSpan::FromMinutes(330);
    EXPECT_NEAR(Mining->GetCurrentProfit(Place(1)), full / 2.0, 0.5);
    EXPECT_FALSE(Mining->IsAllComputersFinishMining());
    Now += TimeSpan::FromDays(30);
    EXPECT_TRUE(Mining->IsAllComputersFinishMining());
    EXPECT_TRUE(Mining->CollectAll());
    EXPECT_FALSE(Mining->CollectAll());
    EXPECT_EQ(Coins(), full);
    // Setting the clock back and forward again brings nothing.
    Now += TimeSpan::FromDays(-20);
    EXPECT_EQ(Mining->GetCurrentProfit(Place(1)), 0);
    EXPECT_FALSE(Mining->Collect(Place(1)));
    Now += TimeSpan::FromDays(20);
    EXPECT_EQ(Mining->GetCurrentProfit(Place(1)), 0);
    // Twelve hours are more than the purse needs, so it is full at once and can't be sped up
    // again.
    EXPECT_TRUE(Mining->SpeedUpMining(Place(1), TimeSpan::FromHours(12)));
    EXPECT_FALSE(Mining->SpeedUpMining(Place(1), TimeSpan::FromHours(12)));
    // Taking the computer out pays what is still in the purse, which makes the second full one.
    EXPECT_TRUE(Mining->RemovePC(Place(1)));
    EXPECT_EQ(Coins(), 2 * full);
}

// Neither by itself nor with a computer that is taken out and put in again.
TEST_F(MiningManagerTest, PaysNoHourTwiceHoweverTheClockIsSet) {
    const auto computer = AddCommon();
    Mine(1, computer);
    const int full = Mining->GetMaxProfit(Place(1));
    // Counted from the start, the clock stands at 11, 0, 11, 6, 11, 0 and 11 hours. Only the first
    // step reaches hours that weren't paid yet, so one full purse is all there is.
    for (const double hours : {11.0, -11.0, 11.0, -5.0, 5.0, -11.0, 11.0}) {
        Now += TimeSpan::FromHours(hours);
        Mining->CollectAndGoOn(Place(1));
        ASSERT_TRUE(Mining->RemovePC(Place(1)));
        ASSERT_TRUE(Mining->PutToWork(Place(1), computer));
    }
    EXPECT_EQ(Coins(), full);
    Now += TimeSpan::FromHours(11);
    EXPECT_EQ(Mining->GetCurrentProfit(Place(1)), full);

    // Somebody's calendar was wrong by a year. That costs them nothing for ever.
    Now += TimeSpan::FromDays(365);
    EXPECT_TRUE(Mining->CollectAll());
    // Unlike the few hours above, a whole year back is forgiven once the computer is put in again:
    // 11 hours later the purse is full, although the clock is still far behind the last
    // collection.
    Now += TimeSpan::FromDays(-365);
    ASSERT_TRUE(Mining->RemovePC(Place(1)));
    ASSERT_TRUE(Mining->PutToWork(Place(1), computer));
    Now += TimeSpan::FromHours(11);
    EXPECT_EQ(Mining->GetCurrentProfit(Place(1)), full);
}

TEST_F(MiningManagerTest, MinesNoMoreThanThereIsPowerFor) {
    Mine(1, AddCommon());
    Place(2)->IsBought = true;
    // A computer may be put on a place that lacks the power for it; only the start is refused.
    EXPECT_TRUE(Mining->SetPC(Place(2), AddCommon()));
    EXPECT_FALSE(Mining->StartMining(Place(2)));
    EXPECT_EQ(Toasts.size(), 1u);
    EXPECT_FALSE(Mining->TryUpgradeRoom());
    // The upgrade takes all 200 coins and starts the waiting computer by itself.
    User->Wallet->SOFT.SetValue(200);
    EXPECT_TRUE(Mining->TryUpgradeRoom());
    EXPECT_TRUE(Place(2)->Mining.IsWorking());
    EXPECT_EQ(Coins(), 0);
}

TEST_F(MiningManagerTest, CollectsBeforeAPlaceIsUpgraded) {
    Mine(1, AddCommon());
    const int full = Mining->GetMaxProfit(Place(1));
    Now += TimeSpan::FromHours(11);
    EXPECT_FALSE(Mining->Upgrade(Place(1)));
    EXPECT_EQ(Coins(), 0) << "Who can't pay collects nothing";
    // The upgrade costs exactly these 500, so what remains is the collected purse. Mining then
    // starts anew from Now, and no earlier hour is paid at the new level.
    User->Wallet->SOFT.SetValue(500);
    EXPECT_TRUE(Mining->Upgrade(Place(1)));
    EXPECT_EQ(Coins(), full);
    EXPECT_EQ(Place(1)->Upgrade.Level(), 2);
    EXPECT_EQ(*Place(1)->Mining.StartTime(), Now);
    EXPECT_EQ(Mining->GetProfitIncreasePercent(Place(1), *Mining->GetUpgradeInfo(Place(1))), 20);
    // 630 minutes fill the purse at level 2, half an hour less than the 11 hours at level 1.
    Now += TimeSpan::FromMinutes(630);
    EXPECT_EQ(Mining->GetCurrentProfit(Place(1)), Mining->GetMaxProfit(Place(1)));
    // No coins help beyond level 5, and the refusal gives its reason.
    Place(1)->Upgrade.SetLevel(5);
    User->Wallet->SOFT.SetValue(1e6);
    EXPECT_FALSE(Mining->Upgrade(Place(1)));
    EXPECT_EQ(Refusals->Reasons.back(), "max_level");
}

// Whoever collects once an evening has the price of a place back within three, and that of the last one within three weeks. What more
// power costs belongs to the price of the place that needs it.
TEST_F(MiningManagerTest, HasPlacesThatPayForThemselves) {
    Mine(1, AddFirst());
    for (int number = 2; number <= std::ssize(DefaultPlaces()); ++number) {
        User->Wallet->SOFT.SetValue(1e6);
        ASSERT_TRUE(Mining->BuyPlace(Place(number)));
        // Later places get better computers: the first kind on place 2, the common one on 3 and 4,
        // the unique one from 5 on.
        ASSERT_TRUE(Mining->SetPC(Place(number), number == 2 ? AddFirst() : number <= 4 ? AddCommon() : AddUnique()));
        // More power starts it by itself.
        if (!Mining->StartMining(Place(number))) ASSERT_TRUE(Mining->TryUpgradeRoom());
        ASSERT_TRUE(Place(number)->Mining.IsWorking());
        const float price = 1e6f - Coins();
        // Emptied, so that the wallet counts only what this place brings in.
        User->Wallet->SOFT.SetValue(0);
        int evenings = 0;
        // The stop at 100 lies above both limits, so a place that doesn't pay back fails the check
        // instead of looping forever.
        while (Coins() < price && evenings < 100) {
            Now += TimeSpan::FromDays(1);
            ++evenings;
            Mining->CollectAndGoOn(Place(number));
        }
        EXPECT_LE(evenings, number <= PlacesAbove ? 3 : 21) << number;
        RecordProperty("place " + std::to_string(number), evenings);
    }
}
