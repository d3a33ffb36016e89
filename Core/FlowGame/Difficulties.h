#pragma once

#include "Core/FlowGame/FlowGameData.h"
#include "Core/FlowGame/Levels/LevelData.h"
#include "Core/Rewards/DropTable.h"

namespace Wirecat::Core::FlowGame {

// What a level asks of the player, and what it gives.
struct LevelPlayParameters {
    int MovesCount;
    // In seconds.
    int TimeLimit;
    // How likely each type of loot box is, in hundredths.
    std::array<int, 6> Chances;
    // How many boards are made, of which the hardest is played.
    int Boards;

    RewardsSystem::Helpers::DropTable RewardsDropTable() const;
};

struct DifficultyConfig {
    FlowGame::Difficulty Difficulty;
    FlowGameSystem::Cell FieldSize;
    int PairsCount;
    int WallsCount;
    int EnergyCost;
    // After fewer than three wins in a row, after three, and after six.
    std::array<LevelPlayParameters, 3> Streaks;

    const LevelPlayParameters& PlayParameters(int streak) const { return Streaks[streak < 3 ? 0 : streak < 6 ? 1 : 2]; }
    // The level of this seed, or null when none came about. Any thread may ask.
    std::shared_ptr<const FlowGameSystem::LevelData> Generate(int seed) const;
    // The hardest of so many seeds from this one on, or of those that there was time for. None when no level came about.
    std::optional<int> FindHardest(int seed, int boards) const;
};

const DifficultyConfig& ConfigOf(Difficulty difficulty);

}
