/*
 * Makes levels by trial: walls, bridges and chips are put at random, and then Router looks for a
 * line for each pair by backtracking. Generate repeats this with fewer features until a layout
 * comes out whose hash is new, or the attempts or the time run out. Without any features the level
 * is cut from a serpentine, with no search. Walls come before bridges and both before chips, as
 * the later ones avoid the earlier, and Router copies the level, so it must be made last.
 */
#include "Core/FlowGame/Levels/FlowGeneratorRoutedFeatures.h"

#include "Core/FlowGame/Levels/LayoutHash.h"
#include "Core/FlowGame/Play/PlayState.h"

namespace Wirecat::FlowGameSystem {

namespace {

using Time = std::chrono::steady_clock;

constexpr int WallTries = 64, BridgeTries = 128, ChipTries = 200;

bool IsUnderWall(const LevelData& level, Cell cell) {
    return std::ranges::any_of(level.Walls, [cell](const Wall& wall) {
        const std::vector<Cell> cells = wall.SpannedCells();
        return std::ranges::find(cells, cell) != cells.end();
    });
}

// Lays a line for each pair, one after the other. One that lies is never moved again.
class Router {
public:
    Router(const LevelData& level, SeedSequence& random, Time::time_point end)
        : _board(std::make_shared<const LevelData>(level)), _occupancy(level), _random(random), _end(end) {}

    // Says whether all are joined and no cell is left that a line could reach.
    bool RouteAll() {
        std::vector<std::tuple<int, std::int32_t, int>> order;
        for (const auto& [pair, chips] : _board.Pairs()) {
            const int distance = std::abs(chips.first.x - chips.second.x) + std::abs(chips.first.y - chips.second.y);
            order.emplace_back(distance, _random.Next(), pair);
        }
        std::ranges::sort(order);
        for (const auto& [distance, chance, pair] : order) {
            const auto& [from, to] = *_board.Pairs().Find(pair);
            PathSolution& line = Lines.emplace_back(pair);
            line.Steps.push_back({from, 0});
            if (!Search(line, from, to)) return false;
        }
        const LevelData& level = _board.Level();
        for (int i = 0; i < level.Width * level.Height; ++i) {
            if (_board.IsToFill(level.At(i)) && _occupancy.IsFree(level.At(i))) return false;
        }
        return true;
    }

    bool Crosses(Cell cell) const { return !_occupancy.IsFree(cell); }

    std::vector<PathSolution> Lines;

private:
    // Lane 1 is for a step up or down, lane 0 for one to the side. Off a bridge Search uses lane 0
    // throughout.
    static int LaneInto(Cell from, Cell to) { return from.x == to.x ? 1 : 0; }

    // Goes on from the line's last cell, depth first, and takes a step back when no way leads to
    // the goal. At the start, before is the chip itself. When the time is up each further call
    // fails at once, so the search unwinds and the line is undone down to its first chip.
    bool Search(PathSolution& line, Cell before, Cell goal) {
        if (Time::now() > _end) return false;
        const Cell from = line.Steps.back().Cell;
        if (from == goal) return true;
        std::array<Cell, 4> ways = from.Neighbours();
        for (int left = static_cast<int>(ways.size()); left > 1; --left) std::swap(ways[_random.Int(left)], ways[left - 1]);
        for (const Cell to : ways) {
            const int lane = _board.Level().InBounds(to) && _board.IsBridgeCell(to) ? LaneInto(from, to) : 0;
            if (!CanGo(line, before, from, to, goal, lane)) continue;
            line.Steps.push_back({to, lane});
            // The goal's cell is not marked here, so stepping back must not clear it either.
            if (to != goal) _occupancy.Set(to, line.ColorId, lane);
            if (Search(line, from, goal)) return true;
            if (to != goal) _occupancy.Clear(to, lane);
            line.Steps.pop_back();
        }
        return false;
    }

    // On the first step before equals from, which has no direction to keep. The bridge check
    // doesn't concern it, because PlaceChips puts no chip on a bridge.
    bool CanGo(const PathSolution& line, Cell before, Cell from, Cell to, Cell goal, int lane) const {
        if (!_board.IsAdjacent(from, to) || _board.IsWallCell(to)) return false;
        // A line goes straight over a bridge.
        if (_board.IsBridgeCell(from) && LaneInto(before, from) != LaneInto(from, to)) return false;
        if (_board.ChipAt(to)) return to == goal;
        // The line may not come back to a cell it already holds, so it can't cross itself, even on
        // a bridge. Another pair's line only blocks the lane it uses.
        return std::ranges::find(line.Steps, to, &CellStep::Cell) == line.Steps.end() && _occupancy.Get(to, lane) == NoPair;
    }

    BoardState _board;
    OccupancyGrid _occupancy;
    SeedSequence& _random;
    Time::time_point _end;
};

}

std::optional<LevelData> FlowGeneratorRoutedFeatures::Generate(Cell size, int pairs, int timeBudgetMs, std::set<std::string>* seenHashes) {
    const auto end = Time::now() + std::chrono::milliseconds(timeBudgetMs);
    const bool isPlain = !AllowWalls && !AllowBridges && !AllowMultiChips;
    // CutSerpentine draws nothing at random, so a second attempt would give the same board. The
    // first attempt doesn't look at the clock.
    for (int attempt = 0; attempt < (isPlain ? 1 : MaxRetries) && (attempt == 0 || Time::now() < end); ++attempt) {
        std::optional<LevelData> level = isPlain ? CutSerpentine(size, pairs) : Route(size, pairs, attempt);
        if (!level) continue;
        level->LayoutHash = ComputeSymmetryAwareHash(*level);
        if (!seenHashes || seenHashes->insert(level->LayoutHash).second) return level;
    }
    return std::nullopt;
}

std::optional<LevelData> FlowGeneratorRoutedFeatures::CutSerpentine(Cell size, int pairs) {
    LevelData level(size.x, size.y);
    const int cells = size.x * size.y;
    if (pairs > cells) return std::nullopt;
    int next = 0;
    for (int pair = 0; pair < pairs; ++pair) {
        PathSolution& line = level.Solutions.emplace_back(pair);
        // The remainder goes to the first pairs, one cell each: 9 cells for 2 pairs make lines of
        // 5 and 4.
        for (int left = cells / pairs + (pair < cells % pairs); left > 0; --left, ++next) {
            const Cell cell = level.At(next);
            // Odd rows run from right to left, so that each cell is beside the one before. On a
            // board 3 wide, index 3 becomes column 2 of row 1, right under index 2.
            line.Steps.push_back({cell.y % 2 ? Cell{size.x - 1 - cell.x, cell.y} : cell, 0});
        }
        for (const CellStep& end : {line.Steps.front(), line.Steps.back()}) level.Endpoints.push_back({end.Cell, {pair}});
    }
    return level;
}

std::optional<LevelData> FlowGeneratorRoutedFeatures::Route(Cell size, int pairs, int attempt) {
    if (size.x < 2 || size.y < 2) return std::nullopt;
    LevelData level(size.x, size.y);
    // Attempt 0 has walls and bridges where allowed, attempt 1 only bridges, and later ones
    // neither. Shared chips stay allowed throughout.
    if (AllowWalls && attempt == 0) SampleWalls(level);
    if (AllowBridges && attempt <= 1) SampleBridges(level);
    if (!PlaceChips(level, pairs)) return std::nullopt;

    Router router(level, _rng, Time::now() + std::chrono::milliseconds(RouteTimeMs));
    if (!router.RouteAll()) return std::nullopt;
    // Noted before the unused bridges go, so that a level which had none from the start still
    // passes.
    const bool hadBridges = !level.Bridges.empty();
    std::erase_if(level.Bridges, [&](const Bridge& bridge) { return !router.Crosses(bridge.Cell); });
    if (RequireBridgeUsage && hadBridges && level.Bridges.empty()) return std::nullopt;
    level.Solutions = std::move(router.Lines);
    return level;
}

void FlowGeneratorRoutedFeatures::SampleWalls(LevelData& level) {
    for (int left = WallTries; left > 0 && static_cast<int>(level.Walls.size()) < MaxWallSegments; --left) {
        const bool isRow = _rng.Flip();
        const int along = isRow ? level.Width : level.Height, across = isRow ? level.Height : level.Width;
        if (along < 4 || across < 3) return;
        const int line = _rng.Int(1, across - 1), from = _rng.Int(0, along - 2), to = _rng.Int(from + 1, along - 1);
        level.Walls.push_back(isRow ? Wall{{from, line}, {to, line}} : Wall{{line, from}, {line, to}});
    }
}

void FlowGeneratorRoutedFeatures::SampleBridges(LevelData& level) {
    for (int left = BridgeTries; left > 0 && static_cast<int>(level.Bridges.size()) < MaxBridges; --left) {
        // The max keeps the range from being empty on a side of 2 cells, where it leaves column or
        // row 1.
        const Cell cell{_rng.Int(1, std::max(2, level.Width - 1)), _rng.Int(1, std::max(2, level.Height - 1))};
        if (!level.IsBridgeCell(cell) && !IsUnderWall(level, cell)) level.Bridges.push_back({cell});
    }
}

bool FlowGeneratorRoutedFeatures::PlaceChips(LevelData& level, int pairs) {
    for (int pair = 0; pair < pairs; ++pair) {
        for (int end = 0; end < 2; ++end) {
            int left = ChipTries;
            for (bool isPlaced = false; !isPlaced; --left) {
                if (left == 0) return false;
                const Cell cell{_rng.Int(level.Width), _rng.Int(level.Height)};
                // A cell that has a chip can only be taken by sharing it. The chip must have one
                // pair so far, and not this one, or both ends of the pair would lie in one cell.
                const auto chip = std::ranges::find(level.Endpoints, cell, &EndpointChip::Cell);
                isPlaced = !level.IsBridgeCell(cell) && !IsUnderWall(level, cell);
                if (chip == level.Endpoints.end()) {
                    if (isPlaced) level.Endpoints.push_back({cell, {pair}});
                } else if ((isPlaced = AllowMultiChips && !chip->IsShared() && !chip->Has(pair))) {
                    chip->Colors.push_back(pair);
                }
            }
        }
    }
    return true;
}

}
