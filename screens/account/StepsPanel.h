#pragma once

#include "engine/ui/Label.h"
#include "screens/account/QuelvoIdUIState.h"

namespace Wirecat::QuelvoID {

// A page that leads through several steps with one large key, and shows how far it is. Its machine shows the steps.
class StepsPanel : public QuelvoIdUIState {
public:
    static void Members(auto& type) {
        type.Field("backBtn", &StepsPanel::backBtn)
            .Field("actionBtn", &StepsPanel::actionBtn)
            .Field("actionBtnText", &StepsPanel::actionBtnText)
            .Field("_marks", &StepsPanel::_marks)
            .Field("_count", &StepsPanel::_count);
    }

protected:
    struct Step {
        // What the large key says.
        const char* Label;
        std::function<bool()> IsReady;
        std::function<void()> Act;
        // Whether the player has left out a step that they needn't answer. The large key says that it skips it then.
        std::function<bool()> IsSkipped = {};
    };

    void OnCreate() override;
    virtual std::vector<Step> MakeSteps() = 0;
    // Shows whether the step is ready. To be called whenever the player has changed something.
    void Validate();
    void ValidateWith(TextField& field);
    // On to the next step, from which no way leads back if it is for good.
    void Advance(bool isForGood = false);

    Ref<Button> backBtn, actionBtn;
    Ref<Label> actionBtnText;

private:
    std::vector<Step> _steps;
    // One for each step, lit up to the one that is shown.
    std::vector<Ref<GameObject>> _marks;
    // Shows the step's number: "2 of 5".
    Ref<Label> _count;
};

// Whether a text can be one plain e-mail address. The backend looks more closely.
bool IsEmail(const std::string& text);

}
