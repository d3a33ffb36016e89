/*
 * Plays the snake game in simulated time and checks how it moves, turns, eats, ends and offers a
 * bonus. Seeded random numbers make each game repeatable. Time passes only as the tests hand it
 * in: Update moves the snake, while the bonus has its time counted through UpdateBonus.
 */
#include "Core/Arcade/SnakeGame.h"
#include "Core/Arcade/Steps.h"

#include <gmock/gmock.h>

namespace Wirecat::MiniGames::Snake {

namespace {

// Asks for the length of a step each time, so that one step is due even if the pace has changed.
void Step(Game& game) { game.Update(game.StepSeconds()); }

}

TEST(Snake, UnrollsWithItsFirstStep) {
    Game game(Random(1));
    Step(game);
    EXPECT_THAT(game.Positions(), testing::ElementsAre(Cell{16, 7}, Cell{15, 7}));
}

TEST(Snake, TurnsButNotIntoItself) {
    Game game(Random(1));
    Step(game);
    game.Turn(Left);
    Step(game);
    EXPECT_EQ(game.Direction(), Right) << "Back is no way";
    // From Right, Left alone would be refused. After Up it is allowed, so the two wait and take
    // one step each.
    game.Turn(Up);
    game.Turn(Left);
    Step(game);
    EXPECT_EQ(game.Direction(), Up);
    Step(game);
    EXPECT_EQ(game.Direction(), Left) << "The second of two quick turns isn't lost";
    // Down can't follow Up, which hasn't been carried out yet, so it takes its place. From Left,
    // Down is an allowed turn.
    game.Turn(Up);
    game.Turn(Down);
    Step(game);
    EXPECT_EQ(game.Direction(), Down) << "The last word counts";
}

TEST(Snake, EndsOnceAtTheWall) {
    Game game(Random(1));
    int ends = 0;
    game.OnGameOver.Add([&] { ends++; });
    // One update of 60 s covers many steps. The game must stop among them, with the head still in
    // the last column.
    game.Update(60);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(game.Positions().front().Column, Game::Columns - 1);
}

// A cat that always goes for the nearest thing, and never for its own tail.
TEST(Snake, GrowsWithWhatItEatsAndGetsFaster) {
    Game game(Random(5));
    int eaten = 0, boosts = 0;
    game.OnEaten.Add([&](FoodType food) { (food == FoodType::Normal ? eaten : boosts)++; });
    const auto isFree = [&](Cell cell) {
        return cell.Column >= 0 && cell.Row >= 0 && cell.Column < Game::Columns && cell.Row < Game::Rows &&
               std::ranges::find(game.Positions(), cell) == game.Positions().end();
    };
    while (!game.IsOver() && eaten < 40) {
        const Cell head = game.Positions().front();
        std::optional<std::pair<int, Cell>> best;
        const Cell aim = game.Bonus() ? game.Bonus()->Cell : game.Foods().front().Cell;
        for (const Cell way : {Left, Right, Up, Down}) {
            const Cell next = head + way;
            const int distance = std::abs(next.Column - aim.Column) + std::abs(next.Row - aim.Row);
            if (isFree(next) && (!best || distance < best->first)) best = {distance, way};
        }
        // With no free cell around the head the direction stays, and the game runs to its end,
        // which also ends the loop.
        if (best) game.Turn(best->second);
        Step(game);
        ASSERT_EQ(game.Foods().size(), 3u);
        // Only normal food adds a cell to the first two: after 3 of it and 2 boosts the length is
        // 5.
        ASSERT_EQ(game.Positions().size(), static_cast<std::size_t>(2 + eaten));
    }
    EXPECT_EQ(game.FoodCollected(), eaten);
    EXPECT_GT(eaten, 15);
    EXPECT_GT(boosts, 0);
    EXPECT_GE(game.Points(), eaten);
    EXPECT_EQ(game.Score(), game.Points() * 50);
}

// What the player does at the same moments makes the same game, however often it is drawn.
TEST(Snake, IsTheSameAtEveryFrameRate) {
    const auto play = [](int rate) {
        Game game(Random(11));
        Steps steps;
        for (int frame = 0; frame < 60 * rate; frame++) {
            // It goes round and round, ever a little differently.
            static constexpr std::array ways{Up, Left, Down, Right};
            // At a rate of 60, frame 42 begins tenth 7, which picks ways[1], Left. A turn follows
            // every 0.7 s.
            const int tenth = frame * 10 / rate;
            if (frame * 10 % rate == 0 && tenth % 7 == 0) game.Turn(ways[tenth / 7 % 4]);
            for (int i = steps.Take(1.0f / static_cast<float>(rate)); i > 0; i--) {
                game.UpdateBonus(Steps::Seconds);
                game.Update(Steps::Seconds);
            }
        }
        return std::tuple(game.Positions().front().Column, game.Positions().front().Row, game.Score(), game.IsOver());
    };
    const auto at60 = play(60);
    EXPECT_EQ(play(30), at60);
    EXPECT_EQ(play(240), at60);
}

TEST(Snake, ABonusIsGoneAfterTenSeconds) {
    // Whether a bonus comes within 14 steps depends on the seed, so seeds are tried until one
    // brings it. That game alone decides.
    for (std::uint64_t seed = 0; seed < 400; seed++) {
        Game game{Random(seed)};
        for (int i = 0; i < 14 && !game.Bonus(); i++) Step(game);
        if (!game.Bonus()) continue;
        game.UpdateBonus(9.9f);
        EXPECT_TRUE(game.Bonus());
        game.UpdateBonus(0.2f);
        EXPECT_FALSE(game.Bonus());
        return;
    }
    FAIL() << "No bonus came";
}

}
