/*
 * Holds the settings of the four difficulties and makes boards from them. Generate picks the
 * generator by whether walls are wanted and lets Try run it; FindHardest calls Generate for seeds
 * in a row and answers with the seed whose board takes the most effort, not with the board.
 * RewardsDropTable turns the chances of a streak into weighted loot boxes.
 */
#include "Core/FlowGame/Difficulties.h"

#include "Core/FlowGame/Levels/FlowGeneratorRearranger.h"
#include "Core/FlowGame/Levels/FlowGeneratorRearrangerWithObstaclesAndWalls.h"
#include "Core/FlowGame/Levels/LevelEffort.h"
#include "Core/Rewards/ItemRewards.h"

namespace Wirecat::Core::FlowGame {

namespace {

constexpr int TimeBudgetMs = 2000, LevelTries = 3;
// How long the hardest board is looked for.
constexpr std::chrono::milliseconds SearchBudget(500);

// ConfigOf uses the enum value as the index, so the rows must keep the order of Difficulty. Each
// set of six chances adds up to 100.
const std::array<DifficultyConfig, 4> Difficulties{{
    {Difficulty::Easy,
     {5, 5},
     5,
     0,
     1,
     {{{12, 60, {70, 25, 5, 0, 0, 0}, 10}, {10, 50, {58, 31, 10, 1, 0, 0}, 40}, {9, 40, {46, 36, 15, 3, 0, 0}, 80}}}},
    {Difficulty::Normal,
     {6, 6},
     7,
     0,
     2,
     {{{14, 80, {40, 40, 17, 3, 0, 0}, 10}, {12, 70, {30, 42, 22, 6, 0, 0}, 40}, {10, 60, {22, 40, 27, 10, 1, 0}, 80}}}},
    {Difficulty::Hard,
     {7, 7},
     6,
     2,
     3,
     {{{16, 110, {0, 44, 36, 14, 5, 1}, 10}, {14, 95, {0, 34, 36, 19, 9, 2}, 40}, {12, 80, {0, 25, 36, 24, 12, 3}, 80}}}},
    {Difficulty::Expert,
     {8, 8},
     7,
     3,
     4,
     {{{18, 150, {0, 20, 40, 25, 12, 3}, 10}, {15, 130, {0, 12, 36, 30, 17, 5}, 40}, {13, 110, {0, 6, 30, 34, 22, 8}, 80}}}},
}};

template <class Generator> std::shared_ptr<const FlowGameSystem::LevelData> Try(Generator generator, const DifficultyConfig& config) {
    // The first difficulty gets 1, the second 2, and the last two both 3.
    generator.TwoColorMaxPerLevel = std::min(static_cast<int>(config.Difficulty) + 1, 3);
    for (int i = 0; i < LevelTries; ++i) {
        if (auto level = generator.Generate(config.FieldSize, config.PairsCount, TimeBudgetMs))
            return std::make_shared<const FlowGameSystem::LevelData>(std::move(*level));
    }
    return nullptr;
}

}

RewardsSystem::Helpers::DropTable LevelPlayParameters::RewardsDropTable() const {
    std::vector<RewardsSystem::Helpers::WeightedReward> rewards;
    // The position in Chances is the loot box type, so the two orders must agree.
    for (std::size_t type = 0; type < Chances.size(); ++type)
        rewards.push_back({std::make_shared<RewardsSystem::LootBoxReward>(static_cast<UserSystem::LootBoxType>(type), 1), Chances[type]});
    return RewardsSystem::Helpers::DropTable(std::move(rewards));
}

std::shared_ptr<const FlowGameSystem::LevelData> DifficultyConfig::Generate(int seed) const {
    if (WallsCount == 0) return Try(FlowGameSystem::FlowGeneratorRearrangerWithObstacles(seed), *this);
    FlowGameSystem::FlowGeneratorRearrangerWithObstaclesAndWalls generator(seed);
    generator.WallsPairsToSpawn = WallsCount;
    return Try(std::move(generator), *this);
}

std::optional<int> DifficultyConfig::FindHardest(int seed, int boards) const {
    const auto end = std::chrono::steady_clock::now() + SearchBudget;
    std::optional<int> hardest;
    int most = -1;
    // The time is looked at only between boards and only once one was found, so a slow start may
    // overrun it but still brings a result.
    for (int i = 0; i < boards && (!hardest || std::chrono::steady_clock::now() < end); ++i) {
        // Added in 64 bits, since a large seed would overflow an int. From seed 2147483646, the
        // next one is 0.
        const int next = static_cast<int>((static_cast<std::int64_t>(seed) + i) % std::numeric_limits<int>::max());
        const auto level = Generate(next);
        const int effort = level ? FlowGameSystem::MeasureEffort(*level).Total() : -1;
        // A board that didn't come about counts as -1 and can't win. On a tie the earlier seed
        // stays.
        if (effort <= most) continue;
        most = effort;
        hardest = next;
    }
    return hardest;
}

const DifficultyConfig& ConfigOf(Difficulty difficulty) { return Difficulties[static_cast<std::size_t>(difficulty)]; }

}
