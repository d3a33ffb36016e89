#pragma once

#include "Core/FlowGame/Levels/BaseFlowGenerator.h"

namespace Wirecat::FlowGameSystem {

// An experiment of the developers: puts chips anywhere and looks for lines between them, over bridges and around walls. Few
// attempts fill the board; each further one is content with less. Without any features the board is a single line cut into pieces.
class FlowGeneratorRoutedFeatures : public BaseFlowGenerator {
public:
    using BaseFlowGenerator::BaseFlowGenerator;
    FlowGeneratorRoutedFeatures(int seed, bool walls, bool bridges, bool bridgeMustBeUsed, bool sharedChips, int maxWalls, int maxBridges,
                                int retries, int routeTimeMs)
        : BaseFlowGenerator(seed), AllowWalls(walls), AllowBridges(bridges), RequireBridgeUsage(bridgeMustBeUsed),
          AllowMultiChips(sharedChips), MaxWallSegments(maxWalls), MaxBridges(maxBridges), MaxRetries(retries), RouteTimeMs(routeTimeMs) {}

    bool AllowWalls = false;
    bool AllowBridges = false;
    // Whether a board is only good when a line crosses a bridge, if there is any.
    bool RequireBridgeUsage = false;
    // Whether two pairs may share a chip.
    bool AllowMultiChips = false;
    int MaxWallSegments = 4;
    int MaxBridges = 2;
    int MaxRetries = 3;
    int RouteTimeMs = 250;

    std::optional<LevelData> Generate(Cell size, int pairs, int timeBudgetMs, std::set<std::string>* seenHashes = nullptr) override;

private:
    // Nothing when there are more pairs than cells.
    static std::optional<LevelData> CutSerpentine(Cell size, int pairs);
    std::optional<LevelData> Route(Cell size, int pairs, int attempt);
    void SampleWalls(LevelData& level);
    void SampleBridges(LevelData& level);
    // False when there was no place for all of them.
    bool PlaceChips(LevelData& level, int pairs);
};

}
