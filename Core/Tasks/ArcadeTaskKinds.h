#pragma once

#include "Core/Arcade/MiniGamesData.h"
#include "Core/Rewards/Reward.h"
#include "Core/Tasks/TaskBase.h"
#include "engine/values/Guid.h"
#include "engine/values/Number.h"

namespace DailyChallenges {

// The arcade games. The numbers stand in the players' records.
enum class Games { Snake, Blocks, Bricks };

}

// The tasks of the arcade games. Their classes stand in the players' records, and so does what each of them asks for.
namespace Wirecat::Core::DailyTasks::Tasks::MiniGames {

class ArcadeTaskBase : public TaskBase {
public:
    using Live = UserSystem::MiniGamesData;

    // The same task for another day.
    virtual std::shared_ptr<ArcadeTaskBase> Create() const = 0;
    // The value at which it is done.
    virtual double TargetValue() const = 0;
    // Under which its value stands in the record of the day.
    virtual std::string ProgressKey() const = 0;
    // Its value after something in the game has changed, or after the game's end.
    virtual double Follow(const Live& live, bool hasEnded, double progress) = 0;
    // The key of its text, and what is to be filled in.
    virtual std::pair<std::string, std::vector<std::string>> GetTranslationKey() const = 0;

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

template <class Kind> class ArcadeTask : public ArcadeTaskBase {
public:
    std::shared_ptr<ArcadeTaskBase> Create() const override {
        auto task = std::make_shared<Kind>(static_cast<const Kind&>(*this));
        task->Id = Guid::New().Dashed();
        return task;
    }
};

// How fast the ball gets, as a multiple of its first speed.
class BricksSpeedTask : public ArcadeTask<BricksSpeedTask> {
public:
    float Multiplier = 0;

    double TargetValue() const override { return Multiplier; }
    std::string ProgressKey() const override { return "bricks_speed_" + Id; }
    double Follow(const Live& live, bool hasEnded, double progress) override {
        return std::max(progress, static_cast<double>(std::floor(live.BricksData.BallSpeed.Value())));
    }
    std::pair<std::string, std::vector<std::string>> GetTranslationKey() const override {
        return {"ACHIEVEMENT/task_ark_speed", {Number::ToText(Multiplier)}};
    }

    static void Members(auto& type) {
        type.Field("multiplier", &BricksSpeedTask::Multiplier, "Multiplier");
        ArcadeTaskBase::Members(type);
    }
};

// In one game.
class ClearLinesTask : public ArcadeTask<ClearLinesTask> {
public:
    int Lines = 0;

    double TargetValue() const override { return Lines; }
    std::string ProgressKey() const override { return "blocks_lines_" + Id; }
    double Follow(const Live& live, bool hasEnded, double progress) override {
        return std::min<double>(std::max<double>(live.BlocksData.LinesCleared.Value(), progress), Lines);
    }
    std::pair<std::string, std::vector<std::string>> GetTranslationKey() const override {
        return {"DAILY_TASK/task_clear_lines", {std::to_string(Lines)}};
    }

    static void Members(auto& type) {
        type.Field("lines", &ClearLinesTask::Lines, "Lines");
        ArcadeTaskBase::Members(type);
    }
};

// Games in which the snake filled the whole board.
class CompleteSnakeRunsTask : public ArcadeTask<CompleteSnakeRunsTask> {
public:
    int Runs = 0;

    double TargetValue() const override { return Runs; }
    std::string ProgressKey() const override { return "snake_runs_" + Id; }
    double Follow(const Live& live, bool hasEnded, double progress) override {
        return progress + (hasEnded && live.SnakeData.FoodCollected.Value() >= WholeBoard ? 1 : 0);
    }
    std::pair<std::string, std::vector<std::string>> GetTranslationKey() const override {
        return {"ACHIEVEMENT/task_snake_runs", {std::to_string(Runs)}};
    }

    static void Members(auto& type) {
        type.Field("runs", &CompleteSnakeRunsTask::Runs, "Runs");
        ArcadeTaskBase::Members(type);
    }

private:
    // What the cat has eaten when there is no room left on the lawn.
    static constexpr int WholeBoard = 448;
};

// Of the brick breaker.
class ReachLevelTask : public ArcadeTask<ReachLevelTask> {
public:
    int Level = 0;

    double TargetValue() const override { return Level; }
    std::string ProgressKey() const override { return "bricks_level_" + Id; }
    double Follow(const Live& live, bool hasEnded, double progress) override {
        return std::max<double>(progress, live.BricksData.Round.Value());
    }
    std::pair<std::string, std::vector<std::string>> GetTranslationKey() const override {
        return {"DAILY_TASK/task_reach_level", {std::to_string(Level)}};
    }

    static void Members(auto& type) {
        type.Field("level", &ReachLevelTask::Level, "Level");
        ArcadeTaskBase::Members(type);
    }
};

// What the snake eats in one game.
class ScoreSnakeTask : public ArcadeTask<ScoreSnakeTask> {
public:
    int Target = 0;

    double TargetValue() const override { return Target; }
    std::string ProgressKey() const override { return "snake_score_" + Id; }
    double Follow(const Live& live, bool hasEnded, double progress) override {
        return std::min<double>(std::max<double>(live.SnakeData.FoodCollected.Value(), progress), Target);
    }
    std::pair<std::string, std::vector<std::string>> GetTranslationKey() const override {
        return {"DAILY_TASK/task_score_snake", {std::to_string(Target)}};
    }

    static void Members(auto& type) {
        type.Field("target", &ScoreSnakeTask::Target, "Target");
        ArcadeTaskBase::Members(type);
    }
};

// To fill that share of the board with blocks, and then to empty it.
class BlocksFillThenClearTask : public ArcadeTask<BlocksFillThenClearTask> {
public:
    float RequiredFill = 0;

    double TargetValue() const override { return 1; }
    std::string ProgressKey() const override { return "blocks_fill_clear_" + Id; }
    double Follow(const Live& live, bool hasEnded, double progress) override {
        const float fill = live.BlocksData.FulfillmentPercentage.Value();
        if (_isFilled && fill == 0) progress = 1;
        _isFilled = !hasEnded && (_isFilled || fill >= RequiredFill);
        return progress;
    }
    std::pair<std::string, std::vector<std::string>> GetTranslationKey() const override {
        return {"ACHIEVEMENT/task_fill_then_clear", {std::to_string(static_cast<int>(std::round(RequiredFill * 100)))}};
    }

    static void Members(auto& type) {
        type.Field("fill", &BlocksFillThenClearTask::RequiredFill, "RequiredFill");
        ArcadeTaskBase::Members(type);
    }

private:
    // In the game that is being played.
    bool _isFilled = false;
};

}
