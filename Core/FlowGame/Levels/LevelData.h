#pragma once

#include "foundation/Names.h"

// The levels of the flow game: a board on which lines join chips of one pair, until no cell is left empty.
namespace Wirecat::FlowGameSystem {

// A place on the board: columns count from the left, rows from the top.
struct Cell {
    int x = 0;
    int y = 0;

    constexpr bool operator==(const Cell&) const = default;
    // The cells beside it, also beyond the board's edge. Searches and draws go through them in this order.
    constexpr std::array<Cell, 4> Neighbours() const { return {{{x + 1, y}, {x - 1, y}, {x, y + 1}, {x, y - 1}}}; }
    bool IsBeside(Cell other) const { return std::abs(x - other.x) + std::abs(y - other.y) == 1; }

    static void Members(auto& type) { type.Field("x", &Cell::x).Field("y", &Cell::y); }
};

// An end of the lines of one pair, or of several.
struct EndpointChip {
    FlowGameSystem::Cell Cell;
    std::vector<int> Colors;

    bool Has(int color) const { return std::ranges::find(Colors, color) != Colors.end(); }
    bool IsShared() const { return Colors.size() > 1; }
};

enum class BridgeOrientation { VerticalOverHorizontal, HorizontalOverVertical };

// Lets two lines cross.
struct Bridge {
    FlowGameSystem::Cell Cell;
    BridgeOrientation Orientation = BridgeOrientation::VerticalOverHorizontal;
};

// Lies straight over some cells, which no line can enter, and closes their left or upper edges.
struct Wall {
    Cell A;
    Cell B;

    bool IsVertical() const { return A.x == B.x; }
    // All cells from one end to the other, both included. Throws when it lies askew.
    std::vector<Cell> SpannedCells() const;

    static void Members(auto& type) { type.Field("A", &Wall::A).Field("B", &Wall::B); }
};

struct CellStep {
    FlowGameSystem::Cell Cell;
    // Which of a bridge's two ways it takes.
    int Lane = 0;

    static void Members(auto& type) { type.Field("Cell", &CellStep::Cell).Field("Lane", &CellStep::Lane); }
};

// The way of one pair's line, from chip to chip.
struct PathSolution {
    int ColorId = 0;
    std::vector<CellStep> Steps;

    std::vector<Cell> Cells() const;

    static void Members(auto& type) { type.Field("ColorId", &PathSolution::ColorId).Field("Steps", &PathSolution::Steps); }
};

struct LevelData {
    // Throws for a board without cells.
    LevelData(int width, int height);

    int Width;
    int Height;
    // Each pair has exactly two chips.
    std::vector<EndpointChip> Endpoints;
    std::vector<Bridge> Bridges;
    std::vector<Wall> Walls;
    // The lines that fill the board.
    std::vector<PathSolution> Solutions;
    // The same for boards that differ only by a turn, a mirror or the numbers of their pairs.
    std::string LayoutHash;

    int Idx(Cell cell) const { return cell.x + cell.y * Width; }
    Cell At(int index) const { return {index % Width, index / Width}; }
    bool InBounds(Cell cell) const { return cell.x >= 0 && cell.y >= 0 && cell.x < Width && cell.y < Height; }
    // Whether there is no way from one to the other, because something is between them or they don't lie side by side.
    bool HasWallBetween(Cell a, Cell b) const;
    bool IsBridgeCell(Cell cell) const { return std::ranges::find(Bridges, cell, &Bridge::Cell) != Bridges.end(); }
    // Null where there is none.
    const EndpointChip* ChipAt(Cell cell) const;
};

}
