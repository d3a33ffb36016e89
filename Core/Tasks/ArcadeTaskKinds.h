#pragma once

#include "Core/Rewards/Reward.h"
#include "Core/Tasks/TaskBase.h"

namespace DailyChallenges {

// The arcade games. The numbers stand in the players' records.
enum class Games { Snake, Blocks, Bricks };

}

// The tasks of the arcade games. Their classes stand in the players' records, and so does what each of them asks for.
namespace Wirecat::Core::DailyTasks::Tasks::MiniGames {

class ArcadeTaskBase : public TaskBase {
public:
    DailyChallenges::Games ArcadeGame = DailyChallenges::Games::Snake;
    // One for good players, which stands apart from the others of the day.
    bool IsAchievement = false;
    std::shared_ptr<RewardsSystem::Reward> Reward;

    static void Members(auto& type) {
        type.Field("game", &ArcadeTaskBase::ArcadeGame, "ArcadeGame")
            .Field("achievement", &ArcadeTaskBase::IsAchievement, "IsAchievement")
            .Field("reward", &ArcadeTaskBase::Reward, "Reward");
        TaskBase::Members(type);
    }
};

// How fast the ball gets, as a multiple of its first speed.
class BricksSpeedTask : public ArcadeTaskBase {
public:
    float Multiplier = 0;

    static void Members(auto& type) {
        type.Field("multiplier", &BricksSpeedTask::Multiplier, "Multiplier");
        ArcadeTaskBase::Members(type);
    }
};

// In one game.
class ClearLinesTask : public ArcadeTaskBase {
public:
    int Lines = 0;

    static void Members(auto& type) {
        type.Field("lines", &ClearLinesTask::Lines, "Lines");
        ArcadeTaskBase::Members(type);
    }
};

// Games in which the snake filled the whole board.
class CompleteSnakeRunsTask : public ArcadeTaskBase {
public:
    int Runs = 0;

    static void Members(auto& type) {
        type.Field("runs", &CompleteSnakeRunsTask::Runs, "Runs");
        ArcadeTaskBase::Members(type);
    }
};

// Of the brick breaker.
class ReachLevelTask : public ArcadeTaskBase {
public:
    int Level = 0;

    static void Members(auto& type) {
        type.Field("level", &ReachLevelTask::Level, "Level");
        ArcadeTaskBase::Members(type);
    }
};

// What the snake eats in one game.
class ScoreSnakeTask : public ArcadeTaskBase {
public:
    int Target = 0;

    static void Members(auto& type) {
        type.Field("target", &ScoreSnakeTask::Target, "Target");
        ArcadeTaskBase::Members(type);
    }
};

// To fill that share of the board with blocks, and then to empty it.
class BlocksFillThenClearTask : public ArcadeTaskBase {
public:
    float RequiredFill = 0;

    static void Members(auto& type) {
        type.Field("fill", &BlocksFillThenClearTask::RequiredFill, "RequiredFill");
        ArcadeTaskBase::Members(type);
    }
};

}
