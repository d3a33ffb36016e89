/*
 * Checks how levels are generated, hashed, and read and written as JSON. Generated levels are
 * played with the drawing helper, which follows their own solutions through the real input code,
 * so a level counts as good when its lines win and fill the board. Describe turns a level into
 * text for comparing two of them, and Make picks a generator by whether walls are wanted. Fixed
 * numbers and hashes pin what a seed gives, because a changed sequence would turn the same seed
 * into another level.
 */
#include "Core/FlowGame/FlowSolver.h"
#include "Core/FlowGame/Levels/FlowGeneratorRearranger.h"
#include "Core/FlowGame/Levels/FlowGeneratorRearrangerWithObstaclesAndWalls.h"
#include "Core/FlowGame/Levels/FlowGeneratorRoutedFeatures.h"
#include "Core/FlowGame/Levels/LayoutHash.h"
#include "Core/FlowGame/Levels/LevelJson.h"
#include "Core/FlowGame/Levels/MarkedGenerators.h"
#include "Source.h"

#include "engine/storage/Files.h"
#include "engine/values/Exception.h"
#include "engine/values/Format.h"

#include <gtest/gtest.h>

using namespace Wirecat;
using namespace Wirecat::FlowGameSystem;

namespace {

constexpr int Budget = 2000;

// A pair's place in the list becomes its colour, so swapping two entries numbers them anew.
LevelData Pairs(int width, int height, const std::vector<std::pair<Cell, Cell>>& pairs) {
    LevelData level(width, height);
    for (int pair = 0; pair < static_cast<int>(pairs.size()); ++pair) {
        level.Endpoints.push_back({pairs[pair].first, {pair}});
        level.Endpoints.push_back({pairs[pair].second, {pair}});
    }
    return level;
}

// Walls and bridges aren't written out, so a difference in those alone shows here only if it
// changes the hash.
std::string Describe(const LevelData& level) {
    std::string text = level.LayoutHash;
    for (const EndpointChip& chip : level.Endpoints) {
        text += Format(" {0},{1}:", chip.Cell.x, chip.Cell.y);
        for (const int color : chip.Colors) text += Format("{0}.", color);
    }
    for (const PathSolution& solution : level.Solutions) {
        text += Format(" | {0}", solution.ColorId);
        for (const CellStep& step : solution.Steps) text += Format(" {0},{1}", step.Cell.x, step.Cell.y);
    }
    return text;
}

std::unique_ptr<BaseFlowGenerator> Make(int seed, int walls, int shared) {
    std::unique_ptr<BaseFlowGenerator> generator;
    if (walls > 0) {
        auto walled = std::make_unique<FlowGeneratorRearrangerWithObstaclesAndWalls>(seed);
        walled->WallsPairsToSpawn = walls;
        generator = std::move(walled);
    } else {
        generator = std::make_unique<FlowGeneratorRearrangerWithObstacles>(seed);
    }
    // Set on either kind of generator before Generate is called; 0 asks for no shared chips.
    generator->TwoColorMaxPerLevel = shared;
    return generator;
}

}

TEST(SeedSequence, GivesTheNumbersThatLevelsAreRememberedBy) {
    SeedSequence zero(0), answer(42), least(std::numeric_limits<int>::min()), most(std::numeric_limits<int>::max());
    for (const int number : {1559595546, 1755192844, 1649316166}) EXPECT_EQ(zero.Next(), number);
    for (const int number : {66, 14, 12, 52, 16}) EXPECT_EQ(answer.Int(100), number);
    // The lowest int has no positive counterpart, and here it starts like the highest.
    EXPECT_EQ(least.Next(), most.Next());
}

TEST(LayoutHash, IsTheSameHoweverABoardIsTurnedAndNumbered) {
    EXPECT_EQ(ComputeSymmetryAwareHash(Pairs(2, 2, {})), "ABBCF01FDD99ED2F");
    EXPECT_EQ(ComputeSymmetryAwareHash(Pairs(2, 2, {{{0, 0}, {1, 0}}})), "F4A4B7D80BE67BC6");
    EXPECT_EQ(ComputeSymmetryAwareHash(Pairs(3, 2, {{{0, 0}, {2, 0}}, {{0, 1}, {2, 1}}})), "7767EC567B26C53D");
    // The second board is the first one mirrored, with its pairs swapped: x becomes 2 - y and y
    // becomes 3 - x. So 3,2 goes to 0,0 and 1,1 to 1,2, which makes the first board's second pair
    // the second board's first.
    EXPECT_EQ(ComputeSymmetryAwareHash(Pairs(4, 3, {{{0, 0}, {2, 0}}, {{3, 2}, {1, 1}}})),
              ComputeSymmetryAwareHash(Pairs(3, 4, {{{0, 0}, {1, 2}}, {{2, 3}, {2, 1}}})));
}

TEST(LevelData, WallsCloseTheEdgesBesideThem) {
    LevelData level(6, 6);
    // A wall standing along y closes the edges towards smaller x, here between x 2 and 3 in rows 1
    // and 2. One lying along x closes those towards smaller y, here between y 3 and 4. A wall of
    // one cell closes its edge to 1,2 too.
    level.Walls = {{{3, 1}, {3, 2}}, {{0, 4}, {2, 4}}, {{2, 2}, {2, 2}}};
    const std::tuple<Cell, Cell, bool> cases[] = {{{2, 1}, {3, 1}, true},  {{3, 2}, {2, 2}, true}, {{3, 1}, {4, 1}, false},
                                                  {{3, 1}, {3, 2}, false}, {{1, 3}, {1, 4}, true}, {{3, 3}, {3, 4}, false},
                                                  {{1, 4}, {1, 5}, false}, {{1, 2}, {2, 2}, true}, {{0, 0}, {1, 1}, true},
                                                  {{0, 0}, {-1, 0}, true}, {{0, 0}, {0, 0}, true}};
    // Cells that aren't neighbours, a cell off the board and a cell with itself count as closed.
    // The answer must be the same in both directions.
    for (const auto& [a, b, isClosed] : cases) {
        EXPECT_EQ(level.HasWallBetween(a, b), isClosed) << a.x << "," << a.y << " to " << b.x << "," << b.y;
        EXPECT_EQ(level.HasWallBetween(b, a), isClosed);
    }
}

TEST(FlowGenerators, MakeLevelsThatTheirSolutionsFillAndTheirSeedsRepeat) {
    // Board, pairs, walls, chips that two pairs share.
    const std::tuple<int, int, int, int> kinds[] = {{5, 5, 0, 1}, {6, 6, 0, 2}, {7, 7, 2, 3}, {8, 8, 3, 3}, {2, 5, 0, 0}, {10, 9, 2, 3}};
    // Five pairs can't stand on the four cells of the 2 by 2 board, yet a level is still expected
    // there, so the number of pairs is a wish and not a promise.
    for (const auto& [size, pairs, walls, shared] : kinds) {
        int withShared = 0;
        std::set<std::string> layouts;
        for (int seed = 1; seed <= 150; ++seed) {
            const auto level = Make(seed, walls, shared)->Generate({size, size}, pairs, Budget);
            ASSERT_TRUE(level) << size << ", seed " << seed;
            ASSERT_TRUE(IsWonByItsSolution(*level)) << size << ", seed " << seed << ": " << Describe(*level);
            // A fresh generator with the same seed must give the same level, since the first has
            // already drawn from its numbers.
            ASSERT_EQ(Describe(*level), Describe(*Make(seed, walls, shared)->Generate({size, size}, pairs, Budget)));
            withShared += std::ranges::any_of(level->Endpoints, &EndpointChip::IsShared);
            layouts.insert(level->LayoutHash);
        }
        // Four cells allow too few layouts for the counts below.
        if (size < 5) continue;
        EXPECT_GT(layouts.size(), 100u) << size;
        EXPECT_GT(withShared, 50) << size;
    }
}

TEST(FlowGenerators, AreBuiltFromTheNumbersThatDevelopersChoose) {
    for (const auto& constructor : MarkedGenerators()) {
        std::vector<std::string> values;
        // The other parameters keep the values they are offered with.
        for (const auto& parameter : constructor.Parameters) values.push_back(parameter.Name == "seed" ? "7" : parameter.Value);
        EXPECT_EQ(constructor.Create(values)->Seed, 7) << constructor.ClassName;
        values.front() = "seven";
        // A text that can't be read must throw and not quietly build a generator with some other
        // number.
        EXPECT_THROW(constructor.Create(values), Exception);
    }
}

TEST(FlowGenerators, GiveNoLayoutThatHasBeenSeen) {
    std::set<std::string> seen;
    const auto level = FlowGeneratorRearranger(7).Generate({6, 6}, 5, Budget, &seen);
    ASSERT_TRUE(level);
    // Generate writes to the set as well as reading it, so the second call with seed 7 finds its
    // layout taken and gives no level.
    EXPECT_EQ(seen, std::set{level->LayoutHash});
    EXPECT_FALSE(FlowGeneratorRearranger(7).Generate({6, 6}, 5, Budget, &seen));
    // A board one cell wide is a wrong argument and throws, unlike a search that finds nothing.
    EXPECT_THROW((void)FlowGeneratorRearranger(7).Generate({1, 5}, 1, Budget), ArgumentException);
}

TEST(LevelJson, KeepsALevelAndRefusesWhatIsNone) {
    const LevelData made = ReadLevel(Files::Read(BuiltAssets / "data/FlowGame/Variant3.json"));
    EXPECT_TRUE(IsWonByItsSolution(made)) << "over its bridge";
    // Compares what was written with itself after another round, so the file's own spacing doesn't
    // matter.
    EXPECT_EQ(WriteLevel(ReadLevel(WriteLevel(made))), WriteLevel(made));
    // In turn: no text, no size, no height, an object without a kind, a chip at x 2 on a board two
    // wide, and a wall that reaches y 2 on a board two high.
    for (const char* text :
         {"", "{}", R"({"Width": 3, "Height": 0})", R"({"Width": 2, "Height": 2, "Objects": [{"Cell": {"x": 1, "y": 1}}]})",
          R"({"Width": 2, "Height": 2, "Objects": [{"kind": "endpoint", "Cell": {"x": 2, "y": 0}, "Colors": [1]}]})",
          R"({"Width": 2, "Height": 2, "Walls": [{"A": {"x": 0, "y": 0}, "B": {"x": 0, "y": 2}}]})"})
        EXPECT_THROW((void)ReadLevel(text), Exception) << text;
}

TEST(FlowGenerators, FindLinesOverBridgesAndAroundWalls) {
    const auto plain = FlowGeneratorRoutedFeatures(1).Generate({5, 5}, 3, Budget);
    // With no feature allowed the seed changes nothing.
    EXPECT_EQ(Describe(*plain), Describe(*FlowGeneratorRoutedFeatures(2).Generate({5, 5}, 3, Budget)));
    EXPECT_EQ(plain->Solutions[1].Steps.back().Cell, (Cell{3, 3}));
    EXPECT_TRUE(FlowGeneratorRoutedFeatures(1).Generate({2, 2}, 4, Budget));
    EXPECT_FALSE(FlowGeneratorRoutedFeatures(1).Generate({2, 2}, 5, Budget)) << "with more pairs than cells";

    int bridges = 0, shared = 0;
    for (int seed = 1; seed <= 300; ++seed) {
        FlowGeneratorRoutedFeatures generator(seed);
        generator.AllowBridges = generator.AllowMultiChips = true;
        // Even seeds get walls too, so both kinds are tried.
        generator.AllowWalls = seed % 2 == 0;
        const auto level = generator.Generate({4, 4}, 3, Budget);
        // A seed may find no level here. The two counts after the loop make sure that it didn't
        // skip them all.
        if (!level) continue;
        bridges += !level->Bridges.empty();
        shared += std::ranges::any_of(level->Endpoints, &EndpointChip::IsShared);
        ASSERT_TRUE(IsWonByItsSolution(*level)) << "seed " << seed << ": " << Describe(*level);
    }
    EXPECT_GT(bridges, 0);
    EXPECT_GT(shared, 0);
}
