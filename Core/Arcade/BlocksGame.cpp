/*
 * Runs the game in steps, each with at most one action: the player's own, else the one set
 * beforehand, else the fall by itself once its delay is over. A piece that can't sink is landed,
 * its full rows are scored and removed, and the next piece either appears or ends the game.
 */
#include "Core/Arcade/BlocksGame.h"

namespace Wirecat::MiniGames::Blocks {

void Score::RowsCleared(int count) {
    static constexpr std::array scoreForClearedRows{0, 100, 300, 500, 800};
    // A piece covers at most four rows, so the count stays within the table; at would throw beyond
    // it.
    Value += scoreForClearedRows.at(count);
}

float Level::FallDelay() const {
    constexpr float initialDelay = 0.5f, decayFactor = 0.8f, shortest = 0.005f;
    // Level 3 waits 0.5 * 0.8 * 0.8 = 0.32 seconds; from level 22 on the shortest delay holds.
    return std::max(shortest, initialDelay * std::pow(decayFactor, static_cast<float>(Number() - 1)));
}

void Game::Start() {
    _isPlaying = true;
    AddPiece();
}

void Game::Update(float deltaTime) {
    if (!_isPlaying) return;
    _input.Update(deltaTime);
    if (const auto action = _input.GetPlayerAction()) {
        HandlePlayerAction(*action);
    } else if (_nextAction) {
        HandlePlayerAction(*std::exchange(_nextAction, std::nullopt));
    } else if ((_elapsedTime += deltaTime) >= _level.FallDelay()) {
        MoveDown(true);
    }
}

void Game::HandlePlayerAction(PlayerAction action) {
    switch (action) {
    case PlayerAction::MoveLeft:
    case PlayerAction::MoveRight:
        if (_board.MovePiece({0, action == PlayerAction::MoveLeft ? -1 : 1})) PieceMovedEvent();
        break;
    case PlayerAction::MoveDown:
        MoveDown(false);
        break;
    case PlayerAction::Rotate:
        if (_board.RotatePiece()) PieceRotatedEvent();
        break;
    case PlayerAction::Fall:
        _board.FallPiece();
        _elapsedTime = 0;
        PieceFinishedFalling();
        break;
    }
}

void Game::MoveDown(bool isAutomatic) {
    // A step down by the player also restarts the wait, so the piece doesn't fall twice in a row.
    _elapsedTime = 0;
    if (!_board.MovePiece({-1, 0}))
        PieceFinishedFalling();
    else if (!isAutomatic)
        PieceMovedEvent();
}

void Game::PieceFinishedFalling() {
    _board.Land();
    const std::vector<int> rows = _board.FullRows();
    if (!rows.empty()) RowsFilledEvent(rows);
    _board.RemoveRows(rows);
    _score.RowsCleared(static_cast<int>(rows.size()));
    _level.Lines += static_cast<int>(rows.size());
    _input.Cancel();
    PieceFinishedFallingEvent();
    AddPiece();
}

void Game::AddPiece() {
    if (_board.AddPiece()) return;
    _isPlaying = false;
    FinishedEvent();
}

}
