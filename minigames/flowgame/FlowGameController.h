#pragma once

#include "Core/FlowGame/Difficulties.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "foundation/widgets/TimerUIController.h"
#include "minigames/flowgame/FlowBoard.h"

namespace Wirecat {

// A level of the flow game, from the moment that its energy is paid: it is made, played against the clock and the count of moves,
// and then won or lost. Another one may follow in the same window. Who leaves a running level has lost it.
class FlowGameController : public CBehaviour {
public:
    using Difficulty = Core::FlowGame::Difficulty;

    void OpenPanel(Difficulty difficulty);

    static void Members(auto& type) {
        type.Field("_board", &FlowGameController::_board)
            .Field("_timer", &FlowGameController::_timer)
            .Field("_timeBar", &FlowGameController::_timeBar)
            .Field("_movesLeft", &FlowGameController::_movesLeft)
            .Field("_fill", &FlowGameController::_fill)
            .Field("_flame", &FlowGameController::_flame)
            .Field("_streak", &FlowGameController::_streak)
            .Field("_closeBtn", &FlowGameController::_closeBtn)
            .Field("_won", &FlowGameController::_won)
            .Field("_collectBtn", &FlowGameController::_collectBtn)
            .Field("_againBtn", &FlowGameController::_againBtn)
            .Field("_doneBtn", &FlowGameController::_doneBtn)
            .Field("_prize", &FlowGameController::_prize)
            .Field("_prizeName", &FlowGameController::_prizeName)
            .Field("_stars", &FlowGameController::_stars)
            .Field("_lost", &FlowGameController::_lost)
            .Field("_lostText", &FlowGameController::_lostText)
            .Field("_retryWithEnergyBtn", &FlowGameController::_retryWithEnergyBtn)
            .Field("_retryWithHardBtn", &FlowGameController::_retryWithHardBtn)
            .Field("_prices", &FlowGameController::_prices);
    }

protected:
    void OnStart() override;

private:
    enum class State { Making, Playing, Won, Lost };

    // Makes a level; with a seed, the one that was played before.
    Routine Begin(std::optional<int> seed);
    void Play(std::shared_ptr<const FlowGameSystem::LevelData> level);
    void ShowMoves(int movesDone);
    void ShowStreak();
    void Win();
    void Lose(const std::string& reason);
    void EndLevel(State state);
    void Collect();
    void PlayAgain();
    void RetryWithEnergy();
    void RetryWithHard();
    void Close();
    void Leave();
    const Core::FlowGame::DifficultyConfig& Config() const { return Core::FlowGame::ConfigOf(_difficulty); }

    Ref<FlowBoard> _board;
    Ref<TimerUIController> _timer;
    Ref<Image> _timeBar, _flame, _prize;
    Ref<Label> _movesLeft, _fill, _streak, _prizeName, _lostText;
    Ref<Button> _closeBtn, _collectBtn, _againBtn, _doneBtn, _retryWithEnergyBtn, _retryWithHardBtn;
    Ref<GameObject> _won, _lost;
    std::vector<Ref<GameObject>> _stars;
    // What another level costs, wherever it is written.
    std::vector<Ref<Label>> _prices;

    Difficulty _difficulty = Difficulty::Easy;
    State _state = State::Making;
    // What holds for this level, whatever becomes of the streak.
    Core::FlowGame::LevelPlayParameters _parameters{};
    int _seed = 0;
    std::shared_ptr<FlowGameSystem::FlowInputManager> _play;
    Core::RewardsSystem::Reward::List _rewards;
};

}
