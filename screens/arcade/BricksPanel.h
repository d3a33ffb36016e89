/*
 * Holds what one play of Bricks needs: the run, which is made anew for each play, and the
 * references that Members binds to names of the layout.
 */
#pragma once

#include "Core/Arcade/Steps.h"
#include "engine/ui/Slider.h"
#include "screens/arcade/ArcadeCabinet.h"
#include "screens/arcade/BricksView.h"

namespace Wirecat {

// The machine of the ball that clears the shelves. The cushion follows the bar below it, the keys and the mouse.
class BricksPanel : public CBehaviour {
public:
    static void Members(auto& type) {
        type.Field("_cabinet", &BricksPanel::_cabinet)
            .Field("_view", &BricksPanel::_view)
            .Field("slider", &BricksPanel::slider)
            .Field("scoreValue", &BricksPanel::scoreValue)
            .Field("roundValue", &BricksPanel::roundValue)
            .Field("bricksValue", &BricksPanel::bricksValue)
            .Field("_earned", &BricksPanel::_earned)
            .Field("_roundGrp", &BricksPanel::_roundGrp)
            .Field("_roundText", &BricksPanel::_roundText);
    }

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    // Game and step counter are replaced together, so whatever Steps has counted doesn't run into
    // the next play.
    struct Run {
        MiniGames::Bricks::Game Game;
        MiniGames::Steps Steps;
    };

    void StartGame();
    void OnGameOver();
    void FollowMouse();
    void ShowFigures();
    // Between two rounds.
    void AnnounceRound();

    // Null until the first play, then kept after the game is over, so null isn't the sign of a
    // finished game.
    std::unique_ptr<Run> _run;
    Vec2 _pointer;
    Ref<ArcadeCabinet> _cabinet;
    Ref<BricksView> _view;
    Ref<Slider> slider;
    Ref<Label> scoreValue, roundValue, bricksValue, _earned, _roundText;
    Ref<CanvasGroup> _roundGrp;
};

}
