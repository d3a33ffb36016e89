/*
 * Leads the managers of the daily and the weekly tasks through days and restarts and checks how
 * tasks are drawn, how they advance, and how points and rewards are paid. Each test hands over its
 * own content as a function. Both managers work on one player and session that outlive them, so a
 * second Start() is a restart on the same saved state, and moving Now ahead brings a new day. The
 * last two tests look at the real content instead.
 */
#include "Core/Tasks/CommonTasksManager.h"

#include "Core/Computer/RegisterTypes.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Orders/OrdersData.h"
#include "Core/PlayerTest.h"
#include "Core/Rewards/RegisterTypes.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/Tasks/ComputerTaskKinds.h"
#include "Core/Tasks/DailyActivitiesData.h"
#include "Core/Tasks/DailyTasksContent.h"
#include "Core/Tasks/RegisterTypes.h"
#include "Core/Texts.h"
#include "Core/Wallet/Wallet.h"

using namespace Wirecat::Core;
using namespace Wirecat::Core::DailyTasks;
using namespace Wirecat::Core::DailyTasks::Tasks::Common;
using namespace Wirecat::Core::DailyTasks::Tasks::Common::ComputerTasks;
using ComputerSystem::Computer;
using Wirecat::Core::ComputerItemReference;

namespace {

template <class Kind> std::shared_ptr<DailyTaskBase> Do(int count, int points = 10) {
    const auto task = std::make_shared<Kind>();
    task->Count = count;
    task->Points = points;
    return task;
}

// The first field is the points as text, so two rewards for the same points in one content would
// share it.
RewardPerPoint For(int points, float coins) {
    return {std::to_string(points), points,
            std::make_shared<RewardsSystem::CurrencyReward>(UserSystem::CurrencyTransaction("SOFT", coins))};
}

struct CommonTasksTest : PlayerTest {
    std::unique_ptr<CommonTasksManager> Day, Week;

    CommonTasksTest() { RegisterTypes(), RewardsSystem::RegisterTypes(), ComputerSystem::RegisterTypes(); }

    // Twice makes a restart of the game.
    using Content = std::function<TasksContent()>;
    void Start(
        Content day, Content week = [] { return TasksContent(); }) {
        // The new manager is built before the assignment destroys the old one, so on a restart
        // both exist for a moment. A test that wants the old one gone earlier resets it itself.
        Day = std::make_unique<CommonDailyTasksManager>(Session, std::move(day));
        Week = std::make_unique<CommonWeeklyTasksManager>(Session, std::move(week));
        Day->Refresh();
        Week->Refresh();
    }
    void Order(int count = 1) {
        // The tasks count the event and need no order with it.
        for (int i = 0; i < count; i++) User->OrdersData2->OnOrderCollect(nullptr);
    }
    float Coins() { return User->Wallet->SOFT.Value(); }
};

}

TEST_F(CommonTasksTest, BringPointsAndThePointsRewards) {
    Start([] {
        // The three parts are the constant tasks, the random groups and the rewards for points.
        // Two orders complete the first two tasks, which bring 10 + 20 = 30 points; the third task
        // still lacks one order.
        return TasksContent{
            {Do<CompleteOrders>(1), Do<CompleteOrders>(2, 20), Do<CompleteOrders>(3)}, {}, {For(10, 1), For(30, 2), For(40, 4)}};
    });
    const float before = Coins();
    EXPECT_FALSE(Day->CollectTask(*Day->Tasks()[0]));
    Order(2);
    EXPECT_EQ(Day->ReadyCount(), 2);
    EXPECT_EQ(Day->CollectAllTasks(), 30);
    EXPECT_EQ(Day->CollectAllTasks(), 0);
    // These two are rewards, no longer tasks: 30 points reach those for 10 and 30 but not the one
    // for 40. They pay 1 + 2 = 3 coins.
    EXPECT_EQ(Day->ReadyCount(), 2);
    EXPECT_TRUE(Day->CollectAllRewards());
    EXPECT_FALSE(Day->CollectAllRewards());
    EXPECT_EQ(Coins(), before + 3);
    // The one refusal comes from the early CollectTask(). Collecting all when nothing is left is
    // not refused with a reason.
    EXPECT_EQ(Refusals->Reasons, std::vector<std::string>{"not_completed"});
}

TEST_F(CommonTasksTest, AreDrawnOnceADay) {
    const auto content = [] {
        // One constant task and two out of the group of four make three tasks a day.
        return TasksContent{
            {Do<DailyLogin>(1)}, {{{Do<CompleteOrders>(1), Do<StarsCollected>(2), Do<PlayFlowGame>(3), Do<MiningCollect>(4)}, 2}}, {}};
    };
    std::set<std::string> drawn;
    // Thirty days give each kind that can be drawn its chance to turn up. The restart within a day
    // must bring the same draw, so the id is compared before the time moves on.
    for (int day = 0; day < 30; day++) {
        Start(content);
        ASSERT_EQ(Day->Tasks().size(), 3u);
        EXPECT_NE(Day->Tasks()[1]->ProgressKey(), Day->Tasks()[2]->ProgressKey());
        for (const auto& task : Day->Tasks()) drawn.insert(task->ProgressKey());
        const std::string id = Day->Tasks()[1]->Id;
        Start(content);
        EXPECT_EQ(Day->Tasks()[1]->Id, id);
        Now += Engine::TimeSpan::FromDays(1);
    }
    // The login and three of the four random kinds make 4.
    EXPECT_EQ(drawn.size(), 4u) << "Nobody mines, so nobody is asked to collect";
}

TEST_F(CommonTasksTest, GiveWhatWasEarnedWhenTheDayEnds) {
    const auto content = [] { return TasksContent{{Do<CompleteOrders>(1)}, {}, {For(10, 5)}}; };
    Start(content);
    Order();
    const float before = Coins();
    // Neither the task nor its reward was collected. The refresh does both for the player: the
    // task's 10 points reach the reward of 5 coins, and then the points start again at 0.
    Now += Engine::TimeSpan::FromDays(30);
    Day->Refresh();
    EXPECT_EQ(Coins(), before + 5);
    EXPECT_EQ(Day->Points(), 0);
    EXPECT_EQ(Day->ReadyCount(), 0);
    // The same after a start.
    Order();
    // The old manager is gone before the day changes, so the new one has to find what was earned
    // in the saved data.
    Day.reset();
    Now += Engine::TimeSpan::FromDays(1);
    Start(content);
    EXPECT_EQ(Coins(), before + 10);
    // A clock that is put back brings no day again.
    Order();
    Day->CollectAllTasks();
    Now -= Engine::TimeSpan::FromDays(1);
    Start(content);
    EXPECT_EQ(Day->Points(), 10);
}

TEST_F(CommonTasksTest, CountDaysForTheWeekToo) {
    const auto day = [] { return TasksContent{{Do<DailyLogin>(2), Do<CompleteOrders>(1)}, {}, {}}; };
    const auto week = [] { return TasksContent{{Do<DailyLogin>(2), Do<DailyTasksCollected>(2)}, {}, {}}; };
    const auto logins = [](CommonTasksManager& manager) { return manager.CurrentValue(*manager.Tasks().front()); };
    // The three days must lie in one week, or the weekly count would begin again. Two starts a day
    // count as one login. The daily count is 1 each day, while the weekly one goes on to 3, past
    // the 2 that are asked for.
    for (int days = 1; days <= 3; days++) {
        Start(day, week);
        Start(day, week);
        EXPECT_EQ(logins(*Day), 1);
        EXPECT_EQ(logins(*Week), days);
        Order();
        Day->CollectAllTasks();
        // The daily login stays at 1 of 2 and can't be collected, so it is the order task alone
        // that adds one a day here.
        EXPECT_EQ(Week->CurrentValue(*Week->Tasks().back()), days);
        Now += Engine::TimeSpan::FromDays(1);
    }
}

TEST_F(CommonTasksTest, SeeWhatIsNewInAComputer) {
    const auto insert = [](auto category) {
        const auto task = std::make_shared<InsertComputerItem>();
        task->ItemCategory = category;
        return task;
    };
    const auto computer = [](const char* id, std::initializer_list<const char*> parts, const char* source = Computer::BuildingSource) {
        const auto made = std::make_shared<Computer>();
        made->ID = id;
        made->Source = source;
        for (const char* part : parts) {
            const auto item = std::make_shared<ComputerItemReference>();
            item->ID = part;
            made->Items.Add(item);
        }
        return made;
    };
    auto& places = User->Inventory->Computers;
    // This computer is there before the tasks start, so its parts are not counted.
    places.AddRange({computer("old", {"CS-1-a", "GP-1-a"}), nullptr, nullptr});
    Start([&] {
        return TasksContent{
            {insert(Databases::ItemCategory::GPU), insert(Databases::ItemCategory::Drive), Do<SoftwareUpdateDrivers>(1)}, {}, {}};
    });
    const auto expect = [&](double cards, double drives, const char* why) {
        EXPECT_EQ(Day->CurrentValue(*Day->Tasks()[0]), cards) << why;
        EXPECT_EQ(Day->CurrentValue(*Day->Tasks()[1]), drives) << why;
    };
    // The GP part counts as a card, the ST and M2 parts as two drives.
    places.Set(1, computer("new", {"CS-1-b", "GP-1-b", "ST-1-b", "M2-1-b"}));
    expect(1, 2, "one that was built counts as a whole");
    places.Set(2, computer("customer's", {"CS-1-c", "GP-1-c"}, Computer::OrderSource));
    expect(1, 2, "a customer's comes with its parts");
    // GP-2-d takes the place of GP-1-c, which came with the computer. One new card makes 2.
    places.Set(2, computer("customer's", {"CS-1-c", "GP-2-d"}, Computer::OrderSource));
    expect(2, 2, "but not with those that are put into it");
    // The computers move up one place and the old one leaves the list, then returns as a new
    // object. It is known again by its ID, so its card is not taken for a new one.
    places.ReplaceAll({places[1], places[2], nullptr});
    places.Set(2, computer("old", {"CS-1-a", "GP-1-a"}));
    expect(2, 2, "moving up and coming back changes no computer");
    const auto tuned = computer("new", {"CS-1-b", "GP-1-b", "ST-1-b", "M2-1-b"});
    tuned->SoftwareInfo.SetHaveDrivers(true);
    // After the move "new" stands at place 0. The object put there has the same ID and parts, so
    // the drivers are the one thing that changed.
    places.Set(0, tuned);
    EXPECT_TRUE(Day->IsCompleted(*Day->Tasks()[2]));
}

TEST_F(CommonTasksTest, CallNobodyCuredWhoseSystemIsGone) {
    using namespace ComputerSystem::Software;
    Start([&] { return TasksContent{{Do<SoftwareCleanViruses>(1)}, {}, {}}; });
    const auto ill = std::make_shared<Computer>();
    ill->ID = "ill";
    ill->SoftwareInfo.InstallInfo.IsInstalled = true;
    ill->SoftwareInfo.Viruses.Add(std::make_shared<Viruses::OSReaper>());
    // Both copies keep the ID, so putting one in the place of "ill" reads as a change to the same
    // computer. Neither has a virus left, but the wiped one has lost its system as well.
    const auto wiped = std::make_shared<Computer>(*ill), cured = std::make_shared<Computer>(*ill);
    wiped->SoftwareInfo.RemoveOS();
    cured->SoftwareInfo.Viruses.Clear();
    auto& places = User->Inventory->Computers;
    places.AddRange({ill});
    // The case that must not count comes first, while the task has no progress yet. The ill
    // computer is put back before each case, so that both start from the same state.
    for (const auto& [after, isDone] : {std::pair(wiped, false), std::pair(cured, true)}) {
        places.Set(0, ill);
        places.Set(0, after);
        EXPECT_EQ(Day->IsCompleted(*Day->Tasks()[0]), isDone);
    }
}

TEST_F(CommonTasksTest, OfferEnoughPointsForTheLastReward) {
    for (const TasksContent& content : {ContentOfDay(), ContentOfWeek()}) {
        int points = 0;
        for (const auto& task : content.ConstantTasks) points += task->Points;
        // The first task speaks for its whole group, so the tasks of a group must bring equal
        // points, or the sum would depend on the draw.
        for (const RandomTasksGroup& group : content.RandomTasks) points += group.TakeCount * group.Tasks.front()->Points;
        // The last reward is taken for the dearest, which holds because the order is checked
        // below.
        EXPECT_GE(points, content.RewardPerPoints.back().Points);
        EXPECT_TRUE(std::ranges::is_sorted(content.RewardPerPoints, {}, &RewardPerPoint::Points));
    }
}

TEST_F(CommonTasksTest, CanAllBeReadAndSaved) {
    for (const TasksContent& content : {ContentOfDay(), ContentOfWeek()}) {
        std::vector<std::shared_ptr<DailyTaskBase>> tasks = content.ConstantTasks;
        // All tasks of a group are taken, not just as many as a day draws.
        for (const RandomTasksGroup& group : content.RandomTasks) tasks.insert(tasks.end(), group.Tasks.begin(), group.Tasks.end());
        for (const auto& task : tasks) {
            ExpectText(task->GetTranslationKey().first);
            // Reading into the base type needs the kind's name to be registered; if it is not, the
            // pointer stays null.
            std::shared_ptr<DailyTaskBase> read;
            Engine::FromJson(Engine::ToJson(task), read);
            EXPECT_TRUE(read) << "Not in RegisterTypes: " << task->ProgressKey();
        }
    }
}
