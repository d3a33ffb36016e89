/*
 * Answers questions about where things lie on a board: the cells of a wall or line, the chip in a
 * cell, and whether the step between two cells is closed.
 */
#include "Core/FlowGame/Levels/LevelData.h"

#include "engine/values/Exception.h"

namespace Wirecat::FlowGameSystem {

std::vector<Cell> Wall::SpannedCells() const {
    if (A.x != B.x && A.y != B.y) throw Exception("Wall must be axis-aligned (horizontal or vertical).");
    std::vector<Cell> cells;
    for (int y = std::min(A.y, B.y); y <= std::max(A.y, B.y); ++y) {
        for (int x = std::min(A.x, B.x); x <= std::max(A.x, B.x); ++x) cells.push_back({x, y});
    }
    return cells;
}

std::vector<Cell> PathSolution::Cells() const {
    std::vector<Cell> cells;
    for (const CellStep& step : Steps) cells.push_back(step.Cell);
    return cells;
}

LevelData::LevelData(int width, int height) : Width(width), Height(height) {
    if (width < 1 || height < 1) throw ArgumentException("Board must be positive.");
}

bool LevelData::HasWallBetween(Cell a, Cell b) const {
    if (!InBounds(a) || !InBounds(b) || !a.IsBeside(b)) return true;
    return std::ranges::any_of(Walls, [&](const Wall& wall) {
        const auto within = [](int value, int from, int to) { return value >= std::min(from, to) && value <= std::max(from, to); };
        // A vertical wall closes the left edges of its cells, so the right one of the two cells
        // must be in it: a wall at x = 3 closes the step between x = 2 and x = 3, but not the one
        // to x = 4. A wall of a single cell counts as vertical.
        if (wall.IsVertical()) return a.y == b.y && std::max(a.x, b.x) == wall.A.x && within(a.y, wall.A.y, wall.B.y);
        return wall.A.y == wall.B.y && a.x == b.x && std::max(a.y, b.y) == wall.A.y && within(a.x, wall.A.x, wall.B.x);
    });
}

const EndpointChip* LevelData::ChipAt(Cell cell) const {
    const auto found = std::ranges::find(Endpoints, cell, &EndpointChip::Cell);
    // Points into Endpoints, so it is only good until that list changes.
    return found == Endpoints.end() ? nullptr : &*found;
}

}
