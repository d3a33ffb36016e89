#pragma once

#include "Core/Arcade/MiniGamesData.h"
#include "Core/Rewards/Reward.h"
#include "Core/Tasks/DailyTasksData.h"
#include "Core/Tasks/TaskBase.h"
#include "engine/values/Number.h"
#include "engine/values/Readable.h"

namespace DailyChallenges {

// The arcade games. The numbers stand in the players' records.
enum class Games { Snake, Blocks, Bricks };

}

// The tasks of the arcade games. Their classes stand in the players' records, and so does what each of them asks for.
namespace Wirecat::Core::DailyTasks::Tasks::MiniGames {

// Follows what goes on in its game, wherever one plays.
class ArcadeTaskBase : public TaskBase {
public:
    using Live = UserSystem::MiniGamesData;
    using Slot = UserSystem::DailyTasksData<ArcadeTaskBase>;

    // Where the player's record has the tasks of a game.
    static Slot& SlotOf(UserSystem::User& user, DailyChallenges::Games game);

    DailyChallenges::Games ArcadeGame = DailyChallenges::Games::Snake;
    // One for good players, which stands apart from the others of the day.
    bool IsAchievement = false;
    std::shared_ptr<RewardsSystem::Reward> Reward;

    static void Members(auto& type) {
        type.Field("game", &ArcadeTaskBase::ArcadeGame)
            .Field("achievement", &ArcadeTaskBase::IsAchievement)
            .Field("reward", &ArcadeTaskBase::Reward);
        TaskBase::Members(type);
    }

protected:
    // Its value after something in the game has changed, or after the game's end.
    virtual double Follow(const Live& live, bool hasEnded, double progress) = 0;

    Progress& Progression(UserSystem::User& user) const override { return SlotOf(user, ArcadeGame).Progress(); }
    void OnSubscribe() override;

private:
    template <class Data, class... Values> void Listen(Data& data, Values&... values);
    void Update(bool hasEnded);
};

// How fast the ball gets, as a multiple of its first speed.
class BricksSpeedTask : public ArcadeTaskBase {
public:
    float Multiplier = 0;

    double TargetValue() const override { return Multiplier; }
    std::string ProgressKey() const override { return "bricks_speed_" + Id; }
    Text GetTranslationKey() const override { return {"ACHIEVEMENT/task_ark_speed", {Readable(Multiplier)}}; }

    static void Members(auto& type) {
        type.Field("multiplier", &BricksSpeedTask::Multiplier);
        ArcadeTaskBase::Members(type);
    }

protected:
    double Follow(const Live& live, bool hasEnded, double progress) override {
        return std::max(progress, static_cast<double>(std::floor(live.BricksData.BallSpeed.Value())));
    }
};

// The lines count within one game.
class ClearLinesTask : public ArcadeTaskBase {
public:
    int Lines = 0;

    double TargetValue() const override { return Lines; }
    std::string ProgressKey() const override { return "blocks_lines_" + Id; }
    Text GetTranslationKey() const override { return {"DAILY_TASK/task_clear_lines", {Readable(Lines)}}; }

    static void Members(auto& type) {
        type.Field("lines", &ClearLinesTask::Lines);
        ArcadeTaskBase::Members(type);
    }

protected:
    double Follow(const Live& live, bool hasEnded, double progress) override {
        return std::min<double>(std::max<double>(live.BlocksData.LinesCleared.Value(), progress), Lines);
    }
};

// Games in which the snake filled the whole board.
class CompleteSnakeRunsTask : public ArcadeTaskBase {
public:
    int Runs = 0;

    double TargetValue() const override { return Runs; }
    std::string ProgressKey() const override { return "snake_runs_" + Id; }
    Text GetTranslationKey() const override { return {"ACHIEVEMENT/task_snake_runs", {Readable(Runs)}}; }

    static void Members(auto& type) {
        type.Field("runs", &CompleteSnakeRunsTask::Runs);
        ArcadeTaskBase::Members(type);
    }

protected:
    double Follow(const Live& live, bool hasEnded, double progress) override {
        return progress + (hasEnded && live.SnakeData.FoodCollected.Value() >= WholeBoard ? 1 : 0);
    }

private:
    // What the cat has eaten when there is no room left on the lawn.
    static constexpr int WholeBoard = 448;
};

// To reach a level in the brick breaker.
class ReachLevelTask : public ArcadeTaskBase {
public:
    int Level = 0;

    double TargetValue() const override { return Level; }
    std::string ProgressKey() const override { return "bricks_level_" + Id; }
    Text GetTranslationKey() const override { return {"DAILY_TASK/task_reach_level", {Readable(Level)}}; }

    static void Members(auto& type) {
        type.Field("level", &ReachLevelTask::Level);
        ArcadeTaskBase::Members(type);
    }

protected:
    double Follow(const Live& live, bool hasEnded, double progress) override {
        return std::max<double>(progress, live.BricksData.Round.Value());
    }
};

// What the snake eats while one sits at the machine, in however many games.
class ScoreSnakeTask : public ArcadeTaskBase {
public:
    int Target = 0;

    double TargetValue() const override { return Target; }
    std::string ProgressKey() const override { return "snake_score_" + Id; }
    Text GetTranslationKey() const override { return {"DAILY_TASK/task_score_snake", {Readable(Target)}}; }

    static void Members(auto& type) {
        type.Field("target", &ScoreSnakeTask::Target);
        ArcadeTaskBase::Members(type);
    }

protected:
    double Follow(const Live& live, bool hasEnded, double progress) override {
        return std::min<double>(std::max<double>(live.SnakeData.FoodCollected.Value(), progress), Target);
    }
};

// To fill that share of the board with blocks, and then to empty it.
class BlocksFillThenClearTask : public ArcadeTaskBase {
public:
    float RequiredFill = 0;

    double TargetValue() const override { return 1; }
    std::string ProgressKey() const override { return "blocks_fill_clear_" + Id; }
    Text GetTranslationKey() const override {
        return {"ACHIEVEMENT/task_fill_then_clear", {Readable(static_cast<int>(std::round(RequiredFill * 100)))}};
    }

    static void Members(auto& type) {
        type.Field("fill", &BlocksFillThenClearTask::RequiredFill);
        ArcadeTaskBase::Members(type);
    }

protected:
    double Follow(const Live& live, bool hasEnded, double progress) override {
        const float fill = live.BlocksData.FulfillmentPercentage.Value();
        if (_isFilled && fill == 0) progress = 1;
        _isFilled = !hasEnded && (_isFilled || fill >= RequiredFill);
        return progress;
    }

private:
    // Whether that happened in the game that is being played.
    bool _isFilled = false;
};

}
