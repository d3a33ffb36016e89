/*
 * Draws a flow level and turns the pointer into strokes on it. Pointer positions are turned into
 * cell units, and the cell found there is passed to the play object, which owns the paths. Drawing
 * reads those paths back each time, so no line is stored here. Show has to come before any pointer
 * event on a playable board, since sizes and cells are taken from the level of the play.
 */
#include "minigames/flowgame/FlowBoard.h"

#include "engine/objects/World.h"

#include <numbers>

namespace Wirecat {

using FlowGameSystem::EndpointChip;
using FlowGameSystem::FlowInputManager;

namespace {

// Of the pictures of a cell, and the light that a line throws.
constexpr float DrawnCell = 160, Glow = 0.34f, HintAlpha = 0.3f;
// How many cells between two places of the pointer are looked at, for each cell's width.
constexpr float LooksPerCell = 8;

// The colours of the pairs, as their chips have them.
constexpr std::array<Color, 12> Colors{{{255, 106, 94},
                                        {77, 181, 255},
                                        {255, 208, 66},
                                        {79, 219, 142},
                                        {169, 133, 255},
                                        {255, 148, 203},
                                        {255, 155, 66},
                                        {69, 224, 230},
                                        {201, 236, 79},
                                        {116, 134, 255},
                                        {244, 230, 204},
                                        {215, 148, 104}}};

// From a cell to the one beside it: up is 0, clockwise.
float TurnTo(FlowBoard::Cell from, FlowBoard::Cell to) {
    // Y grows downwards, so a smaller y means up. The cells must share a row or a column: from
    // (2,3) to (3,3) gives 90.
    if (from.x == to.x) return to.y < from.y ? 0 : 180;
    return to.x > from.x ? 90 : 270;
}

Vec2 Middle(FlowBoard::Cell cell) { return {static_cast<float>(cell.x) + 0.5f, static_cast<float>(cell.y) + 0.5f}; }

}

// The play must not be null, as it is listened to at once. Hints hold pair numbers of the level
// shown before, so they are dropped.
void FlowBoard::Show(std::shared_ptr<FlowInputManager> play) {
    _play = std::move(play);
    _play->OnPathChanged.Add(this, [] { World::RequestDraw(); });
    Hints.clear();
    World::RequestDraw();
}

void FlowBoard::SetPlayable(bool isPlayable) {
    // OnDrag asks only IsDrawing and not the flag, so a stroke left open here would go on over a
    // locked board.
    if (!isPlayable && IsDrawing()) _play->EndDrag();
    _isPlayable = isPlayable;
}

// The smaller of the two ratios lets the whole level fit: 600 by 800 with 6 by 6 cells gives
// min(100, 133.3) = 100.
float FlowBoard::CellSize() const {
    const Vec2 size = Object()->Transform.Size();
    const FlowGameSystem::LevelData& level = _play->Board().Level();
    return std::min(size.X / static_cast<float>(level.Width), size.Y / static_cast<float>(level.Height));
}

// The result counts in cells from the object's own origin: with cells of 100, the local point
// (250, 130) becomes (2.5, 1.3), which lies in cell (2, 1).
Vec2 FlowBoard::PlaceOf(Vec2 point) const { return Object()->Transform.ToRoot().Inverse() * point / Vec2{CellSize(), CellSize()}; }

std::optional<FlowBoard::Cell> FlowBoard::CellAt(Vec2 place) const {
    // A plain cast would turn -0.4 into 0 and take a place just left of the board for its first
    // column; floor gives -1, which is out of bounds.
    const Cell cell{static_cast<int>(std::floor(place.X)), static_cast<int>(std::floor(place.Y))};
    return _play->Board().Level().InBounds(cell) ? std::optional(cell) : std::nullopt;
}

bool FlowBoard::OnPointerDown(const Pointer& pointer) {
    if (!_isPlayable) return false;
    // Kept even when the press misses the cells, because OnDrag measures its way from here.
    _finger = PlaceOf(pointer.Position);
    if (const auto cell = CellAt(_finger)) _play->BeginDragFrom(*cell);
    return true;
}

void FlowBoard::OnDrag(const Pointer& pointer) {
    const Vec2 start = _finger, way = PlaceOf(pointer.Position) - start;
    // A fast hand skips cells between two frames; the line takes them as the hand did.
    const int looks = std::max(1, static_cast<int>(way.Length() * LooksPerCell));
    // A way of 2.5 cells gives 20 looks, an eighth of a cell apart, and the last one falls exactly
    // on the pointer. IsDrawing is asked before each look, since the dragged pair and its path are
    // read only while a stroke is open.
    for (int i = 1; i <= looks && IsDrawing(); ++i) {
        _finger = start + way * (static_cast<float>(i) / static_cast<float>(looks));
        const auto cell = CellAt(_finger);
        // Several looks fall into one cell, so the cell where the path already ends is not passed
        // on again.
        if (cell && *cell != _play->PathOf(_play->DraggedPair()).back()) _play->DragOver(*cell);
    }
    // The touch mark follows the finger even when the path stays the same.
    World::RequestDraw();
}

void FlowBoard::OnPointerUp(const Pointer&) {
    // The stroke may have been ended already by SetPlayable while the finger was still down.
    if (IsDrawing()) _play->EndDrag();
    World::RequestDraw();
}

// Place is in cells and turn in degrees. Pictures are made for cells of DrawnCell, so a cell of 80
// draws them at half size.
void FlowBoard::Put(std::string_view sprite, Vec2 place, float turn, Color tint) const {
    Canvas& canvas = Canvas::Current();
    const Picture& picture = canvas.Find(sprite);
    const float size = CellSize(), scale = size / DrawnCell, angle = turn * std::numbers::pi_v<float> / 180;
    // Rounding gives exact quarter turns without float residue, so turn must be a multiple of 90.
    // Turns past 360 work too: 450 comes out as 90.
    const float cos = std::round(std::cos(angle)) * scale, sin = std::round(std::sin(angle)) * scale;
    const Affine put{cos, sin, -sin, cos, place.X * size, place.Y * size};
    canvas.DrawSprite(picture, (Object()->Transform.ToRoot() * put).Moved(picture.Pivot * -1), tint);
}

// Gives one piece for each cell of a path, chosen by the directions to the cells before and after
// it. A path of a single cell gives none.
void FlowBoard::AddLine(std::vector<Piece>& pieces, const std::vector<Cell>& path, int pair) const {
    const FlowGameSystem::LevelData& level = _play->Board().Level();
    for (std::size_t i = 0; i < path.size() && path.size() > 1; ++i) {
        const Cell cell = path[i];
        const bool isFirst = i == 0, isLast = i + 1 == path.size();
        const float back = isFirst ? 0 : TurnTo(cell, path[i - 1]), ahead = isLast ? 0 : TurnTo(cell, path[i + 1]);
        const auto bridge = std::ranges::find(level.Bridges, cell, &FlowGameSystem::Bridge::Cell);
        const bool isUpright = back == 0 || back == 180;
        // A line lies on top when it runs the way of the bridge's upper side. Entered from below,
        // back is 180 and upright, so it is on top of a vertical-over-horizontal bridge and under
        // the other kind.
        const bool isOnTop = bridge != level.Bridges.end() &&
                             isUpright == (bridge->Orientation == FlowGameSystem::BridgeOrientation::VerticalOverHorizontal);
        if (isFirst || (isLast && level.ChipAt(cell))) {
            // A half reaches from the middle of the cell to its only neighbour, which is ahead for
            // the first cell and back for the last.
            pieces.push_back({"half", cell, isFirst ? ahead : back, pair, false});
        } else if (isLast) {
            // Its open end is drawn with the line coming from below.
            pieces.push_back({"end", cell, back + 180, pair, isOnTop});
        } else if (std::abs(back - ahead) == 180) {
            pieces.push_back({"straight", cell, back, pair, isOnTop});
        } else {
            // A corner is named by the lower of its two directions: 90 and 180 give 90. Up and
            // left, 0 and 270, wrap round the circle and give 270 instead.
            const float first = std::min(back, ahead), second = std::max(back, ahead);
            pieces.push_back({"corner", cell, second - first == 270 ? 270 : first, pair, isOnTop});
        }
    }
}

void FlowBoard::DrawLines(const std::vector<Piece>& pieces, bool isOnTop, float alpha) const {
    // Each layer is finished for all pieces before the next begins, so the glow of one piece can't
    // cover the line of its neighbour.
    for (const std::string_view layer : {"glass", "line", "shine"}) {
        for (const Piece& piece : pieces) {
            if (piece.IsOnTop != isOnTop) continue;
            // Pair numbers past the table start again: pair 13 takes the colour at index 1.
            const Color color = layer == "shine" || _play->IsColorOpen(piece.Pair) ? Color{} : Colors[piece.Pair % Colors.size()];
            Put("flow-" + std::string(layer) + "-" + std::string(piece.Kind), Middle(piece.Place), piece.Turn,
                color.WithAlpha(layer == "glass" ? Glow * alpha : alpha));
        }
    }
}

void FlowBoard::DrawChip(const EndpointChip& chip) const {
    // Pictures are counted from 1 while pairs are counted from 0, and they wrap as the colours do:
    // pairs 0 and 12 both use number 1.
    const auto name = [](const char* kind, int pair) { return kind + std::to_string(pair % Colors.size() + 1); };
    const Vec2 middle = Middle(chip.Cell);
    if (!chip.IsShared()) return Put(name("flow-cap-thing-", chip.Colors[0]), middle);
    Canvas& canvas = Canvas::Current();
    const float size = CellSize();
    for (int side = 0; side < 2; ++side) {
        // A shared chip takes the left half of its first colour's picture and the right half of
        // its second's. For cell (2, 1) of size 80, side 1 starts at (200, 80) and is 40 wide.
        const Rect half{side * 0.5f, 0, 0.5f, 1};
        const Vec2 corner = Vec2{static_cast<float>(chip.Cell.x) + half.X, static_cast<float>(chip.Cell.y)} * size;
        canvas.DrawPart(canvas.Find(name("flow-cap-side-", chip.Colors[side])), half, Object()->Transform.ToRoot(),
                        {corner.X, corner.Y, size / 2, size}, {});
    }
    Put("flow-parting", middle);
}

void FlowBoard::OnDraw(Painter&) {
    if (!_play) return;
    const FlowGameSystem::LevelData& level = _play->Board().Level();
    for (int i = 0; i < level.Width * level.Height; ++i) Put("flow-cell", Middle(level.At(i)));

    std::vector<Piece> hints, lines;
    for (const auto& solution : level.Solutions) {
        // A hint disappears once its pair is completed.
        if (!Hints.contains(solution.ColorId) || _play->IsPairCompleted(solution.ColorId)) continue;
        std::vector<Cell> path;
        for (const auto& step : solution.Steps) path.push_back(step.Cell);
        AddLine(hints, path, solution.ColorId);
    }
    for (const auto& [pair, chips] : _play->Board().Pairs()) AddLine(lines, _play->PathOf(pair), pair);
    DrawLines(hints, false, HintAlpha);
    if (IsDrawing()) Put("flow-touch", _finger, 0, Colors[_play->DraggedPair() % Colors.size()]);
    // The order makes the crossing: the groove lies under the lower lines, the bridge covers them,
    // and the upper lines come over the bridge.
    for (const auto& bridge : level.Bridges)
        Put("flow-groove", Middle(bridge.Cell), bridge.Orientation == FlowGameSystem::BridgeOrientation::VerticalOverHorizontal ? 0 : 90);
    DrawLines(lines, false, 1);
    for (const auto& bridge : level.Bridges)
        Put("flow-bridge", Middle(bridge.Cell), bridge.Orientation == FlowGameSystem::BridgeOrientation::VerticalOverHorizontal ? 0 : 90);
    DrawLines(lines, true, 1);

    // Rails lie over the cells that they close.
    for (const auto& wall : level.Walls) {
        for (const Cell cell : wall.SpannedCells()) Put(wall.IsVertical() ? "flow-wall-down" : "flow-wall", Middle(cell));
    }
    for (const EndpointChip& chip : level.Endpoints) DrawChip(chip);
}

}
