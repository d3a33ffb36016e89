/*
 * Keeps the lines of all pairs twice: as ordered cells in _paths and by cell and lane in
 * _occupancy, which Push, HandOver and ClearCells change together. BeginDragFrom puts a pair into
 * _dragged, DragOver leads its line on through TryAddStep, and EndDrag either counts a joined line
 * as a move or clears it. While a pair is dragged its path holds at least the chip it began on,
 * and the helpers rely on that. Chips are never entered in _occupancy.
 */
#include "Core/FlowGame/Play/FlowInputManager.h"

#include "engine/time/Clock.h"

namespace Wirecat::FlowGameSystem {

FlowInputManager::FlowInputManager(std::shared_ptr<const LevelData> level)
    : _level(std::move(level)), _board(_level), _rules(_board), _occupancy(*_level) {
    // Each pair gets an empty path now, because PathOf throws for a pair without an entry.
    for (const auto& [pair, chips] : _board.Pairs()) _paths[pair];
}

bool FlowInputManager::IsPairCompleted(int pair) const {
    const std::vector<Cell>& path = PathOf(pair);
    // A line of one cell begins and ends on the same chip and would otherwise count as joined.
    return path.size() > 1 && _board.IsEndpointOfPair(path.front(), pair) && _board.IsEndpointOfPair(path.back(), pair);
}

bool FlowInputManager::IsColorOpen(int pair) const {
    const std::vector<Cell>& path = PathOf(pair);
    return !path.empty() && !IsPairCompleted(pair) &&
           std::ranges::any_of(_board.ChipAt(path.front())->Colors, [&](int other) { return other != pair && !IsPairCompleted(other); });
}

int FlowInputManager::PairAt(Cell cell) const {
    // Where two lines cross on a bridge, the one that leads up and down is found first.
    for (const int lane : {1, 0}) {
        if (const int pair = _occupancy.Get(cell, lane); pair != NoPair) return pair;
    }
    const EndpointChip* chip = _board.ChipAt(cell);
    return chip ? std::ranges::min(chip->Colors) : NoPair;
}

void FlowInputManager::SetMovesDone(int moves) {
    _movesDone = moves;
    OnMove(moves);
}

void FlowInputManager::BeginDragFrom(Cell cell) {
    EndDrag();
    AnyCellPointerDown(cell);
    const int pressed = PairAt(cell);
    // With a gate set this also stops presses on empty cells, since NoPair isn't the gate's pair.
    if (IsKeptOut(pressed)) return;
    AnyPointerDown();

    if (_doubleClick.IsDoubleClick(pressed, Clock::RealNow())) {
        const bool wasCompleted = IsPairCompleted(pressed);
        ClearPairPath(pressed);
        if (wasCompleted) OnPairCleared(pressed);
        return;
    }
    const EndpointChip* chip = _board.ChipAt(cell);
    if (!chip) return;
    // A shared chip starts the first of its pairs that is still unfinished: with 1 joined, a chip
    // of 1 and 2 begins 2.
    const auto open = std::ranges::find_if(chip->Colors, [this](int pair) { return !IsPairCompleted(pair) && !IsKeptOut(pair); });
    if (open == chip->Colors.end()) return;
    _dragged = *open;
    Push(cell);
}

void FlowInputManager::DragOver(Cell cell) {
    if (_dragged == NoPair || IsKeptOut(_dragged)) return;
    if (TryAddStep(cell) && IsPairCompleted(_dragged)) EndDrag();
}

void FlowInputManager::EndDrag() {
    if (_dragged == NoPair) return;
    // Whoever only presses a chip draws nothing, even beside its partner.
    if (PathOf(_dragged).size() > 1) AutoCompleteIfNextToEndpoint();
    // Reset before the events, so that a handler sees no dragged pair and its call to EndDrag
    // returns at once.
    const int pair = std::exchange(_dragged, NoPair);
    if (IsPairCompleted(pair)) {
        OnPathChanged(pair);
        OnPairCompleted(pair);
        CheckWin();
        SetMovesDone(_movesDone + 1);
        UpdateFillPercent();
    } else {
        ClearPairPath(pair);
    }
    // After a winning move this raises OnWin a second time within the same call, so handlers must
    // bear both.
    CheckWin();
}

bool FlowInputManager::TryAddStep(Cell target) {
    if (_board.IsWallCell(target)) return false;
    // Comes first because CanStep refuses a chip that isn't the dragged pair's own. It may change
    // _dragged, so the path is looked up afterwards.
    HandOver(target);
    if (ShortenTo(target)) return true;
    const std::vector<Cell>& path = PathOf(_dragged);
    if (target.IsBeside(path.back())) {
        if (!_rules.CanStep(_dragged, path, target, _occupancy)) return false;
        Push(target);
        return true;
    }
    const int there = PairAt(target);
    return (there == NoPair || there == _dragged || _board.IsEndpointOfPair(target, _dragged)) && AutoFillShortestPathTo(target);
}

void FlowInputManager::HandOver(Cell target) {
    const EndpointChip *start = _board.ChipAt(PathOf(_dragged).front()), *end = _board.ChipAt(target);
    if (!end || end == start || end->Has(_dragged)) return;
    // A line begun as 1 on a chip of 1 and 2 becomes 2 at a chip of 2. It stays 2 even if the step
    // is then refused.
    const auto pair = std::ranges::find_if(start->Colors, [&](int other) { return end->Has(other) && !IsPairCompleted(other); });
    if (pair == start->Colors.end()) return;

    std::vector<Cell> path = std::exchange(_paths.at(_dragged), {});
    for (const Cell cell : path) {
        const int lane = _occupancy.LaneOf(cell, _dragged);
        if (_occupancy.Get(cell, lane) == _dragged) _occupancy.Set(cell, *pair, lane);
    }
    _paths.at(*pair) = std::move(path);
    OnPathChanged(std::exchange(_dragged, *pair));
    OnPathChanged(_dragged);
}

bool FlowInputManager::ShortenTo(Cell target) {
    const std::vector<Cell>& path = PathOf(_dragged);
    const auto found = std::ranges::find(path, target);
    if (found == path.end() || found + 1 == path.end()) return false;
    // The target itself stays: going back to the third of five cells clears the last two.
    ClearCells(_dragged, found - path.begin() + 1);
    return true;
}

bool FlowInputManager::AutoFillShortestPathTo(Cell target) {
    // A breadth-first search, so the first way found is a shortest one. cameFrom also marks the
    // visited cells, and a target equal to the start gives an empty way and true.
    const Cell start = PathOf(_dragged).back();
    std::vector<std::optional<Cell>> cameFrom(_level->Width * _level->Height);
    cameFrom[_level->Idx(start)] = start;
    std::vector<Cell> reached{start};
    for (std::size_t i = 0; i < reached.size() && !cameFrom[_level->Idx(target)]; ++i) {
        const Cell from = reached[i];
        for (const Cell to : from.Neighbours()) {
            if (!_board.IsAdjacent(from, to) || cameFrom[_level->Idx(to)] || !CanFillThrough(from, to, target)) continue;
            cameFrom[_level->Idx(to)] = from;
            reached.push_back(to);
        }
    }
    if (!cameFrom[_level->Idx(target)]) return false;

    std::vector<Cell> way;
    for (Cell cell = target; cell != start; cell = *cameFrom[_level->Idx(cell)]) way.push_back(cell);
    std::ranges::reverse(way);
    for (const Cell cell : way) Push(cell);
    return true;
}

bool FlowInputManager::CanFillThrough(Cell from, Cell to, Cell target) const {
    // A chip can only end the way. Other cells need just the lane that is entered, so a bridge can
    // be crossed over another line.
    if (_board.ChipAt(to)) return to == target && _board.IsEndpointOfPair(to, _dragged);
    return !_board.IsWallCell(to) && _occupancy.Get(to, LaneInto(from, to)) == NoPair;
}

void FlowInputManager::AutoCompleteIfNextToEndpoint() {
    if (IsPairCompleted(_dragged)) return;
    const std::vector<Cell>& path = PathOf(_dragged);
    // Copied, because TryAddStep can extend the path or hand it to another pair.
    const Cell start = path.front(), last = path.back();
    for (const Cell neighbour : last.Neighbours()) {
        // Stepping onto the chip where the line began would take the line back.
        if (neighbour == start || !_board.IsAdjacent(last, neighbour) || !_board.ChipAt(neighbour)) continue;
        if (TryAddStep(neighbour)) return;
    }
}

void FlowInputManager::Push(Cell cell) {
    std::vector<Cell>& path = _paths.at(_dragged);
    // The first cell is a chip, so back() isn't read on an empty path.
    if (!_board.ChipAt(cell)) _occupancy.Set(cell, _dragged, LaneInto(path.back(), cell));
    path.push_back(cell);
    OnPathChanged(_dragged);
}

void FlowInputManager::ClearPairPath(int pair) {
    if (!PathOf(pair).empty()) ClearCells(pair, 0);
}

void FlowInputManager::ClearCells(int pair, std::size_t from) {
    std::vector<Cell>& path = _paths.at(pair);
    for (std::size_t i = from; i < path.size(); ++i) {
        const int lane = _occupancy.LaneOf(path[i], pair);
        if (_occupancy.Get(path[i], lane) == pair) _occupancy.Clear(path[i], lane);
    }
    path.resize(from);
    OnPathChanged(pair);
}

template <class Call> void FlowInputManager::EachCellToFill(Call call) const {
    for (int i = 0; i < _level->Width * _level->Height; ++i) {
        const Cell cell = _level->At(i);
        // A bridge counts as filled with one line on it.
        if (_board.IsToFill(cell)) call(!_occupancy.IsFree(cell));
    }
}

void FlowInputManager::CheckWin() const {
    bool isFull = std::ranges::all_of(_paths, [this](const auto& entry) { return IsPairCompleted(entry.first); });
    EachCellToFill([&](bool isFilled) { isFull &= isFilled; });
    if (isFull) OnWin();
}

void FlowInputManager::UpdateFillPercent() {
    int all = 0, filled = 0;
    EachCellToFill([&](bool isFilled) {
        ++all;
        filled += isFilled;
    });
    // Cut off, not rounded: 2 of 3 cells give 66. A board with nothing to fill is full.
    const int percent = all == 0 ? 100 : static_cast<int>(static_cast<float>(filled) / static_cast<float>(all) * 100.0f);
    if (std::exchange(_fillPercent, percent) != percent) OnFillPercentChanged(percent);
}

}
