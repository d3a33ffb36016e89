/*
 * Runs the snake game in the cabinet. Buttons and keys both end in Turn, which passes a direction
 * on only while a game is being played; OnUpdate moves the game in steps of fixed length and
 * refreshes the figures. What is eaten and how it ends come back as events, which go on to the
 * sounds, the user's live data and the cabinet. The view is given the game itself and reads it
 * whenever it draws.
 */
#include "minigames/arcade/SnakePanel.h"

#include "Core/Arcade/MiniGamesData.h"
#include "Core/User/User.h"
#include "engine/app/Keyboard.h"
#include "engine/values/Format.h"
#include "foundation/ui/AudioService.h"

namespace Wirecat {

using namespace MiniGames::Snake;
using Core::UserSystem::GameData;

namespace {

// _directionButtons has to hold its buttons in this order, and at() throws when one is missing.
constexpr std::array Directions{Left, Right, Up, Down};
// There is one for each kind of food.
constexpr std::array BoostPictures{"", "snake-speed", "snake-freeze", "snake-double"};

const std::map<std::string, Cell, std::less<>> DirectionForKey{{"A", Left},    {"D", Right},     {"W", Up},  {"S", Down},
                                                               {"Left", Left}, {"Right", Right}, {"Up", Up}, {"Down", Down}};

Core::UserSystem::SnakeData& LiveData() { return Core::UserSystem::User::Instance->MiniGamesLiveData->SnakeData; }

}

void SnakePanel::OnStart() {
    AddToPanelsPool();
    bonusGrp->SetActive(false);
    _cabinet->OnCountdown.Add(this, [this] { _view->Show(nullptr); });
    _cabinet->OnPlay.Add(this, &SnakePanel::StartGame);
    for (std::size_t i = 0; i < Directions.size(); i++)
        _directionButtons.at(i)->onPush.Add(this, [this, direction = Directions[i]] { Turn(direction); });
    Keyboard::OnKey().Add(this, [this](const Key& key) {
        const auto direction = DirectionForKey.find(key.Name);
        if (direction != DirectionForKey.end()) Turn(direction->second);
    });
}

void SnakePanel::Turn(Cell direction) {
    if (_run && _cabinet->IsPlaying()) _run->Game.Turn(direction);
}

void SnakePanel::StartGame() {
    // Read before the run is replaced. After a game with 12 pieces, the third of the next one is
    // reported as 15 on top of what earlier games brought.
    if (_run) _foodBefore += _run->Game.FoodCollected();
    _run = std::make_unique<Run>();
    _run->Game.OnEaten.Add(this, &SnakePanel::OnEaten);
    _run->Game.OnGameOver.Add(this, &SnakePanel::OnGameOver);
    LiveData().Status.SetValue(GameData::GameStatus::Playing);
    _view->Show(&_run->Game);
    ShowFigures();
}

void SnakePanel::OnUpdate() {
    if (!_run || _run->Game.IsOver()) return;
    _run->Game.UpdateBonus(Clock::Delta());
    if (_cabinet->IsPlaying()) {
        for (int steps = _run->Steps.Take(Clock::Delta()); steps > 0; steps--) _run->Game.Update(MiniGames::Steps::Seconds);
        ShowFigures();
    }
    // Food moves with the clock even between two steps, so each frame is drawn until the game is
    // over.
    World::RequestDraw();
}

void SnakePanel::ShowFigures() {
    const Game& game = _run->Game;
    _score->SetText(Format("{0:N0}", game.Score()));
    _points->SetText(std::to_string(game.Points()));
    const FoodType boost = game.Boost();
    bonusGrp->SetActive(boost != FoodType::Normal);
    if (boost == FoodType::Normal) return;
    currentBonus->SetSprite(BoostPictures[static_cast<std::size_t>(boost)]);
    _bonusFill->SetFill(game.BoostSecondsLeft() / BoostOf(boost).Duration);
    // Rounded up: 2.1 seconds are written as 3s, and 0s is not seen while some time is left.
    bonusTimeLeft->SetText(std::to_string(static_cast<int>(std::ceil(game.BoostSecondsLeft()))) + "s");
}

void SnakePanel::OnEaten(FoodType food) {
    AudioService::PlaySound(food == FoodType::Normal ? "FlowGamePop" : "MagicalOpenSfx");
    LiveData().Score.SetValue(_run->Game.Score());
    LiveData().FoodCollected.SetValue(_foodBefore + _run->Game.FoodCollected());
}

void SnakePanel::OnGameOver() {
    const Game& game = _run->Game;
    LiveData().Status.SetValue(GameData::GameStatus::End);
    // The figures are score, food and length; the points are what is paid.
    _cabinet->GameOver({game.Score(), game.FoodCollected(), static_cast<int>(game.Positions().size())}, game.Points());
}

}
