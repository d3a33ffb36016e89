/*
 * Checks that a score tells its listeners of changes only: the 0 at the start and the repeated 10
 * go by in silence.
 */
#include "Core/Arcade/MiniGamesData.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::UserSystem;
using testing::ElementsAre;

TEST(MiniGamesData, TellsOfEachNewValueOnce) {
    MiniGamesData games;
    std::vector<int> scores;
    games.SnakeData.Score.OnChanged.Add([&](int score) { scores.push_back(score); });
    for (const int score : {0, 10, 10, 20}) games.SnakeData.Score.SetValue(score);
    EXPECT_THAT(scores, ElementsAre(10, 20));
}
