#include "Core/Arcade/BricksGame.h"
#include "Core/Arcade/Steps.h"

#include <gmock/gmock.h>

namespace Wirecat::MiniGames::Bricks {

// A player who never misses, and hits the ball a little off the middle each time. The ball may be as fast as it likes: it never
// leaves the wall, and each thing counts once.
TEST(Bricks, AreClearedRoundByRoundAndEverFaster) {
    Game game;
    int broken = 0, hits = 0;
    std::vector<float> speeds;
    game.OnBroken.Add([&] { broken++; });
    game.OnPaddleHit.Add([&] { hits++; });
    game.OnRoundStarted.Add([&] { speeds.push_back(game.Speed()); });
    game.Start();
    double seconds = 0;
    for (; game.Round() < 12 && seconds < 3600; seconds += Steps::Seconds) {
        game.MovePaddle(game.Ball().X + static_cast<float>(hits * 37 % 160 - 80));
        game.Update(Steps::Seconds);
        ASSERT_FALSE(game.IsOver()) << "in round " << game.Round();
        ASSERT_GE(game.Ball().X, Game::BallRadius);
        ASSERT_LE(game.Ball().X, Game::Size.X - Game::BallRadius);
        ASSERT_GE(game.Ball().Y, Game::BallRadius);
    }
    ASSERT_EQ(game.Round(), 12);
    EXPECT_EQ(broken, 11 * 36);
    EXPECT_EQ(game.Score(), broken * 10);
    EXPECT_FLOAT_EQ(speeds[0], Game::InitialSpeed);
    EXPECT_FLOAT_EQ(speeds[1], Game::InitialSpeed * 1.2f);
}

TEST(Bricks, EndWhenTheBallIsMissed) {
    Game game;
    int ends = 0;
    game.OnGameOver.Add([&] { ends++; });
    game.Start();
    game.MovePaddle(0);
    for (int i = 0; i < 5000; i++) game.Update(Steps::Seconds);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(game.Broken(), 0);
}

TEST(Bricks, TheFirstContactSendsTheBallUpAndAside) {
    Game game;
    game.Start();
    bool isHit = false;
    game.OnPaddleHit.Add([&] { isHit = true; });
    while (!isHit) game.Update(Steps::Seconds);
    const Vec2 before = game.Ball();
    game.Update(Steps::Seconds);
    EXPECT_GT(game.Ball().X, before.X);
    EXPECT_LT(game.Ball().Y, before.Y);
}

}
