/*
 * Moves a cat over a grid, one cell at a time, and lets it grow with the food it eats. Update
 * collects time and spends it in moves, whose length depends on the points and on a speed boost.
 * Each move applies the waiting turn, checks the new head, eats what lies there and then lets the
 * tail follow.
 */
#include "Core/Arcade/SnakeGame.h"

#include "engine/values/Number.h"

namespace Wirecat::MiniGames::Snake {

namespace {

constexpr std::size_t InitialFoodCount = 3;
constexpr int FoodLooks = 3;
constexpr float BonusChance = 0.1f;
constexpr float ScorePerFood = 50;
// Seconds for a step at first, and from so many points on.
constexpr float SlowestStep = 0.2f, FastestStep = 0.08f;
constexpr float PointsForMaxSpeed = 449;

}

const BoostData& BoostOf(FoodType type) {
    // Indexed by the value of FoodType, so both must keep the same order.
    static constexpr std::array<BoostData, 4> boosts{{{1, 0}, {1.5f, 8}, {0.6f, 8}, {2, 10}}};
    return boosts[static_cast<std::size_t>(type)];
}

Game::Game(Random random) : _random(random) {
    // It unrolls with its first step.
    _positions.assign(2, {Columns / 2, Rows / 2});
    _behind = _positions.back();
    while (_foods.size() < InitialFoodCount) SpawnFood();
}

void Game::Turn(Cell direction) {
    // Turns are measured against the last step taken. Running right, Up then Left within one step
    // stores Left for the step after Up, while Left alone is ignored.
    if (direction != -_direction) {
        _nextDirection = direction;
        _directionAfterNext.reset();
    } else if (_nextDirection != _direction)
        _directionAfterNext = direction;
}

float Game::StepSeconds() const {
    const float part = std::min(static_cast<float>(_points) / PointsForMaxSpeed, 1.0f);
    // No points give 0.2 seconds, 449 or more give 0.08. A Speed boost divides the 0.2 by 1.5,
    // which makes about 0.13.
    return (SlowestStep + (FastestStep - SlowestStep) * part) / _speed;
}

void Game::Update(float deltaTime) {
    if (_isOver) return;
    // Speed has its own clock, for Multiply may replace the boost meanwhile. Taken 3 seconds after
    // Speed, it leaves the cat fast for 5 more.
    if (_speedSeconds > 0 && (_speedSeconds -= deltaTime) <= 0) _speed = 1;
    if (_boost != FoodType::Normal && (_boostSeconds -= deltaTime) <= 0) {
        _boost = FoodType::Normal;
        _speed = 1;
        _speedSeconds = 0;
    }
    _timer += deltaTime;
    while (_timer >= StepSeconds() && !_isOver) {
        // Subtracted before the move, which may change the length of a step by what is eaten.
        _timer -= StepSeconds();
        Move();
    }
}

void Game::UpdateBonus(float deltaTime) {
    if (_bonus && !_isOver && (_bonusSeconds -= deltaTime) <= 0) _bonus.reset();
}

void Game::Move() {
    _direction = _nextDirection;
    if (const auto next = std::exchange(_directionAfterNext, std::nullopt)) _nextDirection = *next;
    const Cell head = _positions.front() + _direction;
    const bool isOutside = head.Column < 0 || head.Row < 0 || head.Column >= Columns || head.Row >= Rows;
    // The tail counts as well, since it only leaves its cell further down.
    if (isOutside || std::ranges::find(_positions, head) != _positions.end()) {
        _isOver = true;
        OnGameOver();
        return;
    }
    // The head goes in before eating, so that new food can't appear under it.
    _positions.push_front(head);
    const auto eaten = TryConsumeFoodAt(head);
    _behind = _positions.back();
    // An empty result also differs from Normal, so the tail stays only after normal food; a bonus
    // doesn't make the cat grow.
    if (eaten != FoodType::Normal) _positions.pop_back();
    if (eaten) OnEaten(*eaten);
}

std::optional<FoodType> Game::TryConsumeFoodAt(Cell cell) {
    if (const auto food = std::ranges::find(_foods, cell, &Food::Cell); food != _foods.end()) {
        _foods.erase(food);
        // Only Multiply counts here: food then brings 100 and 2 points instead of 50 and 1. The
        // multipliers of Speed and Freeze act on the pace.
        const float multiplier = _boost == FoodType::Multiply ? BoostOf(_boost).Multiplier : 1;
        _score += static_cast<int>(Number::RoundToEven(ScorePerFood * multiplier));
        _points += static_cast<int>(Number::RoundToEven(multiplier));
        _foodCollected++;
        if (_foods.size() < InitialFoodCount) SpawnFood();
        if (!_bonus && _random.Float() < BonusChance) SpawnBonus();
        return FoodType::Normal;
    }
    if (!_bonus || _bonus->Cell != cell) return std::nullopt;
    const FoodType type = _bonus->Type;
    _bonus.reset();
    StartBoost(type);
    return type;
}

void Game::StartBoost(FoodType type) {
    const BoostData& data = BoostOf(type);
    _boost = type;
    _boostSeconds = data.Duration;
    if (type == FoodType::Multiply) return;
    _speed = data.Multiplier;
    _speedSeconds = data.Duration;
}

std::optional<Cell> Game::FreeCell() {
    std::array<std::array<bool, Columns>, Rows> isTaken{};
    const auto take = [&](Cell cell) { isTaken[cell.Row][cell.Column] = true; };
    for (const Cell cell : _positions) take(cell);
    for (const Food& food : _foods) take(food.Cell);
    if (_bonus) take(_bonus->Cell);
    std::vector<Cell> free;
    for (int row = 0; row < Rows; row++) {
        for (int column = 0; column < Columns; column++) {
            if (!isTaken[row][column]) free.push_back({column, row});
        }
    }
    if (free.size() <= 1) return std::nullopt;
    return _random.Pick(free);
}

void Game::SpawnFood() {
    if (const auto cell = FreeCell()) _foods.push_back({FoodType::Normal, *cell, _random.Int(0, FoodLooks)});
}

void Game::SpawnBonus() {
    const auto cell = FreeCell();
    if (!cell) return;
    // Starts at 1 to leave out Normal, which is no bonus.
    _bonus = Food{static_cast<FoodType>(_random.Int(1, 4)), *cell};
    _bonusSeconds = BonusDuration;
}

}
