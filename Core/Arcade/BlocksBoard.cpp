/*
 * Keeps a grid of resting blocks and one falling piece, dealt from a shuffled pool. Moves and
 * turns try a copy, which replaces the falling piece only if it hits nothing. Once it can't sink,
 * the caller lands it, removes the full rows and adds the next one, in that order.
 */
#include "Core/Arcade/BlocksBoard.h"

namespace Wirecat::MiniGames::Blocks {

namespace {

// How far a piece may step aside when it has no room to turn, in the order of trying.
constexpr std::array SideSteps{-1, -2, 1, 2};

constexpr Position Down{-1, 0};

}

// The pool holds places in this table, whose order is not that of PieceType.
const std::array<Piece, 7>& Piece::All() {
    static constexpr std::array<Piece, 7> all{{
        {PieceType::O, {{{0, 0}, {1, 0}, {1, 1}, {0, 1}}}},
        {PieceType::T, {{{0, 0}, {1, 0}, {-1, 0}, {0, 1}}}},
        {PieceType::S, {{{0, 0}, {1, 0}, {0, 1}, {-1, 1}}}},
        {PieceType::Z, {{{0, 0}, {-1, 0}, {0, 1}, {1, 1}}}},
        {PieceType::J, {{{0, 0}, {1, 0}, {-1, 0}, {-1, -1}}}},
        {PieceType::L, {{{0, 0}, {1, 0}, {-1, 0}, {-1, 1}}}},
        {PieceType::I, {{{0, 0}, {1, 0}, {-1, 0}, {-2, 0}}}},
    }};
    return all;
}

int Piece::Top() const { return std::ranges::max(Blocks, {}, &Position::Row).Row; }

int Piece::Width() const {
    const auto [left, right] = std::ranges::minmax(Blocks, {}, &Position::Column);
    return right.Column - left.Column;
}

Piece Piece::MovedBy(Position offset) const {
    Piece moved = *this;
    for (Position& block : moved.Blocks) block = block + offset;
    return moved;
}

Piece Piece::Turned() const {
    Piece turned = *this;
    const Position pivot = Blocks.front();
    // With the pivot at {5, 4}, the block above it at {6, 4} goes to {5, 5}, on its right. The
    // pivot maps to itself and so stays first.
    for (Position& block : turned.Blocks) block = {pivot.Row + pivot.Column - block.Column, pivot.Column - pivot.Row + block.Row};
    return turned;
}

const std::vector<int>& BalancedRandomPieceProvider::GetPopulatedPool() {
    if (_pool.empty()) {
        for (int piece = 0; piece < static_cast<int>(Piece::All().size()); piece++) _pool.insert(_pool.end(), NumDuplicates, piece);
        _random.Shuffle(_pool);
    }
    return _pool;
}

Piece BalancedRandomPieceProvider::GetPiece() {
    const Piece piece = GetNextPiece();
    _pool.pop_back();
    return piece;
}

Piece BalancedRandomPieceProvider::GetNextPiece() { return Piece::All()[GetPopulatedPool().back()]; }

float Board::Fulfillment() const {
    std::ptrdiff_t filled = 0;
    for (const Row& row : _rows) filled += std::ranges::count_if(row, [](const auto& block) { return block.has_value(); });
    return static_cast<float>(filled) / (Width * Height);
}

bool Board::AddPiece() {
    const Piece piece = _pieceProvider->GetPiece();
    // O has its top at 1 and a width of 1, so it moves by {18, 4} and fills rows 18 and 19,
    // columns 4 and 5.
    _piece = piece.MovedBy({Height - 1 - piece.Top(), (Width - piece.Width()) / 2});
    return !HasCollisions(_piece);
}

bool Board::HasCollisions(const Piece& piece) const {
    return std::ranges::any_of(piece.Blocks, [this](Position block) {
        // The bounds come first, for At indexes the grid unchecked.
        return block.Row < 0 || block.Column < 0 || block.Row >= Height || block.Column >= Width || At(block);
    });
}

bool Board::TryReplace(const Piece& piece) {
    if (HasCollisions(piece)) return false;
    _piece = piece;
    return true;
}

bool Board::MovePiece(Position offset) { return TryReplace(_piece.MovedBy(offset)); }

bool Board::RotatePiece() {
    if (!_piece.CanRotate()) return false;
    const Piece turned = _piece.Turned();
    return TryReplace(turned) || std::ranges::any_of(SideSteps, [&](int columns) { return TryReplace(turned.MovedBy({0, columns})); });
}

int Board::FallPiece() {
    int rows = 0;
    while (MovePiece(Down)) rows++;
    return rows;
}

void Board::Land() {
    for (const Position block : _piece.Blocks) Put(block, _piece.Type);
}

std::vector<int> Board::FullRows() const {
    std::vector<int> full;
    for (int row = Height - 1; row >= 0; row--) {
        if (std::ranges::all_of(_rows[row], [](const auto& block) { return block.has_value(); })) full.push_back(row);
    }
    return full;
}

void Board::RemoveRows(const std::vector<int>& rows) {
    for (const int row : rows) {
        // With rows 5 and 3, removing 5 leaves 3 in place; the other way round, row 5 would have
        // sunk to 4.
        std::move(_rows.begin() + row + 1, _rows.end(), _rows.begin() + row);
        // The shift leaves the old top row behind, so it is emptied here.
        _rows.back() = {};
    }
}

}
