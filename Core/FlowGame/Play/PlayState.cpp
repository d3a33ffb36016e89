/*
 * Answers what lies on each cell, whether a line may go on, and whether two presses belong
 * together. BoardState is worked out once from the level and doesn't change afterwards, while the
 * lines come in from outside as a path and an OccupancyGrid.
 */
#include "Core/FlowGame/Play/PlayState.h"

namespace Wirecat::FlowGameSystem {

BoardState::BoardState(std::shared_ptr<const LevelData> level) : _level(std::move(level)), _places(_level->Width * _level->Height) {
    std::map<int, Cell> first;
    for (const EndpointChip& chip : _level->Endpoints) {
        // This points into the level, which the shared _level keeps alive.
        _places[_level->Idx(chip.Cell)].Chip = &chip;
        for (const int pair : chip.Colors) {
            const auto [found, isNew] = first.emplace(pair, chip.Cell);
            // A pair is entered when its second chip turns up; a colour on a single chip gets no
            // entry.
            if (!isNew) _pairs.Add(pair, {found->second, chip.Cell});
        }
    }
    for (const Bridge& bridge : _level->Bridges) _places[_level->Idx(bridge.Cell)].IsBridge = true;
    for (const Wall& wall : _level->Walls) {
        for (const Cell cell : wall.SpannedCells()) _places[_level->Idx(cell)].IsWall = true;
    }
    FindCellsToFill();
}

// Spreads from all chips over cells without a wall between them. Cells that no chip reaches keep
// IsToFill false, so they can't hinder a win.
void BoardState::FindCellsToFill() {
    std::vector<bool> isReached(_places.size());
    std::vector<Cell> next;
    const auto reach = [&](Cell cell) {
        if (isReached[_level->Idx(cell)]) return;
        isReached[_level->Idx(cell)] = true;
        next.push_back(cell);
    };
    for (const EndpointChip& chip : _level->Endpoints) reach(chip.Cell);
    while (!next.empty()) {
        const Cell cell = next.back();
        next.pop_back();
        Place& place = _places[_level->Idx(cell)];
        place.IsToFill = !place.Chip && !place.IsWall;
        for (const Cell neighbour : cell.Neighbours()) {
            if (!_level->HasWallBetween(cell, neighbour)) reach(neighbour);
        }
    }
}

bool BoardState::IsEndpointOfPair(Cell cell, int pair) const {
    const EndpointChip* chip = ChipAt(cell);
    return chip && chip->Has(pair);
}

bool MoveRules::CanStep(int pair, const std::vector<Cell>& path, Cell target, const OccupancyGrid& occupancy) const {
    const bool isOwnEnd = _board.IsEndpointOfPair(target, pair);
    if (path.empty()) return isOwnEnd;
    const Cell last = path.back();
    if (!_board.IsAdjacent(last, target)) return false;
    if (_board.ChipAt(target)) return isOwnEnd;
    if (std::ranges::find(path, target) != path.end()) return true;
    // The lane must be chosen as in FlowInputManager::LaneInto, which decides where the line is
    // entered.
    const int holder = occupancy.Get(target, _board.IsBridgeCell(target) && last.x == target.x ? 1 : 0);
    return holder == NoPair || holder == pair;
}

bool DoubleClickDetector::IsDoubleClick(int pair, double now) {
    const bool isSecond = pair != NoPair && pair == _lastPair && now - _lastTime <= MaxDelay;
    // A double click is used up: of presses at 0, 0.2 and 0.4 seconds, the second counts and the
    // third starts anew.
    _lastPair = isSecond ? NoPair : pair;
    _lastTime = now;
    return isSecond;
}

}
