/*
 * Moves the device's clock forward and back between games and checks that waiting times and daily
 * gifts stay fair. BeginToWait starts the waits that need a beginning, and Waits reads all of them
 * by name, so that those of one game can be compared with those of the next. The device lasts
 * through a whole test and carries the saved player from game to game. Mostly the clock is set
 * while no game runs; the first test also moves it once within one.
 */
#include "Play.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/DailyRewards/DailyRewardsData.h"
#include "Core/DarkMarket/DarkMarketManager.h"
#include "Core/FlowGame/EnergyManager.h"
#include "Core/Mining/MiningManager.h"
#include "Core/Offers/SingleOffersManager.h"
#include "Core/Orders/OrdersService.h"
#include "Core/Purchasing/Period.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "Core/Shop/ShopInfo.h"
#include "Core/Shop/ShopManager.h"
#include "Core/Statistics/Statistics.h"
#include "Core/Tasks/DailyTasksService.h"

using namespace Wirecat;
using namespace Wirecat::Core;

namespace {

// In seconds, as Clock::Advance takes them. Clock::Reset and UnixMilliseconds count in
// milliseconds, hence the factor 1000 further down.
constexpr double Day = 24 * 60 * 60;
// A period of the test's own. BeginToWait counts one use under "gems" and Waits asks for the same
// name, so the two names must stay equal.
const Purchasing::Period OncePerHour(SerializableTimeSpan::FromHours(1), 1);

void Enter(Play& play) {
    play("wait for Play");
    play("tap Play");
    play("wait for Tasks");
    play("wait 1");
}

// Makes a new computer at each call and hands it to the manager, so the mine and the stall each
// get one of their own.
std::shared_ptr<ComputerSystem::Computer> AddComputer() {
    const auto computer = std::make_shared<ComputerSystem::Computer>();
    for (const char* part : {"CS-04", "MB-03", "CP-03", "RM-02", "ST-03", "PS-02", "CL-04"})
        computer->Items.Add((*Databases::ComputerItemsDb::Instance)[part]->CreateReference("shop"));
    computer->MakeNew(*Databases::ComputerItemsDb::Instance);
    UserService::Managers().ComputerManager->AddPC(computer);
    return computer;
}

// Place and slot are looked up anew at each call, since each Play has its own managers and nothing
// is carried over from a game that has ended.
MiningSystem::MiningManager::Place Mine() { return UserService::Managers().MiningManager->GetPlaceById("Slot_1"); }
DarkMarketSystem::DarkMarketManager::Slot Stall() { return UserService::Managers().DarkMarketManager->GetSlot("market_1"); }

// Needs a running game. Goods, tasks and offers aren't started here: they have a time left anyway.
void BeginToWait() {
    auto& user = *UserSystem::User::Instance;
    auto& managers = UserService::Managers();
    managers.EnergyManager->TrySubtractEnergy(40);
    managers.MiningManager->PutToWork(Mine(), AddComputer());
    managers.DarkMarketManager->SetComputerForSale(Stall(), AddComputer());
    user.Change([](auto& user) {
        // Each customer stays away for five minutes by the player's calendar. That is less than
        // the ten minutes below which the first test lets a wait be over after the restart.
        for (Orders::Slot& slot : user.OrdersData2->Slots) slot.RemoveOrder(user.Statistics->Calendar.Now() + TimeSpan::FromMinutes(5));
        OncePerHour.IncrementLogic(user, "gems");
    });
}

// How long the player still has to wait for each thing.
std::map<std::string, TimeSpan> Waits() {
    auto& user = *UserSystem::User::Instance;
    auto& managers = UserService::Managers();
    // Zero means that there is nothing to wait for, also for the gems, whose period gives no time
    // at all when another use is free.
    std::map<std::string, TimeSpan> waits{
        {"energy", managers.EnergyManager->TimeToFullRecharge()},
        {"new goods", managers.ShopManager->GetTimeLeftToAutoRefresh()},
        {"free goods", user.ShopInfo->ManualWindowResetAt - user.Statistics->Calendar.Now()},
        {"mine", managers.MiningManager->GetMiningInfo(Mine()).Left},
        {"buyer", managers.DarkMarketManager->GetTimeLeft(*Stall())},
        {"gems", OncePerHour.TimeToNext(user, "gems").value_or(TimeSpan::Zero)},
        {"tasks of the day", DailyTasksService::Instance->CommonDailyTasks().GetTimeToRefresh()},
        {"tasks of the week", DailyTasksService::Instance->CommonWeeklyTasks().GetTimeToRefresh()},
    };
    // The index of the slot and the name of the offer are part of the key, so the same customer or
    // offer is compared in both games.
    for (const Orders::Slot& slot : user.OrdersData2->Slots)
        waits["customer " + std::to_string(slot.Index)] = OrdersService::GetCooldown(slot);
    for (const Offers::Offer* offer : managers.SingleOffersManager->ActiveOffers())
        waits["offer " + offer->Name] = managers.SingleOffersManager->GetTimeLeft(*offer).Value();
    return waits;
}

}

// A device's clock was wrong by more than a year while somebody played, and then it is put right.
TEST(TheClock, ThatWasAheadMakesNobodyWaitOnceItIsPutRight) {
    const Device device;
    // The true time is noted before the clock goes wrong, and all later settings count from it.
    const std::int64_t right = Clock::UnixMilliseconds();
    std::map<std::string, TimeSpan> begun;
    int level = 0;
    Clock::Advance(400 * Day);
    {
        Play play;
        Enter(play);
        BeginToWait();
        play("wait 1");
        begun = Waits();
        for (const auto& [name, left] : begun) EXPECT_GT(left, TimeSpan::Zero) << name;
        level = UserSystem::User::Instance->LevelData->Level();
    }
    // One minute after the true start, so for the saved player the clock has jumped back by about
    // 400 days.
    Clock::Reset(right + 60'000);
    {
        Play play;
        Enter(play);
        for (const auto& [name, left] : Waits()) {
            // No wait may have grown through the correction. One of more than ten minutes must
            // also still run, so that putting the clock right isn't a way to get things at once.
            EXPECT_LE(left, begun[name]) << name;
            if (begun[name] > TimeSpan::FromMinutes(10)) EXPECT_GT(left, TimeSpan::Zero) << name << " isn't there for nothing";
        }
        EXPECT_EQ(UserSystem::User::Instance->LevelData->Level(), level) << "the day was rewarded already";
        // Half a day is more than any of the five waits named below may take. The tasks of the day
        // and week aren't among them, as they may well run on.
        Clock::Advance(Day / 2);
        play("wait 2");
        const auto later = Waits();
        for (const char* name : {"energy", "mine", "buyer", "gems", "customer 0"}) EXPECT_EQ(later.at(name), TimeSpan::Zero) << name;
        EXPECT_THAT(play.Errors, testing::IsEmpty());
    }
    // Each further day brings its gift, and each one once.
    for (const int day : {1, 1, 2}) {
        // Counted from the true time and not from the last round: day 1 gives a login count of 2,
        // day 1 again leaves it at 2, and day 2 gives 3.
        Clock::Reset(right + day * static_cast<std::int64_t>(Day) * 1000);
        Play play;
        Enter(play);
        EXPECT_EQ(UserSystem::User::Instance->DailyRewardData->CumulativeLogin, day + 1);
    }
}

// Once by a day, while a computer began to work in the cellar.
TEST(TheClock, ThatWasADayAheadCostsNothingLater) {
    const Device device;
    const std::int64_t right = Clock::UnixMilliseconds(), hour = 60 * 60 * 1000;
    // Starts a game so many hours after the true time. It is handed out by pointer, so the
    // caller's scope decides when the game ends.
    const auto begin = [&](std::int64_t hours) {
        Clock::Reset(right + hours * hour);
        auto play = std::make_unique<Play>();
        Enter(*play);
        return play;
    };
    {
        const auto play = begin(24);
        BeginToWait();
    }
    // The result isn't kept, so this game ends at once. It is there to let the player be loaded
    // and saved by the right clock.
    begin(0);
    {
        const auto play = begin(25);
        // The work began at hour 24 and it is now hour 25. The game at hour 0 in between must not
        // have made it longer.
        EXPECT_EQ(Waits().at("mine"), TimeSpan::Zero);
    }
    // Whoever turns it to and fro has the same two days again and again.
    for (const int hours : {0, 24, 0, 24}) {
        const auto play = begin(hours);
        EXPECT_EQ(UserSystem::User::Instance->DailyRewardData->CumulativeLogin, 1) << hours;
    }
}
