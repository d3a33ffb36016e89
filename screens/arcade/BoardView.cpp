/*
 * Draws the board, its clearing animation and the next piece, and passes the finger on to Touch.
 * Show keeps a snapshot of the cells with the falling piece laid in, and OnDraw paints from that
 * snapshot. Clear starts a clock that Advance moves on: the full rows go dark from column 0
 * onwards, then fade while the rows above slide down. When Advance has emptied the list of full
 * rows, the snapshot still holds them, so a new Show has to follow.
 */
#include "screens/arcade/BoardView.h"

#include "engine/app/PointerInput.h"
#include "engine/draw/Canvas.h"

namespace Wirecat {

using namespace MiniGames::Blocks;

namespace {

// There is one for each kind of piece.
constexpr std::array Pictures{"block-I", "block-J", "block-L", "block-O", "block-S", "block-T", "block-Z"};

constexpr float CellSize = 44;
constexpr float SecondsPerWindow = 0.03f;
constexpr float LightsOutSeconds = SecondsPerWindow * Board::Width;
constexpr float DropSeconds = 0.12f;
constexpr float SinkDepth = 5;
constexpr float SinkSeconds = 0.12f;
constexpr Color Dark{70, 62, 110};

void DrawBlock(const GameObject& object, PieceType type, Vec2 corner, Color tint) {
    const Picture& picture = Canvas::Instance->Find(Pictures[static_cast<std::size_t>(type)]);
    Canvas::Instance->Draw(picture, object.Transform.ToRoot(), {corner.X, corner.Y, CellSize, CellSize}, tint, 1);
}

}

void BoardView::Show(const Board& board) {
    auto rows = _rows;
    for (int row = 0; row < Board::Height; row++) {
        for (int column = 0; column < Board::Width; column++) rows[row][column] = board.At({row, column});
    }
    for (const Position block : board.Falling().Blocks) rows[block.Row][block.Column] = board.Falling().Type;
    // Swaps in the new snapshot and compares the old one with it, so an unchanged board costs no
    // redraw.
    if (std::exchange(_rows, rows) != rows) World::RequestDraw();
}

void BoardView::Empty() {
    _rows = {};
    _full.clear();
    World::RequestDraw();
}

void BoardView::Clear(const std::vector<int>& rows) {
    _full = rows;
    _clearingSeconds = 0;
}

void BoardView::Advance(float seconds) {
    _clearingSeconds += seconds;
    if (_clearingSeconds >= LightsOutSeconds + DropSeconds) _full.clear();
    World::RequestDraw();
}

void BoardView::Sink() {
    // A second landing within 0.12 seconds of the first takes over, so that two tweens don't both
    // write _sunk.
    _sinking.Kill();
    _sinking = Tween::To(this, SinkDepth, 0, SinkSeconds, [this](float depth) {
        _sunk = depth;
        World::RequestDraw();
    });
}

void BoardView::OnDraw(Painter&) {
    // Stays 0 until the lights are out, then runs to 1 in 0.12 seconds. Without full rows it moves
    // nothing, as below is then 0.
    const float drop = std::clamp((_clearingSeconds - LightsOutSeconds) / DropSeconds, 0.0f, 1.0f);
    for (int row = 0; row < Board::Height; row++) {
        const bool isFull = std::ranges::find(_full, row) != _full.end();
        // The number of full rows under this one is how many cells it falls: with rows 1 and 3
        // full, row 2 falls one cell and row 4 two.
        const auto below = static_cast<float>(std::ranges::count_if(_full, [row](int full) { return full < row; }));
        for (int column = 0; column < Board::Width; column++) {
            const auto type = _rows[row][column];
            if (!type) continue;
            const bool isDark = isFull && _clearingSeconds >= SecondsPerWindow * static_cast<float>(column);
            const Vec2 corner{static_cast<float>(column) * CellSize,
                              (static_cast<float>(Board::Height - 1 - row) + below * drop) * CellSize + _sunk};
            DrawBlock(*Object(), *type, corner, isDark ? Dark.WithAlpha(1 - drop) : Color{});
        }
    }
}

bool BoardView::OnPointerDown(const Pointer& pointer) {
    Touch.Begin(pointer.Position);
    return true;
}

void BoardView::OnUpdate() {
    const PointerInput& pointer = *PointerInput::Instance;
    // The press is polled here, so End is called on each update without one, not just on release.
    if (pointer.IsPressedOn(*Object()))
        Touch.Move(pointer.Position());
    else
        Touch.End();
}

void PieceView::Show(const Piece& piece) {
    if (_piece && _piece->Type == piece.Type) return;
    _piece = piece;
    World::RequestDraw();
}

void PieceView::Empty() {
    _piece.reset();
    World::RequestDraw();
}

void PieceView::OnDraw(Painter&) {
    if (!_piece) return;
    const auto [left, right] = std::ranges::minmax(_piece->Blocks, {}, &Position::Column);
    const auto [bottom, top] = std::ranges::minmax(_piece->Blocks, {}, &Position::Row);
    // Blocks in columns 3 to 6 of a single row make 4 by 1 cells, 176 by 44, and this is centred
    // wherever the piece stands on the board.
    const Vec2 size = Vec2{static_cast<float>(right.Column - left.Column + 1), static_cast<float>(top.Row - bottom.Row + 1)} * CellSize;
    const Vec2 corner = (Object()->Transform.Size() - size) / 2;
    for (const Position block : _piece->Blocks) {
        const Vec2 cell{static_cast<float>(block.Column - left.Column), static_cast<float>(top.Row - block.Row)};
        DrawBlock(*Object(), _piece->Type, corner + cell * CellSize, {});
    }
}

}
