#pragma once

#include "Core/FlowGame/Play/PlayState.h"
#include "engine/objects/Event.h"

namespace Wirecat::FlowGameSystem {

// Plays a level: turns presses, drags and releases on cells into lines, counts the moves and knows when the board is full.
//
// A line begins on a chip and follows the pointer. Where that skips cells the line takes the shortest free way, and where it
// comes back over the line this is shortened. A line that ends beside the other chip joins it; any other release takes it away.
// A joined line stays until it is pressed twice. On a chip that belongs to several pairs a line belongs to all of them, until
// it meets the other chip of one.
class FlowInputManager {
public:
    explicit FlowInputManager(std::shared_ptr<const LevelData> level);

    // The moves made so far: a joined pair is one.
    Event<int> OnMove;
    // Raised before the winning move's OnMove, and again when the pointer is released.
    Event<> OnWin;
    Event<int> OnFillPercentChanged;
    Event<int> OnPairCompleted;
    // A joined line was taken away by its player.
    Event<int> OnPairCleared;
    // A press that may do something, and any press at all.
    Event<> AnyPointerDown;
    Event<Cell> AnyCellPointerDown;
    // The line of a pair looks different now.
    Event<int> OnPathChanged;

    const BoardState& Board() const { return _board; }
    // The path begins at the chip on which it was begun. It is empty where there is no line.
    const std::vector<Cell>& PathOf(int pair) const { return _paths.at(pair); }
    bool IsPairCompleted(int pair) const;
    // Whether it isn't known yet which pair the line will join.
    bool IsColorOpen(int pair) const;
    // None while nothing is drawn.
    int DraggedPair() const { return _dragged; }
    int PairAt(Cell cell) const;

    int MovesDone() const { return _movesDone; }
    // May be negative: extra moves are given by lowering the count.
    void SetMovesDone(int moves);
    int FillPercent() const { return _fillPercent; }

    void BeginDragFrom(Cell cell);
    void DragOver(Cell cell);
    void EndDrag();

    // Lets only one pair be drawn.
    void SetInteractionGateToPair(int pair) { _gate = pair; }
    void ClearInteractionGate() { _gate.reset(); }

private:
    bool IsKeptOut(int pair) const { return _gate && *_gate != pair; }
    bool TryAddStep(Cell target);
    // Where the line could join another pair of its first chip there, it goes over to that pair.
    void HandOver(Cell target);
    bool ShortenTo(Cell target);
    bool AutoFillShortestPathTo(Cell target);
    bool CanFillThrough(Cell from, Cell to, Cell target) const;
    void AutoCompleteIfNextToEndpoint();
    void Push(Cell cell);
    void ClearPairPath(int pair);
    void ClearCells(int pair, std::size_t from);
    int LaneInto(Cell from, Cell to) const { return _board.IsBridgeCell(to) && from.x == to.x ? 1 : 0; }
    void CheckWin() const;
    void UpdateFillPercent();
    template <class Call> void EachCellToFill(Call call) const;

    const std::shared_ptr<const LevelData> _level;
    const BoardState _board;
    const MoveRules _rules;
    OccupancyGrid _occupancy;
    std::map<int, std::vector<Cell>> _paths;
    DoubleClickDetector _doubleClick;
    int _dragged = NoPair;
    std::optional<int> _gate;
    int _movesDone = 0;
    int _fillPercent = 0;
};

}
