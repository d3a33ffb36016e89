#pragma once

#include "Core/FlowGame/Levels/LevelData.h"
#include "engine/collections/OrderedMap.h"

// What the play on a board consists of. FlowInputManager puts it together.
namespace Wirecat::FlowGameSystem {

constexpr int NoPair = -1;

// What lies on each cell. It is computed once, because each step of a line looks it up.
class BoardState {
public:
    explicit BoardState(std::shared_ptr<const LevelData> level);

    const LevelData& Level() const { return *_level; }
    // The chips of each pair.
    const OrderedMap<int, std::pair<Cell, Cell>>& Pairs() const { return _pairs; }

    bool IsAdjacent(Cell a, Cell b) const { return !_level->HasWallBetween(a, b); }
    bool IsEndpointOfPair(Cell cell, int pair) const;
    const EndpointChip* ChipAt(Cell cell) const { return At(cell).Chip; }
    bool IsBridgeCell(Cell cell) const { return At(cell).IsBridge; }
    bool IsWallCell(Cell cell) const { return At(cell).IsWall; }
    // Whether the board is only full with this cell: it is neither a chip nor a wall, and some line can get there.
    bool IsToFill(Cell cell) const { return At(cell).IsToFill; }

private:
    struct Place {
        const EndpointChip* Chip = nullptr;
        bool IsBridge = false;
        bool IsWall = false;
        bool IsToFill = false;
    };

    const Place& At(Cell cell) const { return _places[_level->Idx(cell)]; }
    void FindCellsToFill();

    std::shared_ptr<const LevelData> _level;
    OrderedMap<int, std::pair<Cell, Cell>> _pairs;
    std::vector<Place> _places;
};

// Which pair's line lies in each cell. Only bridges have a second lane: the first leads across, the second up and down.
class OccupancyGrid {
public:
    static constexpr int Lanes = 2;

    explicit OccupancyGrid(const LevelData& level) : _width(level.Width), _pairs(level.Width * level.Height * Lanes, NoPair) {}

    int Get(Cell cell, int lane) const { return _pairs[Index(cell, lane)]; }
    void Set(Cell cell, int pair, int lane) { _pairs[Index(cell, lane)] = pair; }
    void Clear(Cell cell, int lane) { Set(cell, NoPair, lane); }
    bool IsFree(Cell cell) const { return Get(cell, 0) == NoPair && Get(cell, 1) == NoPair; }
    // The lane in which the pair's line lies there.
    int LaneOf(Cell cell, int pair) const { return Get(cell, 0) != pair && Get(cell, 1) == pair ? 1 : 0; }

private:
    std::size_t Index(Cell cell, int lane) const { return (cell.x + cell.y * _width) * Lanes + lane; }

    int _width;
    std::vector<int> _pairs;
};

// Decides whether a line may go on to a cell.
class MoveRules {
public:
    explicit MoveRules(const BoardState& board) : _board(board) {}

    bool CanStep(int pair, const std::vector<Cell>& path, Cell target, const OccupancyGrid& occupancy) const;

private:
    const BoardState& _board;
};

// Two presses on the same pair, one soon after the other.
class DoubleClickDetector {
public:
    static constexpr double MaxDelay = 0.3;

    // Notes the press, unless it is the second one.
    bool IsDoubleClick(int pair, double now);

private:
    int _lastPair = NoPair;
    double _lastTime = 0;
};

}
