/*
 * Measures a level: its longest line, the turns of its lines, and how many steps follow by
 * necessity from the board alone. ForcedSteps starts with each cell as a line of its own and joins
 * cells wherever one has just as many ways as open steps, pass after pass until nothing more
 * follows. It looks at walls and chips, not at Solutions, and the steps it doesn't find count as
 * free.
 */
#include "Core/FlowGame/Levels/LevelEffort.h"

namespace Wirecat::FlowGameSystem {

namespace {

constexpr int NoColor = -1;

// Finds the steps that are the only possible ones, and those that follow from them.
class ForcedSteps {
public:
    explicit ForcedSteps(const LevelData& level) : _level(level), _cells(level.Width * level.Height) {
        for (const Wall& wall : level.Walls) {
            for (const Cell cell : wall.SpannedCells()) At(cell).Missing = 0;
        }
        for (const EndpointChip& chip : level.Endpoints) {
            Place& place = At(chip.Cell);
            // A chip ends one line for each of its pairs, so it has that many open steps. Other
            // cells keep two, in and out, and those under walls none.
            place.Missing = static_cast<int>(chip.Colors.size());
            place.IsShared = chip.IsShared();
            if (!place.IsShared) place.Color = chip.Colors[0];
        }
        for (int i = 0; i < static_cast<int>(_cells.size()); ++i) _cells[i].Line = i;
    }

    int Count() {
        while (Pass()) {}
        return _count;
    }

private:
    struct Place {
        // How many of the line's steps into or out of this cell are still open.
        int Missing = 2;
        bool IsShared = false;
        // The number of its piece of line, and the pair where that is known.
        int Line = 0;
        int Color = NoColor;
        std::vector<Cell> Joined;
    };

    Place& At(Cell cell) { return _cells[_level.Idx(cell)]; }

    bool CanJoin(Cell from, Cell to) {
        if (_level.HasWallBetween(from, to)) return false;
        const Place &a = At(from), &b = At(to);
        if (a.Missing == 0 || b.Missing == 0 || std::ranges::find(a.Joined, to) != a.Joined.end()) return false;
        if (a.IsShared || b.IsShared) return true;
        // Two cells of the same line must not join, as this would close a ring, and lines of two
        // different known pairs can't become one.
        return a.Line != b.Line && (a.Color == NoColor || b.Color == NoColor || a.Color == b.Color);
    }

    void Join(Cell from, Cell to) {
        Place &a = At(from), &b = At(to);
        --a.Missing;
        --b.Missing;
        a.Joined.push_back(to);
        b.Joined.push_back(from);
        ++_count;
        // Where lines of two pairs meet in a chip they stay two.
        if (a.IsShared || b.IsShared) return;
        // Both are read before the loop, which changes b on its way. NoColor is below the pairs'
        // numbers, so max picks the known one.
        const int line = b.Line, color = std::max(a.Color, b.Color);
        for (Place& place : _cells) {
            if (place.Line != line && place.Line != a.Line) continue;
            place.Line = a.Line;
            place.Color = color;
        }
    }

    bool Pass() {
        const int before = _count;
        for (int i = 0; i < static_cast<int>(_cells.size()); ++i) {
            const Cell cell = _level.At(i);
            std::vector<Cell> ways;
            for (const Cell neighbour : cell.Neighbours()) {
                if (CanJoin(cell, neighbour)) ways.push_back(neighbour);
            }
            if (_cells[i].Missing == 0 || static_cast<int>(ways.size()) != _cells[i].Missing) continue;
            for (const Cell way : ways) {
                // Asked again because the first join can rule out the second, for instance when
                // both ways lead to the same line.
                if (CanJoin(cell, way)) Join(cell, way);
            }
        }
        return _count > before;
    }

    const LevelData& _level;
    std::vector<Place> _cells;
    int _count = 0;
};

}

LevelEffort MeasureEffort(const LevelData& level) {
    LevelEffort effort;
    int steps = 0;
    for (const PathSolution& solution : level.Solutions) {
        const std::vector<CellStep>& way = solution.Steps;
        steps += static_cast<int>(way.size()) - 1;
        effort.LongestLine = std::max(effort.LongestLine, static_cast<int>(way.size()));
        // A cell that differs in both x and y from the one two steps before it means a turn: 2,0
        // then 3,0 then 3,1 is one, but 2,0 then 3,0 then 4,0 is none.
        for (std::size_t i = 2; i < way.size(); ++i)
            effort.Turns += way[i].Cell.x != way[i - 2].Cell.x && way[i].Cell.y != way[i - 2].Cell.y;
    }
    // The cap keeps Free from going below zero.
    effort.Forced = std::min(steps, ForcedSteps(level).Count());
    effort.Free = steps - effort.Forced;
    return effort;
}

}
