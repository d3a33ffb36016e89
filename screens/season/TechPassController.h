#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "foundation/ui/CBehaviour.h"
#include "foundation/widgets/TimerUIController.h"
#include "screens/season/ElementView.h"

namespace Wirecat::TechPass {

// The season pass as a tram line: each step is a stop, and the tram stands where the player is.
class TechPassController : public CBehaviour {
public:
    Event<> OnClose;

    void SpawnStepsAndScroll();
    void UpdateSteps();

    static void Members(auto& type) {
        type.Field("_upgradePassBtn", &TechPassController::_upgradePassBtn)
            .Field("_closeBtn", &TechPassController::_closeBtn)
            .Field("_sign", &TechPassController::_sign)
            .Field("_seasonName", &TechPassController::_seasonName)
            .Field("_progressFill", &TechPassController::_progressFill)
            .Field("_progressText", &TechPassController::_progressText)
            .Field("_currentStep", &TechPassController::_currentStep)
            .Field("_hint", &TechPassController::_hint)
            .Field("_scrollRect", &TechPassController::_scrollRect)
            .Field("_placeToSpawn", &TechPassController::_placeToSpawn)
            .Field("_way", &TechPassController::_way)
            .Field("_tram", &TechPassController::_tram)
            .Field("_lastRewardIcon", &TechPassController::_lastRewardIcon)
            .Field("_lastStep", &TechPassController::_lastStep)
            .Field("_timerController", &TechPassController::_timerController)
            .Field("_hasAdvanced", &TechPassController::_hasAdvanced);
    }

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    void ShowSeason();
    void ShowProgress();
    // How far the tram has come, in units from the beginning of the line.
    float WayOfTram() const;
    void MoveTram(float seconds);
    void ScrollToTram();
    void OpenUpgrade();

    Ref<Button> _upgradePassBtn, _closeBtn;
    Ref<Image> _sign, _progressFill, _lastRewardIcon;
    Ref<Label> _seasonName, _progressText, _currentStep, _hint, _lastStep;
    Ref<ScrollView> _scrollRect;
    // The stops, what lies behind the tram, and the tram.
    Ref<GameObject> _placeToSpawn, _way, _tram;
    Ref<TimerUIController> _timerController;
    // Stands in the place of the key to the upgrade once that is bought.
    Ref<GameObject> _hasAdvanced;
    std::vector<Ref<StepView>> _steps;
    std::shared_ptr<const Pass> _season;
};

}
