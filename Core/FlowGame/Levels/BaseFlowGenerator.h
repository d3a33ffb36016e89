#pragma once

#include "Core/FlowGame/Levels/LevelData.h"
#include "Core/FlowGame/Levels/SeedSequence.h"

#include <deque>
#include <set>

namespace Wirecat::FlowGameSystem {

// Makes levels. All of them come about in the same way: one line winds through all cells, is cut into a piece for each pair,
// and the pieces then take cells from each other's ends until nothing reminds of the first line. So every board can be filled,
// and the generator knows how. The same seed gives the same levels, one after the other.
class BaseFlowGenerator {
public:
    explicit BaseFlowGenerator(int seed) : Seed(seed), _rng(seed) {}
    virtual ~BaseFlowGenerator() = default;

    const int Seed;
    // How many chips of a level belong to two pairs.
    int TwoColorMinPerLevel = 0;
    int TwoColorMaxPerLevel = 0;

    // Nothing when none came about; another call tries anew. A level whose hash has been seen is none; that of a new one is added. When the
    // time budget is used up, the pieces stop taking cells from each other and the level stays as it is. On a slow machine the same seed
    // can therefore give another level.
    virtual std::optional<LevelData> Generate(Cell size, int pairs, int timeBudgetMs, std::set<std::string>* seenHashes = nullptr) = 0;

protected:
    // A pair's cells from end to end, by their indices.
    using Path = std::deque<int>;
    // Positions in the first line, both included.
    using Segment = std::pair<int, int>;

    // A level that is being made.
    struct Draft {
        explicit Draft(Cell size) : Level(size.x, size.y), Owners(size.x * size.y, Free) {}

        LevelData Level;
        std::vector<Path> Paths;
        // The pair that holds each cell.
        std::vector<int> Owners;
    };
    static constexpr int Free = -1;

    // The shortest line that a level should have.
    static constexpr int MinLength = 3;

    // Through all cells but those left out, along columns or rows, from any corner.
    std::vector<Cell> DrawSerpentine(const LevelData& level, const std::set<int>& leftOut = {});
    static void TakeSegments(Draft& draft, const std::vector<Cell>& serpentine, const std::vector<Segment>& segments);
    void RearrangeByEndpointSwaps(Draft& draft, std::chrono::steady_clock::time_point end);
    // Puts the chips on the ends of the lines and names the layout. False when it has been seen.
    static bool PlaceChips(Draft& draft, std::set<std::string>* seenHashes);
    // Leads the lines of some pairs on to a chip of another. The order in which they are tried comes from its own sequence.
    void EnsureTwoColorChips(Draft& draft, SeedSequence& order);
    static LevelData Finish(Draft draft);

    SeedSequence _rng;

private:
    int SampleTwoColorCountForThisLevel();
    bool TryOneEndSwap(Draft& draft, int color, bool atHead);
    static int AdjCountOf(const Draft& draft, int cell, int color);
    static bool TryMergeAtCenter(Draft& draft, int color, int joining, int center);
};

}
