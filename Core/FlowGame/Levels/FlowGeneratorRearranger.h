#pragma once

#include "Core/FlowGame/Levels/BaseFlowGenerator.h"

namespace Wirecat::FlowGameSystem {

// Makes boards without walls, on which each chip belongs to one pair.
class FlowGeneratorRearranger : public BaseFlowGenerator {
public:
    using BaseFlowGenerator::BaseFlowGenerator;

    // Throws for a board that has only one row or column.
    std::optional<LevelData> Generate(Cell size, int pairs, int timeBudgetMs, std::set<std::string>* seenHashes = nullptr) override;

protected:
    // Changes the finished layout, whose hash is known.
    virtual void Refine(Draft&) {}

private:
    std::vector<Segment> Slice(int cells, int pairs);
};

// The same with chips that belong to two pairs.
class FlowGeneratorRearrangerWithObstacles : public FlowGeneratorRearranger {
public:
    using FlowGeneratorRearranger::FlowGeneratorRearranger;
    FlowGeneratorRearrangerWithObstacles(int seed, int sharedChipsMin, int sharedChipsMax) : FlowGeneratorRearranger(seed) {
        TwoColorMinPerLevel = sharedChipsMin;
        TwoColorMaxPerLevel = sharedChipsMax;
    }

protected:
    void Refine(Draft& draft) override;
};

}
