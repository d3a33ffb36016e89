/*
 * Runs one game of blocks after another inside the cabinet. When the cabinet says play, a new Run
 * is built and its events are tied to sounds, the board view and the user's live data; OnUpdate
 * then feeds it steps of fixed length and ShowGame copies the result to the screen. While rows are
 * being cleared the steps go to the board view instead, and the game waits. The end goes to the
 * live data first and then to the cabinet.
 */
#include "minigames/arcade/BlocksPanel.h"

#include "Core/Arcade/MiniGamesData.h"
#include "Core/User/User.h"
#include "engine/values/Format.h"
#include "foundation/ui/AudioService.h"

namespace Wirecat {

using namespace MiniGames::Blocks;
using Core::UserSystem::GameData;

namespace {

constexpr int CoinsPerLine = 5;

Core::UserSystem::BlocksData& LiveData() { return Core::UserSystem::User::Instance->MiniGamesLiveData->BlocksData; }

}

void BlocksPanel::OnStart() {
    AddToPanelsPool();
    _cabinet->OnCountdown.Add(this, [this] { _boardView->Empty(); });
    _cabinet->OnPlay.Add(this, &BlocksPanel::StartGame);
    for (std::size_t i = 0; i < _inputButtons.size(); i++) {
        _inputButtons[i]->onPush.Add(this, [this, action = static_cast<PlayerAction>(i)] {
            // There is no run before the first game, and in a pause or after the end a push is
            // ignored.
            if (_run && _cabinet->IsPlaying()) _run->Game.SetNextAction(action);
        });
    }
}

void BlocksPanel::StartGame() {
    _run = std::make_unique<Run>(_boardView->Touch);
    Game& game = _run->Game;
    game.PieceMovedEvent.Add(this, [] { AudioService::PlaySound("Arcade_Move"); });
    game.PieceRotatedEvent.Add(this, [] { AudioService::PlaySound("Arcade_Turn"); });
    game.RowsFilledEvent.Add(this, [this](const std::vector<int>& rows) {
        AudioService::PlaySound("Arcade_Row");
        // ShowGame leaves the board alone during the clearing, so the full rows have to be shown
        // before it starts.
        _boardView->Show(_run->Board);
        _boardView->Clear(rows);
    });
    game.PieceFinishedFallingEvent.Add(this, [this] {
        AudioService::PlaySound("Arcade_Drop");
        LiveData().FulfillmentPercentage.SetValue(_run->Board.Fulfillment());
    });
    game.FinishedEvent.Add(this, &BlocksPanel::OnGameFinished);
    LiveData().Status.SetValue(GameData::GameStatus::Playing);
    game.Start();
    ShowGame();
}

void BlocksPanel::OnUpdate() {
    if (!_run || !_cabinet->IsPlaying()) return;
    // The cabinet is asked again for each step, because a step can end the game.
    for (int steps = _run->Steps.Take(Clock::Delta()); steps > 0 && _cabinet->IsPlaying(); steps--) {
        if (_boardView->IsClearing()) {
            _boardView->Advance(MiniGames::Steps::Seconds);
            _run->Keyboard.ForgetFall();
        } else
            _run->Game.Update(MiniGames::Steps::Seconds);
    }
    ShowGame();
}

void BlocksPanel::ShowGame() {
    if (!_boardView->IsClearing()) _boardView->Show(_run->Board);
    _nextPieceView->Show(_run->Board.NextPiece());
    const Game& game = _run->Game;
    _score->SetText(Format("{0:D9}", game.Score().Value));
    _lines->SetText(std::to_string(game.Level().Lines));
    _level->SetText(std::to_string(game.Level().Number()));
}

void BlocksPanel::OnGameFinished() {
    const Game& game = _run->Game;
    const int lines = game.Level().Lines;
    // Whoever hears of the end wants to know the final count.
    LiveData().LinesCleared.SetValue(lines);
    LiveData().Status.SetValue(GameData::GameStatus::End);
    // 12 lines pay 60 coins.
    _cabinet->GameOver({game.Score().Value, lines, game.Level().Number()}, lines * CoinsPerLine);
}

}
