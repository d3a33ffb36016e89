/*
 * Connects arcade tasks to the live data of their game. OnSubscribe picks the game's values,
 * Listen attaches to them, and every change reaches Update, which lets the task's own Follow work
 * out the new progress.
 */
#include "Core/Tasks/ArcadeTaskKinds.h"

#include "Core/Tasks/DailyActivitiesData.h"
#include "Core/User/User.h"

namespace Wirecat::Core::DailyTasks::Tasks::MiniGames {

using DailyChallenges::Games;
using UserSystem::GameData;

ArcadeTaskBase::Slot& ArcadeTaskBase::SlotOf(UserSystem::User& user, Games game) {
    UserSystem::DailyActivitiesData& activities = *user.DailyActivitiesData;
    return game == Games::Blocks ? activities.BlocksTasks : game == Games::Snake ? activities.SnakeTasks : activities.BricksTasks;
}

template <class Data, class... Values> void ArcadeTaskBase::Listen(Data& data, Values&... values) {
    // Only the End status counts, and it alone passes true; changed values pass false.
    data.Status.OnChanged.Add(Attached(), [this](GameData::GameStatus status) {
        if (status == GameData::GameStatus::End) Update(true);
    });
    (values.OnChanged.Add(Attached(), [this] { Update(false); }), ...);
}

void ArcadeTaskBase::OnSubscribe() {
    Live& live = *User().MiniGamesLiveData;
    switch (ArcadeGame) {
    case Games::Blocks:
        return Listen(live.BlocksData, live.BlocksData.LinesCleared, live.BlocksData.FulfillmentPercentage);
    case Games::Snake:
        return Listen(live.SnakeData, live.SnakeData.FoodCollected);
    case Games::Bricks:
        return Listen(live.BricksData, live.BricksData.Round, live.BricksData.BallSpeed);
    }
}

// Follow gets the progress so far and returns the whole new value, not a difference: a
// ClearLinesTask at 7 of 10 stays at 7 when a new game has cleared 4.
void ArcadeTaskBase::Update(bool hasEnded) { SetProgress(Follow(*User().MiniGamesLiveData, hasEnded, CurrentValue(User()))); }

}
