/*
 * Lives through several evenings and checks what each brings: tasks and their chests, the gift for
 * coming back, the reminder and the pay for what was left lying. The Days fixture keeps one game
 * open and lets time pass with Sleep, while the NextDay tests close the game, move the clock and
 * start another on the same device. Windows need time to open and close, so waits stand between
 * the commands. At its end the fixture demands that no error was noted, so a test that causes one
 * on purpose clears the list itself.
 */
#include "Play.h"

#include "Core/DailyRewards/DailyRewardsData.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Locks/Locks.h"
#include "Core/Notifications/NotificationsService.h"
#include "Core/Orders/OrdersData.h"
#include "Core/Tasks/DailyActivitiesData.h"
#include "Core/Tasks/DailyTasksService.h"
#include "screens/tasks/DailyTaskPanel.h"
#include "screens/tasks/TaskPlaces.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

using namespace Engine;
using namespace Wirecat;
using Core::UserSystem::User;

namespace {

// A player who has been in the workshop for a moment. Pictures of what they see lie beside the program afterwards.
struct Days : testing::Test {
    // Stands before Play because members are made in this order and destroyed in the reverse one:
    // the device is there before the game starts and until it has ended.
    Device Folder;
    ::Play Play;

    Days() {
        Play("wait for Play");
        Play("tap Play");
        Play("wait for Tasks");
        Play("wait 1");
    }
    // This runs before the members are destroyed, so the list can still be read, and a failure
    // counts for the test that has just run.
    ~Days() override { EXPECT_THAT(Play.Errors, ElementsAre()); }

    // The game stays open.
    void Sleep(int days = 1) {
        // The clock jumps while the game runs, and two seconds let it notice the new day. Errors
        // noted before the night are cleared as well, so whoever wants to check them must do so
        // before sleeping.
        Clock::Advance(days * 24.0 * 60 * 60);
        Play("wait 2");
        // The sign-in has run out meanwhile, which the log notes, and is renewed.
        Play.Errors.clear();
    }
    // Gives what is on the screen as one text. Labels stand in quotes there, so a search for "350"
    // with its quotes doesn't find a longer number.
    std::string Seen() { return Play("tree"); }
};

}

TEST_F(Days, TasksAreCollectedForPointsAndPointsForChests) {
    const auto& tasks = Core::DailyTasksService::Instance->CommonDailyTasks();
    // Counts as a served customer without there being an order, which is enough to fulfil a task
    // of the day.
    User::Instance->OrdersData2->OnOrderCollect(nullptr);
    Play("tap Tasks");
    Play("wait 1");
    EXPECT_THAT(Seen(), HasSubstr("\"Make customers happy\""));
    Play("tap Collect");
    Play("wait 3");
    EXPECT_EQ(tasks.Points(), 40);
    // Taken after the task was collected, so the 150 below come from the chests alone.
    const float coins = Play.Coins();
    Play.Picture("tasks-day");
    // The second chest gives what is in the first one too.
    Play("tap \"40\"");
    Play("wait 1");
    EXPECT_EQ(Play.Coins(), coins + 150);
    // The 40 points don't reach this chest, so the tap is there to show what it holds.
    Play("tap \"60\"");
    Play("wait 0.5");
    Play.Picture("tasks-chest");
    EXPECT_THAT(Seen(), HasSubstr("\"350\""));
    Play("tap Week");
    Play("wait 1");
    Play.Picture("tasks-week");
    Play("key Escape");
    Play("wait 1");
    EXPECT_EQ(Driver::Find("DailyTaskPanel"), nullptr);
}

TEST_F(Days, EachTaskLeadsToWhereItIsDone) {
    using Core::DailyTasks::Tasks::Common::TaskPlace;
    const std::pair<TaskPlace, const char*> places[]{{TaskPlace::Orders, "OrdersPanel"},
                                                     {TaskPlace::Shop, "Shop"},
                                                     {TaskPlace::Chests, "IAPPanel"},
                                                     {TaskPlace::DarkMarket, "DarkMarket"},
                                                     {TaskPlace::Cellar, "MiningRoom"},
                                                     {TaskPlace::Pipes, "FlowGamePanel"},
                                                     {TaskPlace::Workbench, "TableSelector"},
                                                     {TaskPlace::Computers, "OrdersPanel"},
                                                     {TaskPlace::TasksOfToday, "DailyTaskPanel"}};
    for (const auto& [place, window] : places) {
        Play("tap Tasks");
        Play("wait 0.7");
        Driver::Find("DailyTaskPanel")->GetComponent<DailyTaskPanel>()->RmDropFromPool();
        // Called directly, since the tasks of one day needn't lead to all of these places. The
        // panel was taken away just before, as it would be in the way.
        TaskPlaces::GoTo(place);
        Play("wait 1.5");
        EXPECT_NE(Driver::Find(window), nullptr) << window;
        Play.Picture("task-way-" + NameOf(place));
        // A place may have more than one window open, and they have to go before Tasks can be
        // tapped again. The limit of three keeps a window that stays open from holding the test
        // forever.
        for (int i = 0; i < 3 && Driver::Find("Close"); i++) {
            Play("key Escape");
            Play("wait 1.5");
        }
    }
}

TEST_F(Days, AGiftWaitsOnEachFurtherEvening) {
    Play("wait 5");
    EXPECT_EQ(Driver::Find("DailyRewardsPanel"), nullptr) << "Not on the first one";
    Sleep();
    Play("wait for DailyRewardsPanel");
    Play("wait 2");
    Play.Picture("login-2");
    const float coins = Play.Coins();
    Play("key Escape");
    Play("wait 2");
    const bool hasWindow = Driver::Find("DailyRewardsPanel") != nullptr;
    EXPECT_FALSE(hasWindow);
    // Closing the window without Collect must at least cost nothing.
    EXPECT_GE(Play.Coins(), coins);
    // Sleep comes first in each round, so the window that appears belongs to the evening in the
    // loop's variable. The rounds reach the eighth evening, by which a loot box must have been
    // among the gifts.
    for (int day = 3; day <= 8; day++) {
        Sleep();
        Play("wait for DailyRewardsPanel");
        Play("wait 2");
        if (day == 5 || day == 7) Play.Picture("login-" + std::to_string(day));
        Play("tap Collect");
        Play("wait 3");
    }
    EXPECT_TRUE(User::Instance->Inventory->LootBoxes.Count() > 0);
}

TEST_F(Days, WhoLooksAtSomethingElseIsReminded) {
    int count = 0;
    // The sink holds a reference to the local count, so it has to be removed before the test ends.
    // A line that begins with "Notifies" adds one and others add nothing.
    const int sink = Log::AddSink([&](LogKind, std::string_view text) { count += text.starts_with("Notifies"); });
    Play("wait 40");
    EXPECT_EQ(count, 0);
    const DateTime now = Clock::UtcNow();
    // The reminder is given in local time and the clock in UTC, so now is converted before
    // subtracting. At three in the afternoon, a reminder at seven would be 14,400 seconds away.
    Clock::Advance((Core::NotificationsService::NextReminder(now) - now.ToLocal()).TotalSeconds());
    Play("wait 40");
    EXPECT_EQ(count, 1);
    // Thirty hours after seven in the evening it is one at night, so a further day has passed but
    // the count must stay at one.
    Clock::Advance(30 * 60 * 60);
    Play("wait 40");
    Log::RemoveSink(sink);
    EXPECT_EQ(count, 1) << "At one in the night it is too late";
    // The sign-in has run out meanwhile.
    Play.Errors.clear();
}

TEST_F(Days, KeysOfWhatIsClosedAreHidden) {
    auto& locks = *User::Instance->UnlockedSystemsData;
    for (const auto& [key, system] : {std::pair("Tasks", "daily_tasks"), std::pair("Pass", "tech_pass")}) {
        // The key must be seen first, or its absence after the lock would prove nothing.
        Play("wait for " + std::string(key));
        locks.Lock(system);
        Play("wait 0.1");
        EXPECT_EQ(Driver::Find(key), nullptr);
        Play.Picture("closed-" + std::string(system));
        // Unlocked again in the same game, so the key must come back without a restart.
        locks.Unlock(system);
        Play("wait 0.1");
        EXPECT_NE(Driver::Find(key), nullptr);
    }
}

TEST(NextDay, WhoClosesTheGameBeforeTheGiftHasItAllTheSame) {
    const Device device;
    // Where they are on each evening when they close the game.
    const std::vector<std::string> ways[]{
        {"wait for Play"},
        {"wait for Play", "tap Play", "wait for Tasks"},
        {"wait for Play", "tap Play", "wait for Build", "tap Build", "wait 3"},
        // The new level comes first.
        {"wait for Play", "tap Play", "wait for ReputationPanel", "wait 4", "key Return", "wait for DailyRewardsPanel", "wait 1.5"},
    };
    int evening = 0;
    for (const auto& way : ways) {
        {
            Play play;
            for (const std::string& command : way) play(command);
            // The evening counts as soon as the game has started, even for someone who gets no
            // further than the title. The four ways therefore give 1, 2, 3 and 4.
            EXPECT_EQ(User::Instance->DailyRewardData->ConsecutiveLogin.RetentionDay(), ++evening);
            // The last way is known by its address, which works because the loop takes each one by
            // reference.
            if (&way == std::end(ways) - 1) EXPECT_THAT(play("tree"), HasSubstr("Four evenings"));
        }
        // Moved after the inner block has closed the game, so the day changes while nobody plays.
        Clock::Advance(24 * 60 * 60);
    }
}

TEST(NextDay, BeginsWithTheGiftAndNewTasks) {
    const Device device;
    const auto begin = [](Play& play) {
        play("wait for Play");
        play("tap Play");
        play("wait for Tasks");
    };
    {
        Play play;
        begin(play);
        // The task is fulfilled but not collected when the game closes, which makes it a reward
        // left behind.
        User::Instance->OrdersData2->OnOrderCollect(nullptr);
    }
    Clock::Advance(30 * 24 * 60 * 60);
    {
        Play play;
        begin(play);
        play("wait 1");
        play.Picture("next-day-paid");
        EXPECT_THAT(play("tree"), HasSubstr("You left rewards")) << "Nobody wonders where they come from";
        play("wait 5");
        play("wait for DailyRewardsPanel");
        play("wait 1.5");
        const float coins = Play::Coins();
        // 30 coins to begin with, 100 for the gift of the first day and 150 from the chests that
        // its 40 points open make 280. The gift of the present day isn't in it yet: Collect adds
        // another 100 below.
        EXPECT_EQ(coins, 30 + 100 + 150) << "What was earned in the last moment of the other day has been paid, and its gift is there";
        EXPECT_EQ(User::Instance->DailyActivitiesData->WeeklyCommonTasks.Progress()["daily_tasks_collected"], 2) << "and counts";
        play("tap Collect");
        play("wait 3");
        EXPECT_EQ(Play::Coins(), coins + 100);
        // The points of the old day have opened their chests and don't carry over.
        EXPECT_EQ(Core::DailyTasksService::Instance->CommonDailyTasks().Points(), 0);
        play("tap Tasks");
        play("wait for \"0/1\"");
    }
    Clock::Advance(24 * 60 * 60);
    Play play;
    begin(play);
    play("wait for DailyRewardsPanel");
    play("wait 1.5");
    play.Picture("login-next-day");
    // The long absence has broken the row: the evening after it was the first again, so this one
    // is the second.
    EXPECT_THAT(play("tree"), HasSubstr("Two evenings"));
    play("tap Collect");
    play("wait 8");
    play.Picture("next-day-level");
    EXPECT_THAT(play("tree"), HasSubstr("A present for coming back."));
}
