/*
 * Leads through the explanations for one lit target. Set starts a delay, after which Begin brings
 * the dark and the first text. The button, Return and presses in the light that nothing answers
 * then go through Tap to the next text, and past the last one to Finish. OnLateUpdate keeps light,
 * opening and button in step with the target and the dialog.
 */
#include "screens/tutorial/TutorialOutline.h"

#include "engine/app/Keyboard.h"
#include "engine/app/PointerInput.h"
#include "engine/time/Clock.h"

namespace Wirecat {

namespace {

// The room between what is explained and the dark.
constexpr float RoomInLight = 25;

}

Dim::Hole TutorialOutline::Goal() const { return TutorialLight::Frame(_target->Transform.RootRect(), RoomInLight); }

void TutorialOutline::OnStart() {
    TutorialOverlay::OnStart();
    GetComponent<Button>()->OnClick.Add(this, &TutorialOutline::Tap);
    nextBtn->OnClick.Add(this, &TutorialOutline::Tap);
    PointerInput::Instance->OnPress.Add(this, [this](const GameObject* hit) {
        // Only noted here, for OnLateUpdate to act on. Presses on this overlay's own objects are
        // left out, since their clicks call Tap already and would count twice.
        _isPressedInLight = !IsLeaving() && blure->IsOpen(PointerInput::Instance->Position()) && !(hit && hit->IsWithin(*Object()));
    });
    Keyboard::OnKey().Add(this, [this](const Key& key) {
        if (key.Name == "Return") Tap();
    });
}

void TutorialOutline::Set(GameObject* target, float delay) {
    _target = target;
    blure->Object()->SetActive(false);
    nextBtn->Object()->SetActive(false);
    Delay(delay, [this] { Begin(); });
}

void TutorialOutline::Begin() {
    blure->Object()->SetActive(true);
    if (!_explanations.empty()) ShowExplanation();
}

void TutorialOutline::ShowExplanation() {
    dialog->ShowDialog(_explanations[_index], _target ? std::vector{Goal().Place} : std::vector<Rect>());
}

void TutorialOutline::OnLateUpdate() {
    _timePassed += Clock::Delta();
    nextBtn->Object()->SetActive(GoesOn());
    if (std::exchange(_isPressedInLight, false)) {
        if (PointerInput::Instance->IsAnswered()) return Finish();
        Tap();
    }
    // Closed first, so that the return for a lost target leaves no opening where it was.
    blure->Open({});
    if (!_target || !_target->IsActive()) return blure->Light({});
    blure->Light({_light.Follow(Goal())});
    blure->Open({_target->Transform.RootRect()});
    dialog->KeepInSight({Goal().Place});
}

bool TutorialOutline::GoesOn() const {
    return !_isChanging && _timePassed > _skipDelay && !(IsSaying() && (dialog->IsAnimating() || !dialog->AllTextShowed()));
}

void TutorialOutline::Tap() {
    if (_isChanging || dialog->IsAnimating()) return;
    if (IsSaying() && !dialog->AllTextShowed()) return dialog->ShowAllText();
    if (!GoesOn()) return;
    // Taps are dropped until the panel is hidden, or two quick ones would skip an explanation.
    _isChanging = true;
    const auto goOn = [this] {
        _isChanging = false;
        if (++_index < _explanations.size())
            ShowExplanation();
        else
            Finish();
    };
    if (IsSaying())
        dialog->HideDialogPanel(goOn);
    else
        goOn();
}

}
