/*
 * Runs one game of Snake at a time inside the cabinet. Buttons and keys both go through Turn,
 * which lets them pass only while the cabinet is playing. OnUpdate feeds the game fixed steps,
 * then ShowFigures polls it for score, points and boost, while eating and the end of the game
 * arrive as events, which write the live data. The run is replaced at each start, and the food
 * eaten in earlier runs is kept in the panel to outlast it.
 */
#include "screens/arcade/SnakePanel.h"

#include "Core/Arcade/MiniGamesData.h"
#include "Core/User/User.h"
#include "engine/app/Keyboard.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "screens/arcade/Figures.h"

namespace Wirecat {

using namespace MiniGames::Snake;
using Core::UserSystem::GameData;

namespace {

// The order is that of _directionButtons, as OnStart pairs the two by index.
constexpr std::array Directions{Left, Right, Up, Down};
// There is one for each kind of food.
constexpr std::array BoostPictures{"", "snake-speed", "snake-freeze", "snake-double"};
constexpr std::array BoostNames{"", "ARCADE/speed", "ARCADE/freeze", "ARCADE/double"};
constexpr float BumpWay = 12;
constexpr float BumpSeconds = 0.06f, RecoilSeconds = 0.25f;
constexpr float BoostFadeSeconds = 0.4f;
constexpr float BoostPulseSeconds = 0.3f;
constexpr float BoostPulseAlpha = 0.8f;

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
        if (direction != DirectionForKey.end() && !key.IsRepeated) Turn(direction->second);
    });
}

void SnakePanel::Turn(Cell direction) {
    if (!_run || !_cabinet->IsPlaying()) return;
    _run->Game.Turn(direction);
    AudioService::PlaySound("Arcade_Move");
}

void SnakePanel::StartGame() {
    // Has to come before the old run is replaced. If the first game ended with 10 and the second
    // stands at 3, OnEaten reports 13.
    if (_run) _foodBefore += _run->Game.FoodCollected();
    _run = std::make_unique<Run>();
    _run->Game.OnEaten.Add(this, &SnakePanel::OnEaten);
    _run->Game.OnGameOver.Add(this, &SnakePanel::OnGameOver);
    LiveData().Begin();
    _view->Show(&_run->Game);
    ShowFigures();
}

void SnakePanel::OnUpdate() {
    if (!_run || _run->Game.IsOver()) return;
    for (int steps = _run->Steps.Take(Clock::Delta()); steps > 0; steps--) {
        _run->Game.UpdateBonus(MiniGames::Steps::Seconds);
        if (_cabinet->IsPlaying()) _run->Game.Update(MiniGames::Steps::Seconds);
    }
    const bool hasBonus = _run->Game.Bonus().has_value();
    if (!std::exchange(_run->HasBonus, hasBonus) && hasBonus) AudioService::PlaySound("Arcade_Count");
    ShowFigures();
    World::RequestDraw();
}

void SnakePanel::ShowFigures() {
    const Game& game = _run->Game;
    ShowFigure(_score, Format("{0:N0}", game.Score()));
    ShowFigure(_points, Readable(game.Points()));
    // The figures are written once more in the frame the game ends, and then not until a new
    // start. Counting a finished game as Normal hides the boost in that last pass.
    const FoodType boost = game.IsOver() ? FoodType::Normal : game.Boost();
    ActiveBoost(boost);
    bonusGrp->SetActive(boost != FoodType::Normal);
    if (boost == FoodType::Normal) return;
    currentBonus->SetSprite(BoostPictures[static_cast<std::size_t>(boost)]);
    _bonusFill->SetFill(game.BoostSecondsLeft() / BoostOf(boost).Duration);
    // Rounded up, so 2.1 seconds left reads 3, and 0 isn't shown while the time still runs.
    bonusTimeLeft->SetText(ReadableAmount(std::ceil(game.BoostSecondsLeft()), "s"));
}

void SnakePanel::ActiveBoost(FoodType boost) {
    // ShowFigures calls this on each update, so an unchanged boost must return here, or the fade
    // would start over each time.
    if (std::exchange(_shownBoost, boost) == boost) return;
    const auto fade = [this](float alpha, float seconds) {
        return Tween::To(boostGrp.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, alpha, seconds);
    };
    // Stops the pulse of the last boost, which would otherwise work against the new fade.
    Tween::KillAll(boostGrp.Get());
    if (boost == FoodType::Normal) {
        fade(0, BoostFadeSeconds);
        if (!_run->Game.IsOver()) AudioService::PlaySound("Arcade_Pause");
        return;
    }
    boostImg->SetSprite(BoostPictures[static_cast<std::size_t>(boost)]);
    for (const Ref<Label>& name : _boostNames) name->SetText(QuelvoLocalization::Translate(BoostNames[static_cast<std::size_t>(boost)]));
    // The inner lambda takes its own copy of fade, as the local one is gone by the time the fade
    // completes.
    fade(1, BoostFadeSeconds).OnComplete([fade] { fade(BoostPulseAlpha, BoostPulseSeconds).BackAndForth(); });
}

void SnakePanel::OnEaten(FoodType food) {
    AudioService::PlaySound(food == FoodType::Normal ? "FlowGamePop" : "MagicalOpenSfx");
    LiveData().Score.SetValue(_run->Game.Score());
    LiveData().FoodCollected.SetValue(_foodBefore + _run->Game.FoodCollected());
}

void SnakePanel::Bump() {
    GameObject* lawn = _view->Object();
    const Cell direction = _run->Game.Direction();
    // The present place is taken as the place of rest, so the lawn returns to it after a push of
    // 12 units the way the snake was heading.
    const Vec2 place = lawn->Transform.Position(), way{static_cast<float>(direction.Column), static_cast<float>(direction.Row)};
    Sequence(this)
        .Append(Tween::Move(lawn, place + way * BumpWay, BumpSeconds))
        .Append(Tween::Move(lawn, place, RecoilSeconds).Ease(Easing::OutBack));
}

void SnakePanel::OnGameOver() {
    const Game& game = _run->Game;
    Bump();
    LiveData().GameWon.SetValue(game.IsWon());
    LiveData().Status.SetValue(GameData::GameStatus::End);
    _cabinet->GameOver({game.Score(), game.FoodCollected(), static_cast<int>(game.Positions().size())}, game.Points(), game.IsWon());
}

}
