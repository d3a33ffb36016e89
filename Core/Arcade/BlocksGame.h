#pragma once

#include "Core/Arcade/BlocksBoard.h"
#include "engine/objects/Event.h"

namespace Wirecat::MiniGames::Blocks {

enum class PlayerAction { MoveLeft, MoveRight, MoveDown, Rotate, Fall };

// Where the player's actions come from.
class IPlayerInput {
public:
    virtual ~IPlayerInput() = default;
    // Once a step, before the action is asked for.
    virtual void Update(float deltaTime) = 0;
    virtual std::optional<PlayerAction> GetPlayerAction() = 0;
    // Drops what is being held: it was meant for the last piece.
    virtual void Cancel() = 0;
};

struct Score {
    int Value = 0;

    void RowsCleared(int count);
};

struct Level {
    // How many rows were removed so far.
    int Lines = 0;

    int Number() const { return Lines / LinesPerLevel + 1; }
    // Seconds for each row that a piece falls.
    float FallDelay() const;

private:
    static constexpr int LinesPerLevel = 5;
};

// One game, from the first piece to the one that has no room.
class Game {
public:
    Event<> FinishedEvent;
    Event<> PieceMovedEvent;
    Event<> PieceRotatedEvent;
    // The board is as it is after that, without the next piece.
    Event<> PieceFinishedFallingEvent;
    // These rows are full and still there.
    Event<const std::vector<int>&> RowsFilledEvent;

    Game(Blocks::Board& board, IPlayerInput& input) : _board(board), _input(input) {}

    const Blocks::Score& Score() const { return _score; }
    const Blocks::Level& Level() const { return _level; }

    void Start();
    void Update(float deltaTime);
    // What the game does in its next step, unless the player's own input asks for something else.
    void SetNextAction(PlayerAction action) { _nextAction = action; }

private:
    void HandlePlayerAction(PlayerAction action);
    void MoveDown(bool isAutomatic);
    void PieceFinishedFalling();
    void AddPiece();

    Blocks::Board& _board;
    IPlayerInput& _input;
    Blocks::Score _score;
    Blocks::Level _level;
    std::optional<PlayerAction> _nextAction;
    // The time since the piece last fell by itself.
    float _elapsedTime = 0;
    bool _isPlaying = false;
};

}
