#pragma once

#include "Core/FlowGame/Levels/BaseFlowGenerator.h"

namespace Wirecat::FlowGameSystem {

// Makes boards with walls and with chips that belong to two pairs. Not all walls leave a way through all other cells, so it
// may try many times.
class FlowGeneratorRearrangerWithObstaclesAndWalls : public BaseFlowGenerator {
public:
    using BaseFlowGenerator::BaseFlowGenerator;
    FlowGeneratorRearrangerWithObstaclesAndWalls(int seed, int sharedChipsMin, int sharedChipsMax, int wallPairs, int wallsShorterBy)
        : BaseFlowGenerator(seed), WallsPairsToSpawn(wallPairs), MaxWallLenOffsetFromRow(wallsShorterBy) {
        TwoColorMinPerLevel = sharedChipsMin;
        TwoColorMaxPerLevel = sharedChipsMax;
    }

    int WallsPairsToSpawn = 2;
    // How much shorter than the board a wall is at least; but two cells it always has.
    int MaxWallLenOffsetFromRow = 4;

    // There are fewer pairs where the walls leave no room for them.
    std::optional<LevelData> Generate(Cell size, int pairs, int timeBudgetMs, std::set<std::string>* seenHashes = nullptr) override;

private:
    std::optional<LevelData> Try(Cell size, int pairs, int timeBudgetMs, std::set<std::string>* seenHashes);
    void GenerateWalls(LevelData& level);
    // The stretches of the first line on which each cell is beside the next.
    static std::vector<Segment> BuildRuns(const std::vector<Cell>& serpentine, const LevelData& level);
    // How many pairs share each stretch; none when they can't be shared out.
    static std::vector<int> AllocatePairsPerRun(const std::vector<Segment>& runs, int pairs);
    std::vector<Segment> SliceRuns(const std::vector<Segment>& runs, const std::vector<int>& pairs);
};

}
