/*
 * Makes levels from seeds for the four difficulties and checks that each is won by its own
 * solution, is made fast enough, and that the effort grows from one difficulty to the next. The
 * first test takes consecutive seeds; the second has each configuration look for its hardest
 * boards, as a longer streak does. An environment variable makes the first test larger and has it
 * print its figures.
 */
#include "Core/FlowGame/Difficulties.h"
#include "Core/FlowGame/FlowSolver.h"
#include "Core/FlowGame/Levels/LevelEffort.h"

#include <gtest/gtest.h>

using namespace Wirecat;
using namespace Wirecat::Core::FlowGame;
using namespace Wirecat::FlowGameSystem;

namespace {

// LEVELS=25000 tries so many of each difficulty, and tells what they are like.
const char* const AskedFor = std::getenv("LEVELS");
// Has to stay below AskedFor: both are set before main() in the order in which they are written.
const int Levels = AskedFor ? std::atoi(AskedFor) : 60;

// The mean effort of six levels. The streak comes in only through the number of boards among which
// the hardest is looked for.
double EffortOf(const DifficultyConfig& config, int streak) {
    constexpr int levels = 6, distance = 1000;
    int effort = 0;
    for (int i = 1; i <= levels; ++i) {
        // The searches begin at 1000, 2000 and so on, well apart, so that they don't all find the
        // same board.
        const auto seed = config.FindHardest(i * distance, config.PlayParameters(streak).Boards);
        effort += MeasureEffort(*config.Generate(seed.value())).Total();
    }
    return static_cast<double>(effort) / levels;
}

}

TEST(Difficulties, EveryLevelIsWonByItsSolutionAndMadeInTime) {
    for (int tier = 0; tier < 4; ++tier) {
        const DifficultyConfig& config = ConfigOf(static_cast<Difficulty>(tier));
        std::vector<double> times;
        LevelEffort sum;
        for (int seed = 1; seed <= Levels; ++seed) {
            const auto begin = std::chrono::steady_clock::now();
            const auto level = config.Generate(seed);
            // Only the making of the level lies between the two readings; solving and measuring it
            // are not counted.
            times.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count());
            // Stops the test, as the level is used right afterwards.
            ASSERT_TRUE(level) << "difficulty " << tier << ", seed " << seed;
            ASSERT_TRUE(IsWonByItsSolution(*level)) << "difficulty " << tier << ", seed " << seed;
            const LevelEffort effort = MeasureEffort(*level);
            sum.Forced += effort.Forced;
            sum.Free += effort.Free;
            sum.Turns += effort.Turns;
            sum.LongestLine += effort.LongestLine;
        }
        // Sorted, the middle entry is the median and the last one the longest.
        std::ranges::sort(times);
        const auto mean = [&](int all) { return static_cast<double>(all) / Levels; };
        if (AskedFor)
            std::cout << "difficulty " << tier << ": median " << times[times.size() / 2] << " ms, longest " << times.back()
                      << " ms; forced " << mean(sum.Forced) << ", free " << mean(sum.Free) << ", turns " << mean(sum.Turns)
                      << ", longest line " << mean(sum.LongestLine) << '\n';
        // In milliseconds. The median keeps the usual level quick, while a rare slow seed may take
        // up to two seconds.
        EXPECT_LT(times[times.size() / 2], 100);
        EXPECT_LT(times.back(), 2000);
    }
}

TEST(Difficulties, LevelsGetHarderWithEachTierAndWithLongRows) {
    double before = 0;
    for (int tier = 0; tier < 4; ++tier) {
        const DifficultyConfig& config = ConfigOf(static_cast<Difficulty>(tier));
        // No streak, a middle one and a long one, each of which must be strictly harder than the
        // one before.
        const double first = EffortOf(config, 0), later = EffortOf(config, 3), last = EffortOf(config, 6);
        EXPECT_GT(first, before);
        EXPECT_GT(later, first);
        EXPECT_GT(last, later);
        // Tiers are compared only by their start. A long streak in an easy one may well be harder
        // than the beginning of the next.
        before = first;
        // No streak may cut the moves below the number of pairs to be joined.
        for (const LevelPlayParameters& play : config.Streaks) EXPECT_GE(play.MovesCount, config.PairsCount);
    }
}
