#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/flowgame/FlowBoard.h"
#include "screens/flowgame/LosePanel.h"
#include "screens/flowgame/WinPanel.h"

namespace Wirecat {

// A first level, always the same, on which a paw shows one line after the other, and then how a line is taken out again. It costs
// nothing, and only the first time it brings something.
class TutorialGameController : public CBehaviour {
public:
    static void Members(auto& type) {
        type.Field("_board", &TutorialGameController::_board)
            .Field("_hand", &TutorialGameController::_hand)
            .Field("_lesson", &TutorialGameController::_lesson)
            .Field("_movesLeft", &TutorialGameController::_movesLeft)
            .Field("_fill", &TutorialGameController::_fill)
            .Field("_closeBtn", &TutorialGameController::_closeBtn)
            .Field("winPanel", &TutorialGameController::winPanel)
            .Field("losePanel", &TutorialGameController::losePanel);
    }

protected:
    void OnStart() override;

private:
    enum class Lesson { Draw, TakeOut, Fill };

    void Begin();
    // Shows the line of a pair, and lets only that be drawn until the board is touched.
    void Teach(int pair);
    void TeachNext();
    void TeachToTakeOut(int pair);
    void OnPairCompleted(int pair);
    void OnTouch(FlowGameSystem::Cell cell);
    void HideHand();
    // Shows the paw again to somebody who doesn't go on.
    void ComeBack();
    void Write(Lesson lesson);
    Routine DrawLine(std::vector<FlowGameSystem::Cell> path);
    Routine TapTwice(FlowGameSystem::Cell cell);
    void Win();
    void Lose();
    void Leave();

    Ref<FlowBoard> _board;
    Ref<GameObject> _hand;
    Ref<Label> _lesson, _movesLeft, _fill;
    Ref<Button> _closeBtn;
    Ref<WinPanel> winPanel;
    Ref<LosePanel> losePanel;

    std::shared_ptr<FlowGameSystem::FlowInputManager> _play;
    RoutineHandle _showing;
    // While the player learns to take out a line: its pair.
    std::optional<int> _toTakeOut;
    bool _hasLearntToTakeOut = false;
    bool _isOver = false;
    double _touchedAt = 0;
};

}
