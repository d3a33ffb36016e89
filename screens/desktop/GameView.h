#pragma once

#include "Core/Computer/FPSCalculator.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/desktop/BaseApp.h"

namespace Wirecat {

// A game that is played on the simulated computer. Its picture moves on as often as the computer manages to draw it, and the parts get
// as warm as the game makes them; one that gets too hot ends it.
class GameView : public BaseApp {
public:
    static void Members(auto& type) {
        type.Field("_title", &GameView::_title)
            .Field("_picture", &GameView::_picture)
            .Field("playButton", &GameView::playButton)
            .Field("progressImg", &GameView::progressImg)
            .Field("_loading", &GameView::_loading)
            .Field("_counter", &GameView::_counter)
            .Field("fpsText", &GameView::fpsText)
            .Field("crashStage", &GameView::crashStage)
            .Field("crashContinueButton", &GameView::crashContinueButton)
            .Field("_heat", &GameView::_heat)
            .Field("_quality", &GameView::_quality);
    }

protected:
    void OnOpen() override;

private:
    using RunSettings = Core::ComputerSystem::Software::RunSettings;

    Routine Play();
    void SetStartStage();
    void SetDifficulty(RunSettings difficulty);
    // Says whether a part is too hot to go on.
    bool ShowHeat() const;
    void ShowFrameRate(int average) const;

    Ref<Label> _title, fpsText;
    Ref<Image> _picture, progressImg;
    Ref<Button> playButton, crashContinueButton;
    Ref<GameObject> _loading, _counter, crashStage, _heat, _quality;
    RunSettings currentDifficulty = RunSettings::Minimal;
};

}
