/*
 * Sets the live values of the arcade games as play would and checks what the daily tasks make of
 * them: their progress, their single payment, what is paid a day later and what a save keeps. The
 * live data belongs to the user, so a test changes it there and then asks the manager. A new day
 * is made by moving the time ahead and building a second manager.
 */
#include "Core/Tasks/ArcadeTasksManager.h"

#include "Core/PlayerTest.h"
#include "Core/Rewards/RegisterTypes.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/Tasks/DailyActivitiesData.h"
#include "Core/Tasks/DailyTaskKinds.h"
#include "Core/Tasks/RegisterTypes.h"
#include "Core/Wallet/Wallet.h"

using namespace Wirecat::Core;
using namespace Wirecat::Core::DailyTasks;
using Wirecat::Core::UserSystem::GameData;

struct ArcadeTasksTest : PlayerTest {
    using Games = ArcadeTasksManager::Games;
    ArcadeTasksManager Tasks{Session};
    UserSystem::MiniGamesData& Live = *User->MiniGamesLiveData;

    // Tasks and rewards are held by their base types, so their kinds must be registered before the
    // last test reads them from JSON.
    ArcadeTasksTest() { RegisterTypes(), RewardsSystem::RegisterTypes(); }
    double Value(Games game, std::size_t task) const { return Tasks.CurrentValue(*Tasks.TasksOf(game).at(task)); }
};

TEST_F(ArcadeTasksTest, FollowTheBestGameOfTheDay) {
    // The second game is worse. The best stays 12, where a sum would be 21; the task that asks for
    // 10 shows 10.
    for (const int lines : {12, 9}) Live.BlocksData.LinesCleared.SetValue(lines);
    EXPECT_EQ(Value(Games::Blocks, 1), 10) << "Never more than asked for";
    EXPECT_EQ(Value(Games::Blocks, 2), 12);
    Live.SnakeData.FoodCollected.SetValue(20);
    EXPECT_EQ(Value(Games::Snake, 2), 20);
    Live.BricksData.Round.SetValue(3);
    EXPECT_EQ(Tasks.ReadyCount(Games::Bricks), 2);
}

TEST_F(ArcadeTasksTest, PayOnce) {
    const auto task = Tasks.TasksOf(Games::Blocks).at(1);
    const float before = User->Wallet->SOFT.Value();
    EXPECT_FALSE(Tasks.CollectReward(*task));
    Live.BlocksData.LinesCleared.SetValue(10);
    EXPECT_TRUE(Tasks.CollectReward(*task));
    EXPECT_FALSE(Tasks.CollectReward(*task));
    EXPECT_EQ(User->Wallet->SOFT.Value(), before + 150);
}

TEST_F(ArcadeTasksTest, ARewardThatCantBeGivenStopsNobody) {
    // A reward made without a transaction can't be paid. The 20 lines complete another task too,
    // and its token must still arrive.
    Tasks.TasksOf(Games::Blocks).at(1)->Reward = std::make_shared<RewardsSystem::CurrencyReward>();
    Live.BlocksData.LinesCleared.SetValue(20);
    const float before = (*User->Wallet)["ArcadeToken"].Value();
    Now += Engine::TimeSpan::FromHours(24);
    // Building the manager on the next day is enough to settle the day before.
    ArcadeTasksManager next(Session);
    EXPECT_EQ((*User->Wallet)["ArcadeToken"].Value(), before + 1) << "what else was earned is paid";
    EXPECT_EQ(next.ReadyCount(Games::Blocks), 0);
}

TEST_F(ArcadeTasksTest, TheHouseIsFilledAndEmptiedInOneGame) {
    Wirecat::Core::DailyTasks::Tasks::MiniGames::BlocksFillThenClearTask task;
    task.ArcadeGame = Games::Blocks;
    task.RequiredFill = 0.3F;
    task.Subscribe(*User);
    const auto play = [&](std::initializer_list<float> fills) {
        Live.BlocksData.Status.SetValue(GameData::GameStatus::Playing);
        for (const float fill : fills) Live.BlocksData.FulfillmentPercentage.SetValue(fill);
        Live.BlocksData.Status.SetValue(GameData::GameStatus::End);
    };
    // The first game is filled to 0.7 but not emptied, the second emptied without having reached
    // 0.3. If the fill were remembered across games, the two together would count.
    play({0.1f, 0.7f});
    play({0.1f, 0});
    EXPECT_EQ(task.CurrentValue(*User), 0);
    play({0.35f, 0.1f, 0});
    EXPECT_EQ(task.CurrentValue(*User), 1);
}

TEST_F(ArcadeTasksTest, SurviveTheSaveWithWhatWasReached) {
    Live.SnakeData.FoodCollected.SetValue(20);
    UserSystem::DailyActivitiesData saved;
    ASSERT_TRUE(Engine::FromJson(Engine::ToJson(*User->DailyActivitiesData), saved));
    ASSERT_EQ(saved.SnakeTasks.Tasks().size(), 4u);
    EXPECT_EQ(saved.SnakeTasks.Tasks()[2]->TargetValue(), 25);
    // The progress is stored apart from the task, under its key, and 20 of 25 come back.
    EXPECT_EQ(*saved.SnakeTasks.Progress().Find(saved.SnakeTasks.Tasks()[2]->ProgressKey()), 20);
}
