/*
 * Connects the falling blocks with their cabinet, board view, sounds and the user's live data. The
 * cabinet's OnCountdown empties the display and its OnPlay makes a new Run, which then advances in
 * fixed steps for as long as the cabinet is playing. The game's events drive sounds and views, and
 * its end goes back to the cabinet as figures and a reward.
 */
#include "screens/arcade/BlocksPanel.h"

#include "Core/Arcade/MiniGamesData.h"
#include "Core/User/User.h"
#include "engine/values/Format.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/arcade/Figures.h"

namespace Wirecat {

using namespace MiniGames::Blocks;
using Core::UserSystem::GameData;

namespace {

constexpr int CoinsPerLine = 5;
constexpr double HeldSeconds = 0.1;
constexpr std::string_view FadedDigits = "#FFF3DC66";

Core::UserSystem::BlocksData& LiveData() { return Core::UserSystem::User::Instance->MiniGamesLiveData->BlocksData; }

}

void BlocksPanel::OnStart() {
    AddToPanelsPool();
    _settings->OnClick.Add(this, [] { PrefabsService::OpenUI("BlocksSettings", PrefabType::Local); });
    BlocksSettings::OnChanged.Add(this, &BlocksPanel::ApplySettings);
    ApplySettings();
    _cabinet->OnCountdown.Add(this, [this] {
        _boardView->Empty();
        _nextPieceView->Empty();
        for (const Ref<Label>& figure : {_score, _lines, _level}) figure->SetText("");
    });
    _cabinet->OnPlay.Add(this, &BlocksPanel::StartGame);
    for (std::size_t i = 0; i < _inputButtons.size(); i++) {
        _inputButtons[i]->onPush.Add(this, [this, action = static_cast<PlayerAction>(i)] {
            // Before the first game there is no _run, and after a game the old one is still there,
            // so both conditions are needed.
            if (_run && _cabinet->IsPlaying()) _run->Game.SetNextAction(action);
        });
    }
}

void BlocksPanel::ApplySettings() {
    // A theme missing from the list falls back to the first one, so _themes must hold at least
    // one.
    const auto chosen = std::ranges::find(_themes, BlocksSettings::Theme(), [](const auto& theme) { return theme->type; });
    const BlocksTheme& theme = chosen == _themes.end() ? *_themes.front() : **chosen;
    _screen->SetSprite(theme.screen);
    for (const Ref<Image>& sign : _signs) {
        sign->SetTint(theme.panelBackgroundColor);
        sign->Object()->GetComponentInChildren<Label>()->SetTint(theme.panelLabelTextColor);
    }
    _boardView->BlocksPointer = !BlocksSettings::ScreenButtonsEnabled();
    PlayMusic(BlocksSettings::MusicEnabled());
}

void BlocksPanel::PlayMusic(bool isEnabled) {
    // Does nothing when the music is already as wanted, so that changing another setting doesn't
    // start it again.
    if (std::exchange(_isMusicPlaying, isEnabled) == isEnabled) return;
    if (isEnabled) return AudioService::SwitchMusicTo("bgSound");
    AudioService::StopAllSfx();
    AudioService::StopMusic();
}

void BlocksPanel::OnDestroy() {
    // Music that was silenced here starts again when the panel goes.
    PlayMusic(true);
    CBehaviour::OnDestroy();
}

void BlocksPanel::StartGame() {
    // Forgets taps that were made during the countdown.
    _boardView->Touch = {};
    _run = std::make_unique<Run>(_boardView->Touch);
    Game& game = _run->Game;
    game.PieceMovedEvent.Add(this, [this] {
        // The steps of a held key follow each other too fast to be heard one by one.
        const double before = std::exchange(_run->MovedAt, Clock::Now());
        // MovedAt is renewed by silent steps too: moves 0.05 seconds apart stay mute until there
        // is a gap of more than 0.1.
        if (_run->MovedAt - before > HeldSeconds) AudioService::PlaySound("Arcade_Move");
    });
    game.PieceRotatedEvent.Add(this, [] { AudioService::PlaySound("Arcade_Turn"); });
    game.RowsFilledEvent.Add(this, [this](const std::vector<int>& rows) {
        AudioService::PlaySound("Arcade_Row");
        // The full rows have to be on view before they are cleared, because ShowGame leaves the
        // board alone while IsClearing holds.
        _boardView->Show(_run->Board);
        _boardView->Clear(rows);
    });
    game.PieceFinishedFallingEvent.Add(this, [this] {
        AudioService::PlaySound("Arcade_Drop");
        _boardView->Sink();
        const int level = _run->Game.Level().Number();
        if (std::exchange(_run->Level, level) != level) AudioService::PlaySound("Upgrade");
        // What was done counts for the tasks of the day, even if the player leaves before the end.
        LiveData().LinesCleared.SetValue(_run->Game.Level().Lines);
        LiveData().FulfillmentPercentage.SetValue(_run->Board.Fulfillment());
    });
    game.FinishedEvent.Add(this, &BlocksPanel::OnGameFinished);
    LiveData().Begin();
    game.Start();
    ShowGame();
}

void BlocksPanel::OnUpdate() {
    _settings->Object()->SetActive(_cabinet->IsWaiting());
    if (!_run) return;
    if (!_cabinet->IsPlaying()) return _run->Keyboard.Forget();
    // A frame may bring no step or several. The cabinet is asked before each one, since Update can
    // end the game and the remaining steps must not run on.
    for (int steps = _run->Steps.Take(Clock::Delta()); steps > 0 && _cabinet->IsPlaying(); steps--) {
        // While rows clear, the steps go to the view and the game stands still.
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
    ShowScore(game.Score().Value);
    ShowFigure(_lines, Readable(game.Level().Lines));
    ShowFigure(_level, Readable(game.Level().Number()));
}

void BlocksPanel::ShowScore(int score) {
    // For a score of 1250 text is 000001250: the 9 - 4 = 5 leading zeros are faded and 1250 keeps
    // the label's colour. From nine digits on nothing is faded.
    const std::string digits = std::to_string(score), text = Format("{0:D9}", score);
    ShowFigure(_score, Format("<color={0}>{1}</color>{2}", FadedDigits, text.substr(0, text.size() - digits.size()), digits));
}

void BlocksPanel::OnGameFinished() {
    const Game& game = _run->Game;
    const int lines = game.Level().Lines;
    LiveData().Status.SetValue(GameData::GameStatus::End);
    // The coins follow the lines and not the score: 12 lines bring 60.
    _cabinet->GameOver({game.Score().Value, lines, game.Level().Number()}, lines * CoinsPerLine);
}

}
