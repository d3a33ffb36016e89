#pragma once

#include "engine/objects/Event.h"
#include "engine/values/Random.h"
#include "foundation/Names.h"

// The rules of the cat that grows longer with all that it eats.
namespace Wirecat::MiniGames::Snake {

// A place on the lawn, or a step from one cell to the next. Rows count from the top.
struct Cell {
    int Column = 0;
    int Row = 0;

    constexpr bool operator==(const Cell&) const = default;
    constexpr Cell operator+(Cell other) const { return {Column + other.Column, Row + other.Row}; }
    constexpr Cell operator-() const { return {-Column, -Row}; }
};
constexpr Cell Left{-1, 0}, Right{1, 0}, Up{0, -1}, Down{0, 1};

enum class FoodType { Normal, Speed, Freeze, Multiply };

struct Food {
    FoodType Type = FoodType::Normal;
    MiniGames::Snake::Cell Cell;
    // Which of the pictures it has.
    int Look = 0;
};

// What a bonus does, and for how long. The cat runs so many times as fast, or what it eats counts so many times.
struct BoostData {
    float Multiplier = 1;
    float Duration = 0;
};
const BoostData& BoostOf(FoodType type);

// One run, from the middle of the lawn to the first thing that the cat runs into.
class Game {
public:
    static constexpr int Columns = 30;
    static constexpr int Rows = 15;
    // How long a bonus lies there.
    static constexpr float BonusDuration = 10;

    Event<FoodType> OnEaten;
    Event<> OnGameOver;

    explicit Game(Random random = {});

    // Turns back are ignored, for the cat would bite itself. A quick turn about, by two keys within one step, takes two steps.
    void Turn(Cell direction);
    void Update(float deltaTime);
    // A bonus disappears in its own time, also while the game is paused.
    void UpdateBonus(float deltaTime);

    bool IsOver() const { return _isOver; }
    // The head comes first.
    const std::deque<Cell>& Positions() const { return _positions; }
    Cell Direction() const { return _direction; }
    const std::vector<Food>& Foods() const { return _foods; }
    const std::optional<Food>& Bonus() const { return _bonus; }
    float BonusSecondsLeft() const { return _bonusSeconds; }
    // The boost that acts now, and for how long; Normal when there is none.
    FoodType Boost() const { return _boost; }
    float BoostSecondsLeft() const { return _boostSeconds; }
    int Score() const { return _score; }
    int Points() const { return _points; }
    int FoodCollected() const { return _foodCollected; }
    // As many as there are cells: nobody can ask for more.
    bool IsWon() const { return _points >= Columns * Rows; }
    float StepSeconds() const;
    // How far it is from the cells before to those where it is now: 0 to 1.
    float StepPart() const { return _isOver ? 1 : std::min(_timer / StepSeconds(), 1.0f); }
    // The cell that the tail has left; where it is now when the cat has grown.
    Cell Behind() const { return _behind; }

private:
    void Move();
    std::optional<FoodType> TryConsumeFoodAt(Cell cell);
    void StartBoost(FoodType type);
    // Nothing when at most one cell is free.
    std::optional<Cell> FreeCell();
    void SpawnFood();
    void SpawnBonus();

    Random _random;
    std::deque<Cell> _positions;
    Cell _behind;
    Cell _direction = Right, _nextDirection = Right;
    std::optional<Cell> _directionAfterNext;
    float _timer = 0;
    bool _isOver = false;

    std::vector<Food> _foods;
    std::optional<Food> _bonus;
    float _bonusSeconds = 0;
    FoodType _boost = FoodType::Normal;
    float _boostSeconds = 0;
    float _speed = 1;
    float _speedSeconds = 0;

    int _score = 0;
    int _points = 0;
    int _foodCollected = 0;
};

}
