/*
 * Follows computers from the player's rooms to the places of the dark market and on to a buyer, or
 * back again. The fixture puts a market on top of a real ComputerManager; Build() adds a computer
 * to the rooms, and Place() finds a place by its number. Market can be made anew over the same
 * session, as after a restart, to see what it does with data that is already there.
 */
#include "Core/DarkMarket/DarkMarketManager.h"

#include "Core/Computer/Parts.h"
#include "Core/PlayerTest.h"
#include "Core/Wallet/Wallet.h"
#include "engine/values/Random.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::DarkMarketSystem;

namespace {

struct DarkMarketManagerTest : PlayerTest {
    // Only the attic has room, and just for two computers, so that full rooms are quickly reached.
    Managers::ComputerManager Computers{Session, [](auto room) { return room == Databases::Interior::Room::Attic ? 2 : 0; }};
    // A copy, because the catalogue of Parts is shared and const.
    std::shared_ptr<Databases::ComputerItemsDb> Db = std::make_shared<Databases::ComputerItemsDb>(*Parts::Db());
    // Declared last, so it is destroyed before Computers, which it was given.
    std::optional<DarkMarketManager> Market;

    DarkMarketManagerTest() { Market.emplace(Session, Computers, Db); }

    std::shared_ptr<ComputerSystem::Computer> Build(const char* id) {
        const auto computer = std::make_shared<ComputerSystem::Computer>();
        computer->ID = id;
        // Marks the computer as the player's own, unlike OrderSource further down.
        computer->Source = "building";
        Computers.AddPC(computer);
        return computer;
    }
    DarkMarketManager::Slot Place(int number) const { return Market->GetSlot("market_" + std::to_string(number)); }
    float Coins() const { return User->Wallet->SOFT.Value(); }
};

}

TEST_F(DarkMarketManagerTest, TwoPlacesAreOpenAndAnotherIsPaidOnce) {
    // Making the manager has already given the new player a slot for each place, open or not.
    EXPECT_EQ(User->DarkMarketInfo->Slots.size(), DarkMarketManager::Places().size());
    EXPECT_TRUE(Place(2)->IsBought);
    EXPECT_FALSE(Market->BuyPlace(Place(3))) << "there are only ten gems";
    User->Wallet->HARD.SetValue(50);
    EXPECT_TRUE(Market->BuyPlace(Place(3)));
    EXPECT_FALSE(Market->BuyPlace(Place(3)));
    // 50 - 20: the second try was refused and cost nothing.
    EXPECT_EQ(User->Wallet->HARD.Value(), 30);
    // The answer is of no interest here. Asking clears what the purchase left, so that the next
    // question is about the new market alone, which has nothing to add to complete data and
    // mustn't save it.
    WasSaved();
    Market.emplace(Session, Computers, Db);
    EXPECT_FALSE(WasSaved());
}

TEST_F(DarkMarketManagerTest, AComputerIsInOnePlaceOnly) {
    const auto first = Build("A"), second = Build("B");
    EXPECT_FALSE(Market->SetComputerForSale(Place(4), first)) << "the place is closed";
    EXPECT_TRUE(Market->SetComputerForSale(Place(1), first));
    EXPECT_FALSE(Market->SetComputerForSale(Place(2), first)) << "it stands in no room any more";
    EXPECT_FALSE(Market->SetComputerForSale(Place(1), second)) << "the place is taken";
    // Only B is left; the three refused tries have moved nothing.
    EXPECT_EQ(Computers.Computers().size(), 1U);
    // B and C now fill the attic, so A can't come back until one of them goes.
    Build("C");
    EXPECT_FALSE(Market->RemovePC(Place(1))) << "the rooms are full";
    EXPECT_EQ(Toasts.size(), 1U);
    Computers.Remove(second);
    EXPECT_TRUE(Market->RemovePC(Place(1)));
    EXPECT_FALSE(Market->RemovePC(Place(1)));
    // C and A. The second RemovePC() found the place empty and brought nothing.
    EXPECT_EQ(Computers.Computers().size(), 2U);
}

TEST_F(DarkMarketManagerTest, ThePlayersOwnComputerIsSoldAndNoCopy) {
    const auto own = Build("A");
    // The copy has the same ID but is another object. The place must hold the one that stood in
    // the room, or the player would sell a double and keep the original.
    ASSERT_TRUE(Market->SetComputerForSale(Place(1), std::make_shared<ComputerSystem::Computer>(*own)));
    EXPECT_EQ(Place(1)->ItemInfo.Computer(), own);

    const auto lent = Build("B");
    // A computer that belongs to an order is not the player's to sell. It stays in its room and is
    // the one counted below.
    lent->Source = ComputerSystem::Computer::OrderSource;
    EXPECT_FALSE(Market->SetComputerForSale(Place(2), lent));
    EXPECT_EQ(Computers.Computers().size(), 1U);
}

TEST_F(DarkMarketManagerTest, ABuyerComesAfterSixHoursAndPaysOnce) {
    Market->SetComputerForSale(Place(1), Build("A"));
    // 5.99 and then 6.01 hours: just before and just after the end of the wait, without relying on
    // an exact match of fractions.
    Now += TimeSpan::FromHours(5.99);
    EXPECT_EQ(Market->CountBuyers(), 0);
    Now += TimeSpan::FromHours(0.02);
    EXPECT_EQ(Market->CountBuyers(), 1);
    // Sends the buyer away, and the whole wait begins again.
    Market->RestartSale(Place(1));
    EXPECT_EQ(Market->GetTimeLeft(*Place(1)), DarkMarketManager::SaleDuration);
    // Set by hand, as offers are otherwise random. The two prices are far apart to show that the
    // player gets the second, the offer, and not the 15,000.
    Place(1)->ItemInfo.SetPrices(15'000, 96);
    int sold = 0;
    Market->OnPcSell.Add([&] { ++sold; });
    EXPECT_TRUE(Market->CompleteSale(Place(1)));
    EXPECT_FALSE(Market->CompleteSale(Place(1)));
    EXPECT_EQ(Coins(), 30 + 96);
    EXPECT_EQ(sold, 1);
    // -1 stands for no buyer, so the place is ready for the next computer.
    EXPECT_EQ(Place(1)->ItemInfo.BuyerIdx, -1);
}

TEST_F(DarkMarketManagerTest, NobodyWaitsLongerThanThatBecauseOfAWrongClock) {
    const DateTime today = Now;
    Now += TimeSpan::FromHours(1000);
    Market->SetComputerForSale(Place(1), Build("A"));
    // The sale now begins 1000 hours in the future, and the buyer would come only after 1006. The
    // new market below has to bring that down to the usual wait.
    Now = today;
    Market.emplace(Session, Computers, Db);
    EXPECT_EQ(Market->GetTimeLeft(*Place(1)), DarkMarketManager::SaleDuration);
}

TEST(DarkMarket, BuyersOfferAHundredAndFiftiethGiveOrTakeAThird) {
    // A fixed seed, so that the least and the most are the same in each run.
    Random::Global() = Random(3);
    int least = 1000, most = 0;
    for (int i = 0; i < 5000; i++) {
        const int offer = DarkMarketManager::ComputeOfferPrice(30'000);
        least = std::min(least, offer), most = std::max(most, offer);
    }
    // 30,000 / 150 is 200, and the 5000 offers reach 60 to either side of it.
    EXPECT_EQ(least, 140);
    EXPECT_EQ(most, 260);
    // Less than 150 doesn't make one whole coin, whatever the chance.
    EXPECT_EQ(DarkMarketManager::ComputeOfferPrice(149), 0);
}
