#include "screens/account/StepsPanel.h"

#include "foundation/services/QuelvoLocalization.h"
#include "screens/account/QuelvoID2.h"

namespace Wirecat::QuelvoID {

bool IsEmail(const std::string& text) { return text.find('@') != std::string::npos && text.find('.') != std::string::npos; }

void StepsPanel::OnCreate() {
    _steps = MakeSteps();
    OnPress(backBtn, [this] { GoBack(); });
    OnPress(actionBtn, [this] { _steps[SubStateMachine()->CurrentIndex()].Act(); });
    SubStateMachine()->OnChange.Add(this, &StepsPanel::Validate);
}

void StepsPanel::ValidateWith(TextField& field) {
    field.OnValueChange.Add(this, &StepsPanel::Validate);
    SubmitWith(&field, actionBtn);
}

void StepsPanel::Validate() {
    const std::size_t index = SubStateMachine()->CurrentIndex();
    const Step& step = _steps[index];
    actionBtnText->SetText(QuelvoLocalization::Translate(step.Label));
    actionBtn->SetInteractable(step.IsReady());
    backBtn->Object()->SetActive(Window().Pages().CanGoBack());
    for (std::size_t i = 0; i < _marks.size(); i++) _marks[i]->SetActive(i <= index);
    _count->Object()->SetActive(_steps.size() > 1);
    _count->SetText(QuelvoLocalization::Translate("QUELVO_ID/steps", {std::to_string(index + 1), std::to_string(_steps.size())}));
}

void StepsPanel::Advance(bool isForGood) {
    if (isForGood) Window().Pages().ClearHistory();
    SubStateMachine()->SetState(SubStateMachine()->CurrentIndex() + 1, isForGood);
}

}
