#pragma once

#include "engine/values/Random.h"
#include "foundation/Names.h"

// The rules of the falling blocks.
namespace Wirecat::MiniGames::Blocks {

// Rows count from the bottom, columns from the left.
struct Position {
    int Row = 0;
    int Column = 0;

    constexpr bool operator==(const Position&) const = default;
    constexpr Position operator+(Position other) const { return {Row + other.Row, Column + other.Column}; }
};

enum class PieceType { I, J, L, O, S, T, Z };

// Four blocks that fall together. The first is the one around which the others turn.
struct Piece {
    PieceType Type = PieceType::O;
    std::array<Position, 4> Blocks;

    // All seven, around the first block.
    static const std::array<Piece, 7>& All();

    bool CanRotate() const { return Type != PieceType::O; }
    int Top() const;
    // Counts from the leftmost to the rightmost column that has a block.
    int Width() const;
    Piece MovedBy(Position offset) const;
    // A quarter turn clockwise.
    Piece Turned() const;
};

// Says which piece comes next.
class IPieceProvider {
public:
    virtual ~IPieceProvider() = default;
    virtual Piece GetPiece() = 0;
    // The one that the next call of GetPiece returns.
    virtual Piece GetNextPiece() = 0;
};

// Draws from a bag that holds each piece four times, so that nobody waits for one for ever.
class BalancedRandomPieceProvider : public IPieceProvider {
public:
    explicit BalancedRandomPieceProvider(Random random = {}) : _random(random) {}

    Piece GetPiece() override;
    Piece GetNextPiece() override;

private:
    static constexpr int NumDuplicates = 4;

    const std::vector<int>& GetPopulatedPool();

    Random _random;
    // The next one stands last.
    std::vector<int> _pool;
};

// The blocks that have come to rest, and the piece that falls on them.
class Board {
public:
    static constexpr int Width = 10;
    static constexpr int Height = 20;

    explicit Board(std::unique_ptr<IPieceProvider> pieceProvider = std::make_unique<BalancedRandomPieceProvider>())
        : _pieceProvider(std::move(pieceProvider)) {}

    // What rests there, or nothing.
    std::optional<PieceType> At(Position position) const { return _rows[position.Row][position.Column]; }
    void Put(Position position, PieceType type) { _rows[position.Row][position.Column] = type; }
    const Piece& Falling() const { return _piece; }
    Piece NextPiece() const { return _pieceProvider->GetNextPiece(); }
    // The share of the board that is filled, without the piece that falls.
    float Fulfillment() const;

    // Lets the next piece appear at the top. Says whether there was room for it.
    bool AddPiece();
    // These say whether it went; else nothing has changed.
    bool MovePiece(Position offset);
    bool RotatePiece();
    int FallPiece();
    // The piece comes to rest where it is.
    void Land();
    // They are listed from the top down.
    std::vector<int> FullRows() const;
    void RemoveRows(const std::vector<int>& rows);

private:
    using Row = std::array<std::optional<PieceType>, Width>;

    bool HasCollisions(const Piece& piece) const;
    bool TryReplace(const Piece& piece);

    std::unique_ptr<IPieceProvider> _pieceProvider;
    std::array<Row, Height> _rows{};
    Piece _piece;
};

}
