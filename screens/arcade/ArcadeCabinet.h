#pragma once

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/costs/CostButton.h"

namespace Wirecat {

// What all machines have in common, around the game itself: the title with its key, the countdown, the pause, and the end, where
// the player is paid and may buy another game. It lies over the game in the game's window. A game pauses by itself when the
// player turns to another program, or when something opens above it.
class ArcadeCabinet : public Component {
public:
    // The countdown begins: what is left of the last game goes.
    Event<> OnCountdown;
    // The countdown is over, and a new game begins.
    Event<> OnPlay;

    // Neither paused nor over.
    bool IsPlaying() const { return _state == State::Playing; }
    // Time to look around, before a game or within one.
    bool IsWaiting() const { return _state == State::Title || _state == State::Paused; }
    // The reward is paid at once: whoever leaves while it is still shown has it.
    void GameOver(const std::vector<int>& figures, int reward, bool isWon = false);

    static void Members(auto& type) {
        type.Field("_title", &ArcadeCabinet::_title)
            .Field("_play", &ArcadeCabinet::_play)
            .Field("_numbers", &ArcadeCabinet::_numbers)
            .Field("_countsAgain", &ArcadeCabinet::_countsAgain)
            .Field("_pause", &ArcadeCabinet::_pause)
            .Field("_pausePanel", &ArcadeCabinet::_pausePanel)
            .Field("_resume", &ArcadeCabinet::_resume)
            .Field("_leave", &ArcadeCabinet::_leave)
            .Field("_close", &ArcadeCabinet::_close)
            .Field("_over", &ArcadeCabinet::_over)
            .Field("_lost", &ArcadeCabinet::_lost)
            .Field("_won", &ArcadeCabinet::_won)
            .Field("_figures", &ArcadeCabinet::_figures)
            .Field("_reward", &ArcadeCabinet::_reward)
            .Field("_again", &ArcadeCabinet::_again);
    }

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    enum class State { Title, Countdown, Playing, Paused, Over };

    void Enter(State state);
    void Begin();
    Routine CountDown();
    Routine Play(bool isAgain);
    void Pause();
    void Resume();
    void Leave();
    bool Take(const std::string& key);

    State _state = State::Title;
    // The player is at another program.
    bool _isAway = false;
    Ref<CanvasGroup> _title, _over;
    Ref<Button> _play, _pause, _resume, _leave, _close;
    std::vector<Ref<GameObject>> _numbers;
    // Whether there is a countdown before another game, too. Where one has time at the beginning there needn't be.
    bool _countsAgain = true;
    Ref<GameObject> _pausePanel;
    // Shown at the end of a lost game, and of a won one.
    std::vector<Ref<GameObject>> _lost, _won;
    std::vector<Ref<Label>> _figures;
    Ref<Label> _reward;
    Ref<CostButton> _again;
};

}
