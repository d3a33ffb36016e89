/*
 * Runs one game of Bricks at a time inside the cabinet, and carries input to it and results from
 * it. OnPlay makes a new run, hooks up its events and starts it; OnUpdate then feeds it fixed
 * steps and copies the paddle and the figures to the screen. Slider, keys and mouse all set the
 * same paddle position, so the last to write wins. The game's events drive sounds, the live data
 * and the view, and its end is reported to the cabinet.
 */
#include "screens/arcade/BricksPanel.h"

#include "Core/Arcade/MiniGamesData.h"
#include "Core/User/User.h"
#include "engine/app/Keyboard.h"
#include "engine/app/PointerInput.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "screens/arcade/Figures.h"

namespace Wirecat {

using namespace MiniGames::Bricks;
using Core::UserSystem::GameData;

namespace {

constexpr float KeySpeed = 1000;
constexpr float RoundFadeSeconds = 0.3f;

Core::UserSystem::BricksData& LiveData() { return Core::UserSystem::User::Instance->MiniGamesLiveData->BricksData; }

// -1 is left, 1 is right.
float HeldDirection() {
    const auto isDown = [](std::string_view arrow, std::string_view letter) { return Keyboard::IsDown(arrow) || Keyboard::IsDown(letter); };
    return static_cast<float>(isDown("Right", "D")) - static_cast<float>(isDown("Left", "A"));
}

}

void BricksPanel::OnStart() {
    AddToPanelsPool();
    // The value is the middle of the paddle, so half its width is kept free at both ends.
    slider->SetRange(Game::PaddleSize.X / 2, Game::Size.X - Game::PaddleSize.X / 2);
    slider->SetValueSilently(Game::Size.X / 2);
    slider->OnValueChange.Add(this, [this](float x) {
        if (_run) _run->Game.MovePaddle(x);
    });
    _cabinet->OnCountdown.Add(this, [this] {
        // The view keeps a plain pointer, so it lets go of the last run's game before StartGame
        // destroys it.
        _view->Show(nullptr);
        for (const Ref<Label>& figure : {scoreValue, roundValue, bricksValue, _earned}) figure->SetText("");
    });
    _cabinet->OnPlay.Add(this, &BricksPanel::StartGame);
}

void BricksPanel::StartGame() {
    _run = std::make_unique<Run>();
    Game& game = _run->Game;
    // The handlers are attached before Start, which may already announce the first round.
    game.OnBroken.Add(this, [this](const Brick& brick) {
        AudioService::PlaySound("FlowGamePop");
        _view->Drop(brick);
        LiveData().Score.SetValue(_run->Game.Score());
        LiveData().BricksDestroyed.SetValue(_run->Game.Broken());
        if (_run->Game.IsBetweenRounds()) AnnounceRound();
    });
    game.OnWallHit.Add(this, [] { AudioService::PlaySound("Arcade_Move"); });
    game.OnPaddleHit.Add(this, [] { AudioService::PlaySound("Arcade_Turn"); });
    game.OnRoundStarted.Add(this, [this] {
        if (_run->Game.Round() > 1) AudioService::PlaySound("Upgrade");
        LiveData().Round.SetValue(_run->Game.Round());
        LiveData().BallSpeed.SetValue(_run->Game.Speed());
        _view->FillShelves();
    });
    game.OnGameOver.Add(this, &BricksPanel::OnGameOver);
    LiveData().Begin();
    LiveData().Score.SetValue(0);
    LiveData().BricksDestroyed.SetValue(0);
    _view->Show(&game);
    game.Start();
    // Only movement from here on counts, so a mouse at rest doesn't pull the paddle to itself.
    _pointer = PointerInput::Instance->Position();
    ShowFigures();
}

void BricksPanel::OnUpdate() {
    if (!_run || _run->Game.IsOver()) return;
    Game& game = _run->Game;
    if (_cabinet->IsPlaying()) FollowMouse();
    const float direction = HeldDirection();
    for (int steps = _run->Steps.Take(Clock::Delta()); steps > 0; steps--) {
        // Held keys move the paddle even while the cabinet isn't playing, whereas the game's own
        // steps wait for it.
        if (direction != 0) game.MovePaddle(game.PaddleX() + direction * KeySpeed * MiniGames::Steps::Seconds);
        if (_cabinet->IsPlaying()) game.Update(MiniGames::Steps::Seconds);
    }
    if (_cabinet->IsPlaying()) _view->Advance(Clock::Delta());
    slider->SetValueSilently(game.PaddleX());
    ShowFigures();
}

void BricksPanel::FollowMouse() {
    const Vec2 pointer = PointerInput::Instance->Position();
    // The exchange comes first, so the position is remembered even while the slider is held;
    // otherwise letting go of the slider would make the paddle jump.
    if (std::exchange(_pointer, pointer) == pointer || PointerInput::Instance->IsPressedOn(*slider->Object())) return;
    // Wherever it is: a hand that slips off the wall doesn't lose the cushion.
    const Rect wall = _view->Object()->Transform.RootRect();
    _run->Game.MovePaddle((pointer.X - wall.X) * Game::Size.X / wall.Width);
}

void BricksPanel::AnnounceRound() {
    // The round just cleared is still the current one, so after round 1 this announces 2.
    _roundText->SetText(QuelvoLocalization::Translate("ARCADE/round_number", {Readable(_run->Game.Round() + 1)}));
    const auto fade = [this](float alpha) {
        return Tween::To(_roundGrp.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, alpha, RoundFadeSeconds);
    };
    Sequence(this).Append(fade(1)).Wait(RoundFadeSeconds).Append(fade(0));
}

void BricksPanel::ShowFigures() {
    const Game& game = _run->Game;
    ShowFigure(scoreValue, Format("{0:N0}", game.Score()));
    ShowFigure(roundValue, Readable(game.Round()));
    const int bricks = Game::BrickCountX * Game::BrickCountY;
    // With 40 bricks on a full wall and 10 left it reads 30/40.
    ShowFigure(bricksValue, Format("{0:N0}/{1:N0}", bricks - static_cast<int>(game.Bricks().size()), bricks));
    ShowFigure(_earned, Readable(game.Broken()));
}

void BricksPanel::OnGameOver() {
    const Game& game = _run->Game;
    LiveData().Status.SetValue(GameData::GameStatus::End);
    _cabinet->GameOver({game.Score(), game.Broken(), game.Round()}, game.Broken());
}

}
