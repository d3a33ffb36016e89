/*
 * Runs a page of several steps from one list. MakeSteps builds the list once at creation, and the
 * index of the page's own state machine picks the entry whose readiness is shown and whose action
 * the large key runs. The list must therefore follow the order of the machine's pages, with an
 * entry for each. A change of page or of a field given to ValidateWith leads to Validate, which
 * redraws keys, marks and count.
 */
#include "screens/account/StepsPanel.h"

#include "foundation/services/QuelvoLocalization.h"
#include "screens/account/QuelvoID2.h"

namespace Wirecat::QuelvoID {

bool IsEmail(const std::string& text) {
    const std::size_t at = text.find('@'), dot = text.rfind('.');
    return at != 0 && at != text.npos && text.find('@', at + 1) == text.npos && dot != text.npos && dot > at + 1 && dot + 1 < text.size() &&
           text.find_first_of(" \t<>,;\"()") == text.npos;
}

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
    actionBtnText->SetText(QuelvoLocalization::Translate(step.IsSkipped && step.IsSkipped() ? "QUELVO_ID/skip" : step.Label));
    actionBtn->SetInteractable(step.IsReady());
    backBtn->Object()->SetActive(Window().Pages().CanGoBack());
    for (std::size_t i = 0; i < _marks.size(); i++) _marks[i]->SetActive(i <= index);
    _count->Object()->SetActive(_steps.size() > 1);
    _count->SetText(QuelvoLocalization::Translate("QUELVO_ID/steps", {Readable(index + 1), Readable(_steps.size())}));
}

void StepsPanel::Advance(bool isForGood) {
    if (isForGood) Window().Pages().ClearHistory();
    SubStateMachine()->SetState(SubStateMachine()->CurrentIndex() + 1, isForGood);
}

}
