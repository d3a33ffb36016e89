/*
 * Draws a flow board and turns the pointer into steps of a line. The rules object handed to Show
 * keeps the paths: the pointer handlers only tell it where the hand is, and its events come back
 * here to rebuild the line pieces and note the joined pairs. Drawing works from those pieces and
 * from stored clock times, out of which sizes, fades and fish are computed anew at each draw.
 * OnUpdate asks for draws while something moves. Show has to come before SetHints and whatever
 * else reads the rules object.
 */
#include "screens/flowgame/FlowBoard.h"

#include "engine/motion/Easing.h"
#include "engine/objects/World.h"
#include "engine/time/Clock.h"

#include <numbers>

namespace Wirecat {

using FlowGameSystem::EndpointChip;
using FlowGameSystem::FlowInputManager;

namespace {

// The size of a cell's pictures, and of the light that a line throws.
constexpr float DrawnCell = 160, Glow = 0.34f, HintAlpha = 0.3f;
// How many cells between two places of the pointer are looked at, for each cell's width.
constexpr float LooksPerCell = 8;
// How long a fish takes from end to end, and how often it is seen to move.
constexpr double SwimSeconds = 3, FishSteps = 20;
constexpr float FishSize = 1.16f, PuzzleSize = 0.58f;
// How much later the next chip moves, for each column and row from the upper left.
constexpr double PopStep = 0.02, WaveStep = 0.05;
// OnUpdate asks for a draw at every update only for LongestMove seconds, so the delays by column
// and row have to fit in. On a board of 5 by 5 the farthest chip has column plus row 8: it pops
// from 0.16 to 0.38 seconds and makes its hop in the wave from 0.53 to 0.79.
constexpr double PopSeconds = 0.22, HopSeconds = 0.26, LongestMove = 1;
constexpr float HopSize = 0.18f;
constexpr double DipSeconds = 0.06, LeaveSeconds = 0.2;
constexpr float DipDepth = 0.05f;

// The colours of the pairs, as their chips have them.
constexpr std::array<Color, 12> Colors{{{255, 96, 85},
                                        {63, 169, 255},
                                        {255, 227, 132},
                                        {69, 207, 132},
                                        {145, 86, 240},
                                        {255, 174, 219},
                                        {240, 138, 48},
                                        {30, 151, 166},
                                        {196, 226, 58},
                                        {201, 203, 255},
                                        {255, 248, 230},
                                        {162, 94, 62}}};

// What each of two, three or four pairs has of their chip: from where, clockwise from the top, and how far. Both are in eighths of a turn.
struct Slice {
    int From, Length;
};
// The rows are for two, three and four colours, so a chip's row is its count less 2. The lengths
// in a row add up to 8, a full turn. With two colours the first takes the left half, from the
// bottom up to the top, and the second the right.
constexpr std::array<std::array<Slice, 4>, 3> Slices{{{{{4, 4}, {0, 4}}}, {{{6, 2}, {0, 3}, {3, 3}}}, {{{0, 2}, {2, 2}, {4, 2}, {6, 2}}}}};
constexpr std::size_t MostColors = 4;
// How far from the middle the signs are, and how much further and smaller where there are more than two.
constexpr float SignPlace = 0.18f, FarSignPlace = 0.215f, SmallSign = 0.72f;

constexpr float Eighth = 45;

// Where a ray from the middle of a square leaves it, by fractions of its size.
Vec2 EdgeAt(int eighths) {
    // For 1 the ray goes to the upper right at 45 degrees, both parts are about 0.707, and the
    // length 0.5 / 0.707 ends it exactly in the corner (1, 0). For 0 it ends at (0.5, 0).
    const Vec2 way = Affine::Turned(static_cast<float>(eighths) * Eighth) * Vec2{0, -1};
    const float length = 0.5f / std::max(std::abs(way.X), std::abs(way.Y));
    return Vec2{0.5f, 0.5f} + way * length;
}

// Pictures are counted from 1 and start over after the last colour: pair 0 and pair 12 both get 1.
// DrawLines wraps in the same way, so chip and line agree.
std::string NameFor(const char* kind, int pair) { return kind + std::to_string(pair % Colors.size() + 1); }

// Which way it goes from a cell to the one beside it: up is 0, clockwise.
float TurnTo(FlowBoard::Cell from, FlowBoard::Cell to) {
    // Holds only for two cells that touch by a side; otherwise the distance is simply ignored.
    if (from.x == to.x) return to.y < from.y ? 0 : 180;
    return to.x > from.x ? 90 : 270;
}

Vec2 Middle(FlowBoard::Cell cell) { return {static_cast<float>(cell.x) + 0.5f, static_cast<float>(cell.y) + 0.5f}; }

}

void FlowBoard::Show(std::shared_ptr<FlowInputManager> play, bool showsThings) {
    // Checked before anything is changed, so a bad level leaves the old board as it was.
    // DrawSlices relies on this bound when it picks its row of slices.
    for (const EndpointChip& chip : play->Board().Level().Endpoints) {
        if (chip.Colors.empty() || chip.Colors.size() > MostColors) throw ArgumentException("A chip has one to four colours");
    }
    _play = std::move(play);
    _play->OnPathChanged.Add(this, [this](int) { RefreshLines(); });
    _play->OnPairCompleted.Add(this, [this](int pair) {
        _joined[pair] = Clock::Now();
        _movesUntil = Clock::Now() + LongestMove;
    });
    _shownAt = Clock::Now();
    _wonAt = 0;
    _movesUntil = _shownAt + LongestMove;
    _showsThings = showsThings;
    _joined.clear();
    // Emptied before the lines are rebuilt, or RefreshLines would take the last board's lines for
    // ones just removed and fade them out over the new board.
    _linePieces.clear();
    _leavingPieces.clear();
    Puzzles.clear();
    // Comes last because it reads the new level and also builds the lines through RefreshLines.
    SetHints({});
}

void FlowBoard::Celebrate() {
    _wonAt = Clock::Now();
    _movesUntil = _wonAt + LongestMove;
}

void FlowBoard::SetHints(std::set<int> pairs) {
    _hints = std::move(pairs);
    _hintPieces.clear();
    for (const auto& solution : _play->Board().Level().Solutions) {
        if (_hints.contains(solution.ColorId)) AddLine(_hintPieces, solution.Cells(), solution.ColorId);
    }
    RefreshLines();
}

void FlowBoard::RefreshLines() {
    std::vector<Piece> before = std::exchange(_linePieces, {});
    for (const auto& [pair, chips] : _play->Board().Pairs()) AddLine(_linePieces, _play->PathOf(pair), pair);
    // What stays in the list are pieces of pairs that had a line and now have no path at all;
    // those fade out. A line that only became shorter is replaced without a fade.
    std::erase_if(before, [this](const Piece& piece) { return !_play->PathOf(piece.Pair).empty(); });
    if (!before.empty()) {
        _leavingPieces = std::move(before);
        _leftAt = Clock::Now();
    }
    // A pair that has been broken up loses its fish, and its time starts anew when it is joined
    // again.
    std::erase_if(_joined, [this](const auto& joined) { return !_play->IsPairCompleted(joined.first); });
    World::RequestDraw();
}

void FlowBoard::OnUpdate() {
    const auto step = static_cast<std::int64_t>(Clock::Now() * FishSteps);
    // Fish need only 20 draws a second, so a draw is asked for when the count of twentieths has
    // changed, not at every update.
    if (!_joined.empty() && std::exchange(_fishStep, step) != step) World::RequestDraw();
    if (Clock::Now() < _movesUntil) World::RequestDraw();
    if (_leavingPieces.empty()) return;
    if (Clock::Now() - _leftAt > LeaveSeconds) _leavingPieces.clear();
    // Also reached right after the pieces were cleared, so that one more draw removes the last
    // trace of them.
    World::RequestDraw();
}

void FlowBoard::SetPlayable(bool isPlayable) {
    // Must come before the flag is changed, since IsDrawing is false as soon as the board isn't
    // playable. It also spares a board that was never shown from touching its missing rules.
    if (!isPlayable && IsDrawing()) _play->EndDrag();
    _isPlayable = isPlayable;
}

float FlowBoard::CellSize() const {
    const Vec2 size = Object()->Transform.Size();
    const FlowGameSystem::LevelData& level = _play->Board().Level();
    // The smaller quotient keeps cells square: 500 by 600 for 5 by 5 cells gives 100, and the rest
    // of the height stays empty.
    return std::min(size.X / static_cast<float>(level.Width), size.Y / static_cast<float>(level.Height));
}

Vec2 FlowBoard::PlaceOf(Vec2 point) const { return Object()->Transform.ToRoot().Inverse() * point / Vec2{CellSize(), CellSize()}; }

std::optional<FlowBoard::Cell> FlowBoard::CellAt(Vec2 place) const {
    // Rounded down rather than cut off, so that -0.3 becomes -1 and lies outside instead of
    // falling into the first cell.
    const Cell cell{static_cast<int>(std::floor(place.X)), static_cast<int>(std::floor(place.Y))};
    return _play->Board().Level().InBounds(cell) ? std::optional(cell) : std::nullopt;
}

bool FlowBoard::OnPointerDown(const Pointer& pointer) {
    if (!_isPlayable) return false;
    _finger = PlaceOf(pointer.Position);
    // A press beside the cells is taken as well, but begins no line.
    if (const auto cell = CellAt(_finger)) _play->BeginDragFrom(*cell);
    return true;
}

void FlowBoard::OnDrag(const Pointer& pointer) {
    const Vec2 start = _finger, way = PlaceOf(pointer.Position) - start;
    // A fast hand skips cells between two frames; the line takes them as the hand did.
    const int looks = std::max(1, static_cast<int>(way.Length() * LooksPerCell));
    // A move of 2.5 cells is looked at in 20 places, each an eighth of a cell further. IsDrawing
    // is asked again at each place because a step may end the level, and the board is then taken
    // from the hand in the middle of the loop.
    for (int i = 1; i <= looks && IsDrawing(); ++i) {
        _finger = start + way * (static_cast<float>(i) / static_cast<float>(looks));
        const auto cell = CellAt(_finger);
        // The rules hear of a cell only when it isn't already the end of the line, not at every
        // look within it.
        if (cell && *cell != _play->PathOf(_play->DraggedPair()).back()) _play->DragOver(*cell);
    }
    World::RequestDraw();
}

void FlowBoard::OnPointerUp(const Pointer&) {
    if (IsDrawing()) _play->EndDrag();
    World::RequestDraw();
}

Vec2 FlowBoard::RootPlaceOf(Cell cell) const { return Object()->Transform.ToRoot() * (Middle(cell) * CellSize()); }

void FlowBoard::Put(std::string_view sprite, Vec2 place, float turn, Color tint, float size) const {
    Canvas& canvas = *Canvas::Instance;
    const Picture& picture = canvas.Find(sprite);
    // Pictures are made for cells of 160, so on cells of 80 a size of 1 draws them at half scale.
    const float cell = CellSize(), scale = cell / DrawnCell * size, angle = turn * std::numbers::pi_v<float> / 180;
    // Quarter turns are exact, so that tubes meet without a seam.
    const bool isQuarter = std::fmod(turn, 90.0f) == 0;
    const float cos = (isQuarter ? std::round(std::cos(angle)) : std::cos(angle)) * scale;
    const float sin = (isQuarter ? std::round(std::sin(angle)) : std::sin(angle)) * scale;
    const Affine put{cos, sin, -sin, cos, place.X * cell, place.Y * cell};
    // Moving by the negative pivot first makes the picture turn and grow around its pivot, which
    // ends up on the place.
    canvas.DrawSprite(picture, (Object()->Transform.ToRoot() * put).Moved(picture.Pivot * -1), tint);
}

void FlowBoard::AddLine(std::vector<Piece>& pieces, const std::vector<Cell>& path, int pair) const {
    const FlowGameSystem::LevelData& level = _play->Board().Level();
    // A path of one cell has no direction yet and gives no piece.
    for (std::size_t i = 0; i < path.size() && path.size() > 1; ++i) {
        const Cell cell = path[i];
        const bool isFirst = i == 0, isLast = i + 1 == path.size();
        const float back = isFirst ? 0 : TurnTo(cell, path[i - 1]), ahead = isLast ? 0 : TurnTo(cell, path[i + 1]);
        const auto bridge = std::ranges::find(level.Bridges, cell, &FlowGameSystem::Bridge::Cell);
        const bool isUpright = back == 0 || back == 180;
        // The way back tells which of a bridge's two tracks this is: up or down is the upright
        // one. It lies on top just when the bridge carries its vertical track above.
        const bool isOnTop = bridge != level.Bridges.end() &&
                             isUpright == (bridge->Orientation == FlowGameSystem::BridgeOrientation::VerticalOverHorizontal);
        // At a chip the line reaches only from the middle to one edge. A last cell without a chip
        // is the open end of a line still being drawn.
        if (isFirst || (isLast && level.ChipAt(cell))) {
            pieces.push_back({"half", cell, isFirst ? ahead : back, pair, false});
        } else if (isLast) {
            // Its open end is drawn with the line coming from below.
            pieces.push_back({"end", cell, back + 180, pair, isOnTop});
        } else if (std::abs(back - ahead) == 180) {
            pieces.push_back({"straight", cell, back, pair, isOnTop});
        } else {
            // A corner is named by the first of its two sides, clockwise. Sides 90 and 180 give
            // 90; sides 0 and 270 differ by 270, so the first is 270 and not 0.
            const float first = std::min(back, ahead), second = std::max(back, ahead);
            pieces.push_back({"corner", cell, second - first == 270 ? 270 : first, pair, isOnTop});
        }
    }
}

void FlowBoard::DrawLines(const std::vector<Piece>& pieces, bool isOnTop, float alpha) const {
    // Layer by layer over all pieces, so that the glass of one piece can't cover the line or shine
    // of its neighbour.
    for (const std::string_view layer : {"glass", "line", "shine"}) {
        for (const Piece& piece : pieces) {
            if (piece.IsOnTop != isOnTop) continue;
            // The shine is never tinted, and the other layers keep their own colours too where
            // IsColorOpen holds for the pair.
            const Color color = layer == "shine" || _play->IsColorOpen(piece.Pair) ? Color{} : Colors[piece.Pair % Colors.size()];
            Put("flow-" + std::string(layer) + "-" + std::string(piece.Kind), Middle(piece.Place), piece.Turn,
                color.WithAlpha(layer == "glass" ? Glow * alpha : alpha));
        }
    }
}

float FlowBoard::SizeOf(const EndpointChip& chip) const {
    const double now = Clock::Now(), away = chip.Cell.x + chip.Cell.y;
    // Half a sine wave that adds up to 0.18 at 0.13 seconds. Being clamped, it adds nothing before
    // its start or after its end, so a start in the future is allowed.
    const auto hop = [now](double since) {
        const double part = std::clamp((now - since) / HopSeconds, 0.0, 1.0);
        return HopSize * static_cast<float>(std::sin(part * std::numbers::pi));
    };
    const auto shown = static_cast<float>(std::clamp((now - _shownAt - away * PopStep) / PopSeconds, 0.0, 1.0));
    // OutBack goes a little beyond 1 before it settles, which makes the pop.
    float size = Easing(Easing::OutBack)(shown);
    for (const auto& [pair, since] : _joined) {
        // A shared chip hops for each of its pairs, and hops that overlap add up.
        if (chip.Has(pair)) size += hop(since);
    }
    return _wonAt > 0 ? size + hop(_wonAt + HopSeconds / 2 + away * WaveStep) : size;
}

void FlowBoard::DrawChip(const EndpointChip& chip) const {
    const double now = Clock::Now();
    const bool dips =
        std::ranges::any_of(_joined, [&](const auto& joined) { return chip.Has(joined.first) && now - joined.second < DipSeconds; });
    const Vec2 middle = Middle(chip.Cell) + Vec2{0, dips ? DipDepth : 0};
    const float scale = SizeOf(chip);
    if (chip.IsShared())
        DrawSlices(chip, middle, scale);
    else
        Put(NameFor(_showsThings ? "flow-cap-thing-" : "flow-cap-", chip.Colors[0]), middle, 0, {}, scale);
}

void FlowBoard::DrawSlices(const EndpointChip& chip, Vec2 middle, float size) const {
    Canvas& canvas = *Canvas::Instance;
    const auto& slices = Slices[chip.Colors.size() - 2];
    // One point of the unit square serves twice: as a place in the picture and, moved to the
    // chip's middle and scaled, as a place on the board. Each pair thus shows its own cut of a
    // whole picture.
    const auto corner = [&](Vec2 part) { return Painter::Corner{(middle + (part - Vec2{0.5f, 0.5f}) * size) * CellSize(), part, {}}; };
    for (std::size_t i = 0; i < chip.Colors.size(); ++i) {
        std::vector<Painter::Corner> corners;
        for (int turn = slices[i].From; turn < slices[i].From + slices[i].Length; ++turn) {
            for (const Vec2 part : {Vec2{0.5f, 0.5f}, EdgeAt(turn), EdgeAt(turn + 1)}) corners.push_back(corner(part));
        }
        canvas.DrawTriangles(canvas.Find(NameFor("flow-cap-plain-", chip.Colors[i])), Object()->Transform.ToRoot(), corners);
    }
    // After all slices, so that no slice lies over a parting line.
    for (std::size_t i = 0; i < chip.Colors.size(); ++i) Put("flow-parting", middle, static_cast<float>(slices[i].From) * Eighth, {}, size);
    const bool isCrowded = chip.Colors.size() > 2;
    for (std::size_t i = 0; i < chip.Colors.size(); ++i) {
        // The middle of the slice: from 0 with length 3 gives 67.5 degrees. The sign is moved
        // there but stays upright.
        const float angle = (static_cast<float>(slices[i].From) + static_cast<float>(slices[i].Length) / 2) * Eighth;
        const Vec2 place = middle + Affine::Turned(angle) * Vec2{0, -(isCrowded ? FarSignPlace : SignPlace) * size};
        Put(NameFor(_showsThings ? "flow-mark-thing-" : "flow-mark-", chip.Colors[i]), place, 0, {}, isCrowded ? size * SmallSign : size);
    }
}

void FlowBoard::DrawFish(const std::vector<Cell>& path, double seconds) const {
    // The chips themselves don't count.
    const double cells = static_cast<double>(path.size()) - 2, turns = seconds / SwimSeconds;
    if (cells < 1) return;
    const bool isBack = static_cast<std::int64_t>(turns) % 2 == 1;
    // Kept just below the count of cells, so that i stays at least one before the last and path[i
    // + 1] exists.
    const double part = turns - std::floor(turns), along = std::min((isBack ? 1 - part : part) * cells, cells - 0.01);
    const auto i = static_cast<std::size_t>(along) + 1;
    const auto u = static_cast<float>(along - std::floor(along));
    // Through each cell on the curve from edge to edge that its middle draws to itself.
    const Vec2 middle = Middle(path[i]), in = (Middle(path[i - 1]) + middle) / 2, out = (Middle(path[i + 1]) + middle) / 2;
    const Vec2 place = in * ((1 - u) * (1 - u)) + middle * (2 * u * (1 - u)) + out * (u * u);
    const Vec2 way = (middle - in) * (1 - u) + (out - middle) * u;
    const float turn = std::atan2(way.Y, way.X) * 180 / std::numbers::pi_v<float>;
    // The way is always computed forwards along the path, so a fish swimming back has to be turned
    // round.
    Put("flow-fish", place, isBack ? turn + 180 : turn, {}, FishSize);
}

void FlowBoard::OnDraw(Painter&) {
    if (!_play) return;
    const FlowGameSystem::LevelData& level = _play->Board().Level();
    for (int i = 0; i < level.Width * level.Height; ++i) Put("flow-cell", Middle(level.At(i)));

    DrawLines(_hintPieces, false, HintAlpha);
    // A line gone for 0.05 seconds still has three quarters of its strength. The bound at 0 covers
    // a draw that comes before OnUpdate has cleared the pieces.
    DrawLines(_leavingPieces, false, std::max(0.0f, 1 - static_cast<float>((Clock::Now() - _leftAt) / LeaveSeconds)));
    if (IsDrawing()) Put("flow-touch", _finger, 0, Colors[_play->DraggedPair() % Colors.size()]);
    for (const auto& bridge : level.Bridges)
        Put("flow-groove", Middle(bridge.Cell), bridge.Orientation == FlowGameSystem::BridgeOrientation::VerticalOverHorizontal ? 0 : 90);
    // Lines are drawn in two passes with the bridges between them: first what runs below a bridge,
    // then the bridge, then what crosses over it.
    DrawLines(_linePieces, false, 1);
    for (const auto& bridge : level.Bridges)
        Put("flow-bridge", Middle(bridge.Cell), bridge.Orientation == FlowGameSystem::BridgeOrientation::VerticalOverHorizontal ? 0 : 90);
    DrawLines(_linePieces, true, 1);

    for (const auto& [pair, since] : _joined) DrawFish(_play->PathOf(pair), Clock::Now() - since);

    // Rails lie over the cells that they close.
    for (const auto& wall : level.Walls) {
        for (const Cell cell : wall.SpannedCells()) Put(wall.IsVertical() ? "flow-wall-down" : "flow-wall", Middle(cell));
    }
    for (const EndpointChip& chip : level.Endpoints) DrawChip(chip);
    for (const int pair : Puzzles) {
        // Puzzles may hold only pairs of this board, since the result of the search is used
        // without a check.
        const auto& [first, second] = *_play->Board().Pairs().Find(pair);
        for (const Cell cell : {first, second}) Put("flow_game_puzzles-bonus_puzzle", Middle(cell) + Vec2{0.3f, -0.26f}, 0, {}, PuzzleSize);
    }
}

}
