/*
 * Builds boards with walls in independent tries and gives back the first that works. Each try lays
 * random walls, draws a line around them, splits it into runs wherever it can't go on, shares the
 * pairs out among the runs and cuts these into pieces for the base class to rearrange. Segments
 * are indexes into that line, not into the board, so they are only good with the serpentine they
 * were made from.
 */
#include "Core/FlowGame/Levels/FlowGeneratorRearrangerWithObstaclesAndWalls.h"

namespace Wirecat::FlowGameSystem {

namespace {

constexpr int Tries = 60, TriesPerWall = 200, MoreMilliseconds = 120;

int LengthOf(const std::pair<int, int>& run) { return run.second - run.first + 1; }

// A wall may touch the board's edge with one end, and no other wall.
bool IsWallGood(const Wall& wall, const LevelData& level) {
    const std::vector<Cell> cells = wall.SpannedCells();
    // A wall along an edge has at least two cells there and is refused. Only a shared cell counts
    // as touching, so walls in neighbouring cells pass.
    const auto atEdge = std::ranges::count_if(
        cells, [&](Cell cell) { return cell.x == 0 || cell.y == 0 || cell.x == level.Width - 1 || cell.y == level.Height - 1; });
    return atEdge <= 1 && std::ranges::none_of(level.Walls, [&](const Wall& other) {
               return std::ranges::any_of(other.SpannedCells(), [&](Cell cell) { return std::ranges::find(cells, cell) != cells.end(); });
           });
}

}

std::optional<LevelData> FlowGeneratorRearrangerWithObstaclesAndWalls::Generate(Cell size, int pairs, int timeBudgetMs,
                                                                                std::set<std::string>* seenHashes) {
    if (size.x < 2 || size.y < 2) return std::nullopt;
    for (int i = 0; i < Tries; ++i) {
        if (auto level = Try(size, pairs, timeBudgetMs, seenHashes)) return level;
    }
    return std::nullopt;
}

std::optional<LevelData> FlowGeneratorRearrangerWithObstaclesAndWalls::Try(Cell size, int pairs, int timeBudgetMs,
                                                                           std::set<std::string>* seenHashes) {
    // The clock starts anew in each try, so the budget holds for one try and not for all of
    // Generate.
    const auto end = std::chrono::steady_clock::now() + std::chrono::milliseconds(timeBudgetMs + MoreMilliseconds);
    Draft draft(size);
    GenerateWalls(draft.Level);
    std::set<int> blocked;
    for (const Wall& wall : draft.Level.Walls) {
        for (const Cell cell : wall.SpannedCells()) blocked.insert(draft.Level.Idx(cell));
    }

    const std::vector<Cell> serpentine = DrawSerpentine(draft.Level, blocked);
    const std::vector<Segment> runs = BuildRuns(serpentine, draft.Level);
    const std::vector<int> shares = AllocatePairsPerRun(runs, std::max(pairs, 1));
    if (shares.empty()) return std::nullopt;
    TakeSegments(draft, serpentine, SliceRuns(runs, shares));
    // Only cells under walls may be without an owner. A run that got no pair leaves its cells
    // Free, and then the next try draws new walls.
    if (std::ranges::count(draft.Owners, Free) != static_cast<std::ptrdiff_t>(blocked.size())) return std::nullopt;

    RearrangeByEndpointSwaps(draft, end);
    if (!PlaceChips(draft, seenHashes)) return std::nullopt;
    EnsureTwoColorChips(draft, _rng);
    return Finish(std::move(draft));
}

void FlowGeneratorRearrangerWithObstaclesAndWalls::GenerateWalls(LevelData& level) {
    for (int left = WallsPairsToSpawn * TriesPerWall; left > 0 && static_cast<int>(level.Walls.size()) < WallsPairsToSpawn; --left) {
        const bool isHorizontal = _rng.Flip();
        const int along = isHorizontal ? level.Width : level.Height, across = isHorizontal ? level.Height : level.Width;
        const int length = _rng.Int(2, std::max(2, along - MaxWallLenOffsetFromRow) + 1);
        const int line = _rng.Int(across), start = _rng.Int(along - length + 1), last = start + length - 1;
        const Wall wall = isHorizontal ? Wall{{start, line}, {last, line}} : Wall{{line, start}, {line, last}};
        if (IsWallGood(wall, level)) level.Walls.push_back(wall);
    }
}

std::vector<BaseFlowGenerator::Segment> FlowGeneratorRearrangerWithObstaclesAndWalls::BuildRuns(const std::vector<Cell>& serpentine,
                                                                                                const LevelData& level) {
    std::vector<Segment> runs;
    for (int i = 0; i < static_cast<int>(serpentine.size()); ++i) {
        // HasWallBetween is also true for cells that aren't neighbours, so a run ends at a jump of
        // the line as well as at a wall.
        if (i == 0 || level.HasWallBetween(serpentine[i - 1], serpentine[i]))
            runs.emplace_back(i, i);
        else
            runs.back().second = i;
    }
    return runs;
}

std::vector<int> FlowGeneratorRearrangerWithObstaclesAndWalls::AllocatePairsPerRun(const std::vector<Segment>& runs, int pairs) {
    // Room is counted run by run, as a piece can't span two: with a MinLength of 3, runs of 5 and
    // 4 cells hold two pairs, though 9 cells in one run would hold three.
    int cells = 0, room = 0;
    for (const Segment& run : runs) {
        cells += LengthOf(run);
        room += LengthOf(run) / MinLength;
    }
    pairs = std::min(pairs, room);
    if (pairs <= 0) return {};

    std::vector<int> shares;
    std::vector<std::pair<double, std::size_t>> fractions;
    int given = 0;
    for (const Segment& run : runs) {
        const double exact = static_cast<double>(LengthOf(run)) * pairs / cells;
        const int most = LengthOf(run) / MinLength;
        fractions.emplace_back(exact - std::floor(exact), shares.size());
        // A run that can hold a pair gets at least one, since otherwise its cells would stay
        // empty. This may give out too many, and the loop below takes them back, beginning with
        // the last run.
        shares.push_back(most < 1 ? 0 : std::min(most, std::max(1, static_cast<int>(exact))));
        given += shares.back();
    }
    for (auto share = shares.rbegin(); share != shares.rend() && given > pairs; ++share) {
        if (*share == 0) continue;
        --*share;
        --given;
    }
    // Rounding down can leave pairs over, and they go to the largest fractions first. Runs of 10
    // and 14 cells with 5 pairs have 2.08 and 2.92, so both start with 2 and the second gets the
    // fifth.
    std::ranges::stable_sort(fractions, std::greater(), &std::pair<double, std::size_t>::first);
    for (const auto& [fraction, run] : fractions) {
        if (given >= pairs) break;
        if (shares[run] >= LengthOf(runs[run]) / MinLength) continue;
        ++shares[run];
        ++given;
    }
    return given == pairs ? shares : std::vector<int>();
}

std::vector<BaseFlowGenerator::Segment> FlowGeneratorRearrangerWithObstaclesAndWalls::SliceRuns(const std::vector<Segment>& runs,
                                                                                                const std::vector<int>& pairs) {
    std::vector<Segment> segments;
    for (std::size_t i = 0; i < runs.size(); ++i) {
        if (pairs[i] == 0) continue;
        std::vector<int> lengths(pairs[i], MinLength);
        // The cells beyond MinLength are dealt out singly, so the pieces use up the whole run.
        // There can't be fewer than none, because a share is at most the run's length / MinLength.
        for (int left = LengthOf(runs[i]) - pairs[i] * MinLength; left > 0; --left) ++lengths[_rng.Int(pairs[i])];
        int start = runs[i].first;
        for (const int length : lengths) {
            segments.emplace_back(start, start + length - 1);
            start += length;
        }
    }
    return segments;
}

}
