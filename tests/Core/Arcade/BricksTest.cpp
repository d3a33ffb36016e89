#include "Core/Arcade/BricksGame.h"
#include "Core/Arcade/Steps.h"

#include <gmock/gmock.h>

namespace Wirecat::MiniGames::Bricks {

// A player who never misses, and hits the ball a little off the middle each time. The ball may be as fast as it likes: it never
// leaves the wall, each thing counts once, and nothing is reached through what stands below it.
TEST(Bricks, AreClearedRoundByRoundAndEverFaster) {
    Game game;
    int broken = 0, hits = 0;
    std::vector<float> speeds;
    game.OnBroken.Add([&](const Brick& brick) {
        const bool isFirst = broken++ % (Game::BrickCountX * Game::BrickCountY) == 0;
        EXPECT_TRUE(!isFirst || brick.Row == Game::BrickCountY - 1) << "at a speed of " << game.Speed();
    });
    game.OnPaddleHit.Add([&] { hits++; });
    game.OnRoundStarted.Add([&] { speeds.push_back(game.Speed()); });
    game.Start();
    double seconds = 0;
    for (; game.Round() < 25 && seconds < 3600; seconds += Steps::Seconds) {
        game.MovePaddle(game.Ball().X + static_cast<float>(hits * 37 % 160 - 80));
        game.Update(Steps::Seconds);
        ASSERT_FALSE(game.IsOver()) << "in round " << game.Round();
        ASSERT_GE(game.Ball().X, Game::BallRadius);
        ASSERT_LE(game.Ball().X, Game::Size.X - Game::BallRadius);
        ASSERT_GE(game.Ball().Y, Game::BallRadius);
    }
    ASSERT_EQ(game.Round(), 25);
    EXPECT_EQ(broken, 24 * 36);
    EXPECT_EQ(game.Score(), broken * 10);
    EXPECT_FLOAT_EQ(speeds[0], Game::InitialSpeed);
    EXPECT_FLOAT_EQ(speeds[1], Game::InitialSpeed * 1.2f);
}

// Whoever always meets the ball with the middle of the cushion can't aim, and yet nothing stays on the shelves for minutes.
TEST(Bricks, AreAllFoundInTime) {
    Game game;
    double seconds = 0, lastBroken = 0, longest = 0;
    game.OnBroken.Add([&] { longest = std::max(longest, seconds - std::exchange(lastBroken, seconds)); });
    int hits = 0;
    game.OnPaddleHit.Add([&] { hits++; });
    game.Start();
    for (; game.Round() == 1 && seconds < 600; seconds += Steps::Seconds) {
        game.MovePaddle(game.Ball().X + static_cast<float>(hits * 7 % 17 - 8));
        game.Update(Steps::Seconds);
    }
    EXPECT_EQ(game.Round(), 2);
    EXPECT_LT(longest, 40);
}

TEST(Bricks, EndWhenTheBallIsMissed) {
    Game game;
    int ends = 0;
    game.OnGameOver.Add([&] { ends++; });
    game.Start();
    for (int i = 0; i < 5000; i++) {
        game.Update(Steps::Seconds);
        if (game.Broken() > 0) game.MovePaddle(0);
    }
    EXPECT_EQ(ends, 1);
}

TEST(Bricks, TheFirstBallComesDownWhereverTheCushionGoes) {
    Game game;
    int hits = 0;
    game.OnPaddleHit.Add([&] { hits++; });
    game.Start();
    for (int i = 0; i < 100; i++) {
        game.MovePaddle(static_cast<float>(i % 20 * 50));
        game.Update(Steps::Seconds);
    }
    EXPECT_EQ(hits, 1);
}

// What the player does at the same moments makes the same game, however often it is drawn.
TEST(Bricks, AreTheSameAtEveryFrameRate) {
    const auto play = [](int rate) {
        Game game;
        Steps steps;
        game.Start();
        for (int frame = 0; frame < 60 * rate; frame++) {
            // Three times a second the hand goes to where the ball is then.
            if (frame * 3 % rate == 0) game.MovePaddle(game.Ball().X + static_cast<float>(frame * 3 / rate * 37 % 60 - 30));
            for (int i = steps.Take(1.0f / static_cast<float>(rate)); i > 0; i--) game.Update(Steps::Seconds);
        }
        return std::tuple(game.Broken(), game.Ball().X, game.Ball().Y);
    };
    const auto at60 = play(60);
    EXPECT_GT(std::get<0>(at60), 3);
    EXPECT_EQ(play(30), at60);
    EXPECT_EQ(play(240), at60);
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
