#pragma once

#include "Core/FlowGame/Difficulties.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/ui/CBehaviour.h"
#include "foundation/widgets/TimerUIController.h"
#include "screens/flowgame/BonusView.h"
#include "screens/flowgame/FlowBoard.h"
#include "screens/flowgame/LosePanel.h"
#include "screens/flowgame/WinPanel.h"

namespace Wirecat {

// A level of the flow game, from the moment that its energy is paid: it waits until the player is ready, is made, played against
// the clock and the count of moves, and then won or lost. Another one may follow in the same window. Whoever leaves a running level has
// lost it; whoever leaves before it begins has their energy back.
class FlowGameController : public CBehaviour {
public:
    using Difficulty = Core::FlowGame::Difficulty;
    using BonusType = Core::FlowGame::BonusType;

    // Developers can play without a limit of time or moves.
    void OpenPanel(Difficulty difficulty, bool noTime = false, bool noMoves = false);

    static void Members(auto& type) {
        type.Field("_board", &FlowGameController::_board)
            .Field("_timer", &FlowGameController::_timer)
            .Field("_timeBar", &FlowGameController::_timeBar)
            .Field("_movesLeft", &FlowGameController::_movesLeft)
            .Field("_fill", &FlowGameController::_fill)
            .Field("_flame", &FlowGameController::_flame)
            .Field("_streak", &FlowGameController::_streak)
            .Field("_cat", &FlowGameController::_cat)
            .Field("_closeBtn", &FlowGameController::_closeBtn)
            .Field("_startLogo", &FlowGameController::_startLogo)
            .Field("_levelTime", &FlowGameController::_levelTime)
            .Field("_playBtn", &FlowGameController::_playBtn)
            .Field("_bonusView", &FlowGameController::_bonusView)
            .Field("winPanel", &FlowGameController::winPanel)
            .Field("losePanel", &FlowGameController::losePanel)
            .Field("_energy", &FlowGameController::_energy);
    }

protected:
    void OnStart() override;

private:
    enum class State { Making, Playing, Won, Lost, Left };

    // Makes a level; with a seed, the one that was played before.
    Routine Begin(std::optional<int> seed);
    void Play(std::shared_ptr<const FlowGameSystem::LevelData> level);
    void StartTimer();
    void HidePuzzles();
    void FindPuzzle(int pair);
    void ShowMoves(int movesDone);
    void ShowStreak();
    bool CanUseBonus(BonusType type) const;
    void ApplyBonus(BonusType type);
    void AddHint();
    // The pair whose way a hint would show: one that isn't joined yet or, if need be, one that is joined another way.
    std::optional<int> FindPairToHint() const;
    void Win();
    void Lose(const std::string& reason);
    void EndLevel(State state);
    // Says whether there was enough energy for another level; else the player sees when there will be.
    bool TryPayEnergy();
    void RetryWithEnergy();
    void Retry(const std::string& type);
    void Close();
    // What was paid for a level that has not begun.
    void GiveBackEnergy();
    void Leave();
    const Core::FlowGame::DifficultyConfig& Config() const { return Core::FlowGame::ConfigOf(_difficulty); }
    void Log(EventTag tag, const EventParameters& more) const;
    int SecondsSpent() const;

    Ref<FlowBoard> _board;
    Ref<TimerUIController> _timer;
    Ref<Image> _timeBar, _flame;
    Ref<Label> _movesLeft, _fill, _streak, _levelTime;
    Ref<Button> _closeBtn, _playBtn;
    Ref<GameObject> _startLogo, _cat;
    // Seen where the next level has to be paid for.
    Ref<GameObject> _energy;
    Ref<BonusView> _bonusView;
    Ref<WinPanel> winPanel;
    Ref<LosePanel> losePanel;

    Difficulty _difficulty = Difficulty::Easy;
    bool _hasTimeLimit = true, _hasMovesLimit = true;
    State _state = State::Making;
    // What holds for this level, whatever becomes of the streak.
    Core::FlowGame::LevelPlayParameters _parameters{};
    int _seed = 0;
    // What was paid for a level that has not begun.
    int _paidEnergy = 0;
    double _beganAt = 0;
    std::shared_ptr<FlowGameSystem::FlowInputManager> _play;
    std::map<BonusType, int> _usedBonuses;
};

}
