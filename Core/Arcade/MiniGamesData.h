#pragma once

#include "engine/objects/Event.h"
#include "foundation/Names.h"

// What goes on in the arcade games right now. They write it, quests and tasks follow it, and nobody saves it.
namespace Wirecat::Core::UserSystem {

// A value that tells when it becomes another.
template <class T> class Observed {
public:
    Event<T> OnChanged;

    T Value() const { return _value; }
    void SetValue(T value) {
        if (std::exchange(_value, value) != value) OnChanged(value);
    }

private:
    T _value{};
};

struct GameData {
    enum class GameStatus { None, Playing, End };

    Observed<GameStatus> Status;

    // Starts a new game. Those who count games hear of it even if the last one was left before its end.
    void Begin() {
        Status.SetValue(GameStatus::None);
        Status.SetValue(GameStatus::Playing);
    }
};

struct SnakeData : GameData {
    Observed<int> FoodCollected;
    Observed<bool> GameWon;
    Observed<int> Score;
};

struct BricksData : GameData {
    Observed<int> Round;
    Observed<int> Score;
    Observed<int> BricksDestroyed;
    Observed<float> BallSpeed;
};

struct BlocksData : GameData {
    Observed<int> LinesCleared;
    // The filled share of the board, from 0 to 1.
    Observed<float> FulfillmentPercentage;
};

struct MiniGamesData {
    UserSystem::SnakeData SnakeData;
    UserSystem::BricksData BricksData;
    UserSystem::BlocksData BlocksData;
};

}
