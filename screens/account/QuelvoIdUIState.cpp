/*
 * Gives the account pages their common behaviour: fading in and out, guarded buttons, and the
 * telling of errors. The state machine calls Enter and Exit, and a derived page adds its own part
 * in OnEnter. Requests sent by a page block the whole window until they are answered, and failures
 * end in Tell.
 */
#include "screens/account/QuelvoIdUIState.h"

#include "backend/QUELVO_API.h"
#include "backend/localization/LocalizationService.h"
#include "backend/modules/QUELVOIDModule.h"
#include "engine/text/RichText.h"
#include "engine/ui/CanvasGroup.h"
#include "foundation/services/SceneService.h"
#include "foundation/ui/ExceptionPanel.h"
#include "screens/account/QuelvoID2.h"

namespace Wirecat::QuelvoID {

using QUELVOAPI::Localization::LocalizationService;

namespace {

constexpr float FadeSeconds = 0.3f;
constexpr double PressPause = 0.7;

}

void QuelvoIdUIState::Enter() {
    auto* group = GetComponent<CanvasGroup>();
    // A fade-out that is still running would disable the page at its end, so it has to be stopped
    // before the page is shown again.
    _panelTween.Kill();
    Object()->SetActive(true);
    group->BlocksPointer = group->Interactable = true;
    _panelTween = Tween::To(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 1, FadeSeconds);
    // The steps are reset before OnEnter, and the search for an empty field comes last, because
    // both can change which fields are active or filled.
    if (UIStateMachine* steps = SubStateMachine()) steps->SetInitialState();
    OnEnter();
    // Puts the cursor into the first empty field, so that one can type at once.
    for (TextField* field : Object()->GetComponentsInChildren<TextField>()) {
        if (!field->IsActive() || !field->Text().empty()) continue;
        field->Focus();
        break;
    }
}

// Input is cut off at once, but the object stays active until the fade of 0.3 seconds is over.
void QuelvoIdUIState::Exit() {
    auto* group = GetComponent<CanvasGroup>();
    _panelTween.Kill();
    group->BlocksPointer = group->Interactable = false;
    _panelTween = Tween::To(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 0, FadeSeconds).OnComplete([this] { DisableMySelf(); });
    if (UIStateMachine* steps = SubStateMachine()) steps->ClearHistory();
}

QuelvoID2& QuelvoIdUIState::Window() const { return *Object()->GetComponentInParents<QuelvoID2>(); }
QUELVOAPI::Modules::QUELVOIDModule& QuelvoIdUIState::Module() { return QUELVOAPI::QUELVO_API::QUELVOID(); }
void QuelvoIdUIState::GoBack() const { Window().Pages().GoBack(); }

// The pause belongs to the page and not to the button: a press on one holds off the others set up
// here too. It is set before the action runs.
void QuelvoIdUIState::OnPress(const Ref<Button>& button, std::function<void()> action) {
    button->OnClick.Add(this, [this, action = std::move(action)] {
        if (Clock::RealNow() < _nextPress) return;
        _nextPress = Clock::RealNow() + PressPause;
        action();
    });
}

void QuelvoIdUIState::SubmitWith(const Ref<TextField>& field, const Ref<Button>& button) {
    field->OnSubmit.Add(this, [button] {
        // Return obeys the same condition as the button, so input that has not passed validation
        // can't be sent by key.
        if (button->IsWorking()) button->Press();
    });
}

void QuelvoIdUIState::SetBusy(bool isBusy) const { Window().SetBusy(isBusy); }

// A foreign answer is shown as a connection error whatever its key. Otherwise the translation of
// the key is used, filled with the arguments; if there is none, the error's own definition is
// shown with its tags escaped.
void QuelvoIdUIState::Tell(const QUELVOAPI::Models::RequestError& error) {
    // The game begins anew already, because the account that asked is gone.
    if (SceneService::IsChanging()) return;
    std::string key = error.Key;
    // The answer came from somebody between us and the backend.
    if (error.IsForeign)
        key = "connection_error";
    else if (key.empty() && error.Definition.empty())
        key = "server_error";
    const std::string* text = LocalizationService::GetLocalizationValue("QUELVO_ID/" + key);
    ExceptionPanel::SpawnPanel(text ? LocalizationService::SafeFormat(*text, error.Args) : EscapeTags(error.Definition));
}

}
