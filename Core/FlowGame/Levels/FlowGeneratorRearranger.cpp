/*
 * Fills a board by cutting one line through its cells into consecutive pieces, one for each pair,
 * which the base class then rearranges and gives chips. Slice picks the lengths at random, and
 * Refine runs only after PlaceChips has accepted the layout.
 */
#include "Core/FlowGame/Levels/FlowGeneratorRearranger.h"

#include "engine/values/Exception.h"

namespace Wirecat::FlowGameSystem {

namespace {

// How much longer than the average a piece may be, and how much the longer ones are favoured.
constexpr double LongestOfAverage = 1.4, Favour = 5.0 / 7;

}

std::optional<LevelData> FlowGeneratorRearranger::Generate(Cell size, int pairs, int timeBudgetMs, std::set<std::string>* seenHashes) {
    if (size.x < 2 || size.y < 2) throw ArgumentException("Board must be > 1x1");
    const auto end = std::chrono::steady_clock::now() + std::chrono::milliseconds(timeBudgetMs);
    const int cells = size.x * size.y;

    Draft draft(size);
    const std::vector<Cell> serpentine = DrawSerpentine(draft.Level);
    TakeSegments(draft, serpentine, Slice(cells, std::clamp(pairs, 1, cells / 2)));
    RearrangeByEndpointSwaps(draft, end);
    if (!PlaceChips(draft, seenHashes)) return std::nullopt;
    Refine(draft);
    return Finish(std::move(draft));
}

std::vector<BaseFlowGenerator::Segment> FlowGeneratorRearranger::Slice(int cells, int pairs) {
    // Where MinLength doesn't fit for all pairs, the average serves, but never less than 2.
    // Generate allows at most cells / 2 pairs, so that much is there.
    const int shortest = MinLength * pairs <= cells ? MinLength : std::max(2, cells / pairs);
    const double longestWish = std::min<double>(cells, std::max<double>(shortest, static_cast<double>(cells) / pairs * LongestOfAverage));
    const int longest = std::max(shortest, static_cast<int>(std::ceil(longestWish)));

    std::vector<Segment> segments;
    int start = 0;
    for (int left = pairs; left > 0; --left) {
        const int rest = cells - start;
        // These bounds leave each later piece between the shortest and the longest length. With 36
        // cells, 6 pairs and a shortest length of 3, longest is 9 (6 * 1.4 = 8.4, rounded up), so
        // the first piece gets 3 to 9 cells.
        const int from = std::max(shortest, rest - longest * (left - 1)), to = std::min(longest, rest - shortest * (left - 1));
        int length = rest / left;
        if (from <= to) length = from + std::min(static_cast<int>(std::pow(_rng.Unit(), Favour) * (to - from + 1)), to - from);
        segments.emplace_back(start, start + length - 1);
        start += length;
    }
    segments.back().second = cells - 1;
    return segments;
}

void FlowGeneratorRearrangerWithObstacles::Refine(Draft& draft) {
    // The level's own numbers go on as if nobody had shuffled.
    SeedSequence order(Seed);
    EnsureTwoColorChips(draft, order);
}

}
