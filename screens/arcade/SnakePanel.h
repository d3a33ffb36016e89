/*
 * Declares the panel that runs a snake game and shows its score, bonus and boosts. What belongs to
 * one game sits together in a run: the game, its steps and the bonus flag. Replacing the run
 * therefore resets all three at once, while the food count of earlier runs and the references to
 * the scene's objects stay.
 */
#pragma once

#include "Core/Arcade/Steps.h"
#include "engine/ui/Image.h"
#include "screens/arcade/ArcadeCabinet.h"
#include "screens/arcade/PushButton.h"
#include "screens/arcade/SnakeView.h"

namespace Wirecat {

// The machine of the cat that stretches.
class SnakePanel : public CBehaviour {
public:
    static void Members(auto& type) {
        // The strings are keys of their own, some with an underscore and some without, so each has
        // to keep its exact spelling even if the member is renamed.
        type.Field("_cabinet", &SnakePanel::_cabinet)
            .Field("_view", &SnakePanel::_view)
            .Field("_score", &SnakePanel::_score)
            .Field("_points", &SnakePanel::_points)
            .Field("bonusGrp", &SnakePanel::bonusGrp)
            .Field("currentBonus", &SnakePanel::currentBonus)
            .Field("_bonusFill", &SnakePanel::_bonusFill)
            .Field("bonusTimeLeft", &SnakePanel::bonusTimeLeft)
            .Field("boostGrp", &SnakePanel::boostGrp)
            .Field("boostImg", &SnakePanel::boostImg)
            .Field("_boostNames", &SnakePanel::_boostNames)
            .Field("_directionButtons", &SnakePanel::_directionButtons);
    }

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    struct Run {
        MiniGames::Snake::Game Game;
        MiniGames::Steps Steps;
        bool HasBonus = false;
    };

    void StartGame();
    void Turn(MiniGames::Snake::Cell direction);
    void OnEaten(MiniGames::Snake::FoodType food);
    void OnGameOver();
    void Bump();
    void ShowFigures();
    // Normal: none.
    void ActiveBoost(MiniGames::Snake::FoodType boost);

    // Null until a first run is made. SnakeView keeps a plain pointer to the game it shows, so it
    // must be given another game or null before this run goes away.
    std::unique_ptr<Run> _run;
    // In the runs before this one, as long as the window is open.
    int _foodBefore = 0;
    Ref<ArcadeCabinet> _cabinet;
    Ref<SnakeView> _view;
    Ref<Label> _score, _points, bonusTimeLeft;
    Ref<GameObject> bonusGrp;
    Ref<Image> currentBonus, _bonusFill;
    // The sign of the boost that acts now.
    Ref<CanvasGroup> boostGrp;
    Ref<Image> boostImg;
    std::vector<Ref<Label>> _boostNames;
    MiniGames::Snake::FoodType _shownBoost = MiniGames::Snake::FoodType::Normal;
    // Left, right, up and down.
    std::vector<Ref<PushButton>> _directionButtons;
};

}
