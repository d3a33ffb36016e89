#pragma once

#include "economy/costs/CostButton.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// What all machines have in common, around the game itself: the title with its key, the countdown, the pause, and the end, where
// the player is paid and may buy another game. It lies over the game in the game's window.
class ArcadeCabinet : public Component {
public:
    // The countdown begins: what is left of the last game goes.
    Event<> OnCountdown;
    // The countdown is over, and a new game begins.
    Event<> OnPlay;

    // Neither paused nor over.
    bool IsPlaying() const { return _state == State::Playing; }
    // The reward is paid at once: whoever leaves while it is still shown has it.
    void GameOver(const std::vector<int>& figures, int reward);

    static void Members(auto& type) {
        type.Field("_title", &ArcadeCabinet::_title)
            .Field("_play", &ArcadeCabinet::_play)
            .Field("_numbers", &ArcadeCabinet::_numbers)
            .Field("_pause", &ArcadeCabinet::_pause)
            .Field("_pausePanel", &ArcadeCabinet::_pausePanel)
            .Field("_resume", &ArcadeCabinet::_resume)
            .Field("_leave", &ArcadeCabinet::_leave)
            .Field("_close", &ArcadeCabinet::_close)
            .Field("_over", &ArcadeCabinet::_over)
            .Field("_figures", &ArcadeCabinet::_figures)
            .Field("_reward", &ArcadeCabinet::_reward)
            .Field("_again", &ArcadeCabinet::_again);
    }

protected:
    void OnStart() override;

private:
    enum class State { Title, Countdown, Playing, Paused, Over };

    void Enter(State state);
    void Begin();
    Routine CountDown();
    void Pause();
    void Resume();
    void Leave();
    bool Take(const std::string& key);

    State _state = State::Title;
    Ref<CanvasGroup> _title, _over;
    Ref<Button> _play, _pause, _resume, _leave, _close;
    std::vector<Ref<GameObject>> _numbers;
    Ref<GameObject> _pausePanel;
    std::vector<Ref<Label>> _figures;
    Ref<Label> _reward;
    Ref<CostButton> _again;
};

}
