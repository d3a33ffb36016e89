/*
 * Holds the steps from which the derived generators build a level. A serpentine of cells is cut
 * into paths, the paths trade end cells, chips are put on their ends, some paths are led on to
 * another's chip, and the paths are written down as the solution. The order matters: PlaceChips
 * reads the final ends of the paths, EnsureTwoColorChips looks for the chips it has placed, and
 * Finish moves the level out of the draft. A path's index in Paths is its color, and Owners has to
 * agree with Paths for as long as cells are traded.
 */
#include "Core/FlowGame/Levels/BaseFlowGenerator.h"

#include "Core/FlowGame/Levels/LayoutHash.h"

namespace Wirecat::FlowGameSystem {

namespace {

constexpr int SwapsPerCell = 100, MergesPerPair = 20, DrawsForOther = 8;

template <class Path> int End(const Path& path, bool atHead) { return atHead ? path.front() : path.back(); }
template <class Path> void Add(Path& path, bool atHead, int cell) { atHead ? path.push_front(cell) : path.push_back(cell); }
template <class Path> void Drop(Path& path, bool atHead) { atHead ? path.pop_front() : path.pop_back(); }

}

std::vector<Cell> BaseFlowGenerator::DrawSerpentine(const LevelData& level, const std::set<int>& leftOut) {
    // Each draw moves the sequence on, so another number or order of draws would give other levels
    // for the same seed.
    const bool byColumns = _rng.Flip(), flipX = _rng.Flip(), flipY = _rng.Flip();
    const int lines = byColumns ? level.Width : level.Height, length = byColumns ? level.Height : level.Width;
    std::vector<Cell> cells;
    for (int i = 0; i < lines; ++i) {
        const int line = (byColumns ? flipX : flipY) ? lines - 1 - i : i;
        // Every second line runs the other way, so that the walk never jumps: three columns by
        // rows, without flips, give (0,0), (1,0), (2,0), then (2,1), (1,1), (0,1).
        const bool backwards = (i % 2 == 1) != (byColumns ? flipY : flipX);
        for (int k = 0; k < length; ++k) {
            const int along = backwards ? length - 1 - k : k;
            const Cell cell = byColumns ? Cell{line, along} : Cell{along, line};
            // Where a cell is left out, two cells that follow each other in the list may not touch
            // on the board.
            if (!leftOut.contains(level.Idx(cell))) cells.push_back(cell);
        }
    }
    return cells;
}

// Segments must lie within the serpentine, hold at least one position and not overlap: later steps
// read both ends of each path, and a cell has one owner.
void BaseFlowGenerator::TakeSegments(Draft& draft, const std::vector<Cell>& serpentine, const std::vector<Segment>& segments) {
    for (const auto& [start, end] : segments) {
        const int color = static_cast<int>(draft.Paths.size());
        Path& path = draft.Paths.emplace_back();
        for (int i = start; i <= end; ++i) {
            path.push_back(draft.Level.Idx(serpentine[i]));
            draft.Owners[path.back()] = color;
        }
    }
}

void BaseFlowGenerator::RearrangeByEndpointSwaps(Draft& draft, std::chrono::steady_clock::time_point end) {
    const auto cells = std::ranges::count_if(draft.Owners, [](int owner) { return owner != Free; });
    // 30 cells allow 3000 tries, and the clock may end them sooner. A line that is too short to
    // give a cell uses up a try as well.
    for (auto left = cells * SwapsPerCell; left > 0 && std::chrono::steady_clock::now() < end; --left) {
        const int color = _rng.Int(static_cast<int>(draft.Paths.size()));
        if (draft.Paths[color].size() <= MinLength) continue;
        const bool atHead = !_rng.Flip();
        if (!TryOneEndSwap(draft, color, atHead)) TryOneEndSwap(draft, color, !atHead);
    }
}

// Gives an end of a line to a line that ends beside it. Neither may touch itself there afterwards, or it could be shortened.
bool BaseFlowGenerator::TryOneEndSwap(Draft& draft, int color, bool atHead) {
    Path& path = draft.Paths[color];
    if (path.size() <= MinLength) return false;
    const int cell = End(path, atHead);

    struct Taker {
        int Color;
        bool AtHead;
    };
    std::vector<Taker> takers;
    // A taker must have one of its own ends beside the cell with no wall between, because a line
    // can only grow at its ends.
    for (const Cell neighbour : draft.Level.At(cell).Neighbours()) {
        if (draft.Level.HasWallBetween(draft.Level.At(cell), neighbour)) continue;
        const int index = draft.Level.Idx(neighbour), owner = draft.Owners[index];
        if (owner == Free || owner == color) continue;
        const Path& other = draft.Paths[owner];
        if (index == other.front())
            takers.push_back({owner, true});
        else if (index == other.back())
            takers.push_back({owner, false});
    }
    if (takers.empty()) return false;
    const Taker taker = takers[_rng.Int(static_cast<int>(takers.size()))];

    Path& other = draft.Paths[taker.Color];
    // The trade is made first and judged afterwards, since AdjCountOf reads Owners. An end with
    // exactly one neighbour of its own color touches just the cell before it; with two it would
    // lie beside another part of its line. If any of the ends tested fails, all three changes are
    // taken back.
    Drop(path, atHead);
    Add(other, taker.AtHead, cell);
    draft.Owners[cell] = taker.Color;
    if (AdjCountOf(draft, cell, taker.Color) == 1 && AdjCountOf(draft, other.front(), taker.Color) == 1 &&
        AdjCountOf(draft, other.back(), taker.Color) == 1 && AdjCountOf(draft, End(path, atHead), color) == 1)
        return true;
    Drop(other, taker.AtHead);
    Add(path, atHead, cell);
    draft.Owners[cell] = color;
    return false;
}

int BaseFlowGenerator::AdjCountOf(const Draft& draft, int cell, int color) {
    const Cell place = draft.Level.At(cell);
    return static_cast<int>(std::ranges::count_if(place.Neighbours(), [&](Cell neighbour) {
        return !draft.Level.HasWallBetween(place, neighbour) && draft.Owners[draft.Level.Idx(neighbour)] == color;
    }));
}

bool BaseFlowGenerator::PlaceChips(Draft& draft, std::set<std::string>* seenHashes) {
    LevelData& level = draft.Level;
    for (int color = 0; color < static_cast<int>(draft.Paths.size()); ++color) {
        for (const int cell : {draft.Paths[color].front(), draft.Paths[color].back()}) level.Endpoints.push_back({level.At(cell), {color}});
    }
    // The hash is taken once the chips are in place and isn't renewed by later merges, so levels
    // that differ only in their shared chips count as the same layout.
    level.LayoutHash = ComputeSymmetryAwareHash(level);
    // Without a set every layout is accepted; insert reports false for one that is already there.
    return !seenHashes || seenHashes->insert(level.LayoutHash).second;
}

int BaseFlowGenerator::SampleTwoColorCountForThisLevel() {
    // A negative minimum counts as 0, and a maximum below the minimum is raised to it: 2 and 1
    // give 2.
    const int least = std::max(0, TwoColorMinPerLevel), most = std::max(least, TwoColorMaxPerLevel);
    return most == 0 ? 0 : least + _rng.Int(most - least + 1);
}

void BaseFlowGenerator::EnsureTwoColorChips(Draft& draft, SeedSequence& order) {
    const int target = SampleTwoColorCountForThisLevel();
    if (target == 0) return;
    std::vector<int> colors(draft.Paths.size());
    std::iota(colors.begin(), colors.end(), 0);
    for (int last = static_cast<int>(colors.size()) - 1; last > 0; --last) std::swap(colors[last], colors[order.Int(last + 1)]);

    int made = 0;
    for (auto tries = MergesPerPair * colors.size(); tries > 0 && colors.size() > 1; --tries) {
        const int count = static_cast<int>(colors.size()), color = colors[_rng.Int(count)];
        int joining = color;
        for (int draws = 0; joining == color && draws < DrawsForOther; ++draws) joining = colors[_rng.Int(count)];
        // When eight more draws found no other pair, the search ends, even if fewer chips were
        // merged than wanted.
        if (joining == color) return;
        const Path& path = draft.Paths[color];
        const bool isMerged = TryMergeAtCenter(draft, color, joining, path.front()) || TryMergeAtCenter(draft, color, joining, path.back());
        // A pair is tried as the giver of a chip only once, and a merged one leaves the list
        // together with its partner. So no chip gets a third color, and the target may be missed
        // when the list runs short.
        std::erase(colors, color);
        if (!isMerged) continue;
        std::erase(colors, joining);
        if (++made == target) return;
    }
}

bool BaseFlowGenerator::TryMergeAtCenter(Draft& draft, int color, int joining, int center) {
    LevelData& level = draft.Level;
    Path& path = draft.Paths[joining];
    const Cell place = level.At(center);
    const bool atHead = !level.HasWallBetween(level.At(path.front()), place);
    if (!atHead && level.HasWallBetween(level.At(path.back()), place)) return false;

    // The old end has to be read before the path grows, as its chip is the one to remove.
    const Cell old = level.At(End(path, atHead));
    Add(path, atHead, center);
    // The search relies on the center being an end of the color's path, where PlaceChips has put a
    // chip.
    std::ranges::find_if(level.Endpoints, [&](const EndpointChip& chip) {
        return chip.Cell == place && chip.Has(color);
    })->Colors.push_back(joining);
    // Both lines now end on the shared chip: six pairs start with twelve chips and have eleven
    // after one merge. The center is part of both paths, while Owners still names the first.
    std::erase_if(level.Endpoints, [&](const EndpointChip& chip) { return chip.Cell == old && chip.Has(joining); });
    return true;
}

LevelData BaseFlowGenerator::Finish(Draft draft) {
    LevelData& level = draft.Level;
    for (int color = 0; color < static_cast<int>(draft.Paths.size()); ++color) {
        PathSolution& solution = level.Solutions.emplace_back(color);
        for (const int cell : draft.Paths[color]) solution.Steps.push_back({level.At(cell), 0});
    }
    // A member of a parameter isn't moved by itself on return; without the move the whole level
    // would be copied.
    return std::move(draft.Level);
}

}
