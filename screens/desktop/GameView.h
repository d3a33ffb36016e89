#pragma once

#include "Core/Computer/FPSCalculator.h"
#include "screens/desktop/BaseApp.h"
#include "screens/desktop/DifficultyButton.h"
#include "screens/desktop/FrameScreen.h"

namespace Wirecat {

// A game that is played on the simulated computer. Its picture moves on as often as the computer manages to draw it, and the parts get
// as warm as the game makes them; one that gets too hot ends it. The workshop's music is silent meanwhile.
class GameView : public BaseApp {
public:
    static void Members(auto& type) {
        type.Field("_title", &GameView::_title)
            .Field("_screen", &GameView::_screen)
            .Field("playButton", &GameView::playButton)
            .Field("progressImg", &GameView::progressImg)
            .Field("_loading", &GameView::_loading)
            .Field("crashStage", &GameView::crashStage)
            .Field("crashContinueButton", &GameView::crashContinueButton)
            .Field("_quality", &GameView::_quality);
    }

protected:
    void OnOpen() override;
    void OnDestroy() override;

private:
    using RunSettings = Core::ComputerSystem::Software::RunSettings;

    Routine Play();
    void SetStartStage();
    void SetDifficulty(RunSettings difficulty);
    void ShowGame() const;

    Ref<Label> _title;
    Ref<FrameScreen> _screen;
    Ref<Image> progressImg;
    Ref<Button> playButton, crashContinueButton;
    Ref<GameObject> _loading, crashStage, _quality;
    RunSettings currentDifficulty = RunSettings::Minimal;
    bool _isRunning = false;
};

}
