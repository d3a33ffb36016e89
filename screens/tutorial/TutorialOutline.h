#pragma once

#include "engine/ui/Button.h"
#include "screens/tutorial/TutorialDialog.h"
#include "screens/tutorial/TutorialLight.h"
#include "screens/tutorial/TutorialOverlay.h"

namespace Wirecat {

// Puts something into the light while somebody explains it. A press anywhere goes on, so nobody is kept here, whatever becomes of
// what is explained. What can be pressed in the light answers as ever.
class TutorialOutline : public TutorialOverlay {
public:
    // The dark comes after so many seconds.
    void Set(GameObject* target, float delay);
    void SetDialog(std::vector<StepExplanation> explanations) { _explanations = std::move(explanations); }

    static void Members(auto& type) {
        TutorialOverlay::Members(type);
        type.Field("blure", &TutorialOutline::blure)
            .Field("dialog", &TutorialOutline::dialog)
            .Field("nextBtn", &TutorialOutline::nextBtn)
            .Field("_skipDelay", &TutorialOutline::_skipDelay);
    }

protected:
    void OnStart() override;
    void OnLateUpdate() override;

private:
    // What the light closes in on.
    Dim::Hole Goal() const;
    void Begin();
    void ShowExplanation();
    void Tap();
    // Whether a tap leads to the next explanation, and not only to the end of this one.
    bool GoesOn() const;
    bool IsSaying() const { return dialog->Object()->IsActive(); }

    Ref<TutorialLight> blure;
    Ref<TutorialDialog> dialog;
    // Seen when there is nothing more to read.
    Ref<Button> nextBtn;
    // Nobody can have read anything before that.
    float _skipDelay = 2;
    Ref<GameObject> _target;
    SoftLight _light;
    std::vector<StepExplanation> _explanations;
    std::size_t _index = 0;
    float _timePassed = 0;
    bool _isChanging = false;
    bool _isPressedInLight = false;
};

}
