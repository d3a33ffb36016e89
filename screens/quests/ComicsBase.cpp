/*
 * Plays a comic picture by picture. The panel's NextStep is the one way forward, for presses and
 * for the timed start: it first shows the waiting words of the current picture, then brings the
 * next picture and dims the earlier ones, then marks the end, and at last closes. Each picture
 * counts the words it has shown, and the panel keeps the index of the picture and a lock between
 * steps.
 */
#include "screens/quests/ComicsBase.h"

#include "engine/data/EnumNames.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Label.h"
#include "engine/values/Format.h"
#include "engine/values/Log.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

namespace {

constexpr float ClickDelay = 1, BeforeFirstStep = 0.5f;
constexpr float BeforeSkip = 3, FadeSeconds = 0.5f;

void FadeOut(GameObject* object) {
    auto* group = object->GetComponent<CanvasGroup>();
    Tween::To(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 0, FadeSeconds).Ease(Easing::Linear).OnComplete([object] {
        // Switched off when the tween has ended, since an inactive object would be gone before it
        // could fade.
        object->SetActive(false);
    });
}

}

void StepDescription::Show(const std::string& translationKey) {
    Object()->SetActive(true);
    GetComponent<Animation>()->Play("ShowComicsStepDescription");
    description->StartAnimation(QuelvoLocalization::Translate(translationKey));
}

void StepDescription::SetInactiveColor() { GetComponent<Animation>()->Play("BlureComicsStepDescription"); }

void ComicsStep::Show(const std::string& translationKey) {
    _translationKey = translationKey;
    Object()->SetActive(true);
    GetComponent<Animation>()->Play("ShowComicsStep" + NameOf(_direction));
    StartRoutine(Appear());
}

Routine ComicsStep::Appear() {
    // The first words wait until the picture has come in.
    co_await Until([this] { return !GetComponent<Animation>()->IsPlaying(); });
    // A quick player may have asked for the words already.
    if (_shownTexts == 0) ShowNextText();
}

void ComicsStep::ShowNextText() {
    if (!HasMoreDescriptions()) return;
    const std::size_t index = _shownTexts++;
    // Pictures count from 0 and words from 1: with the base key B, the second words of the third
    // picture have the key B2step_2.
    stepDescriptions[index]->Show(Format("{0}step_{1}", _translationKey, index + 1));
}

void ComicsStep::RevealLastDescriptionInstant() {
    if (_shownTexts > 0) stepDescriptions[_shownTexts - 1]->ShowAllText();
}

void ComicsStep::SetInactiveColor() {
    // The panel calls this at every later step, so the flag keeps the animation from starting over
    // on a picture that is dim already.
    if (std::exchange(_isInactive, true)) return;
    GetComponent<Animation>()->Play("BlureComicsStep");
    for (const auto& text : stepDescriptions) text->SetInactiveColor();
}

void ComicsStep::HideDescriptions() {
    for (const auto& text : stepDescriptions) FadeOut(text->Object());
}

void ComicsStep::Hide() { FadeOut(Object()); }

void ComicsBase::OnStart() {
    StartAnim();
    actionBtn->OnClick.Add(this, &ComicsBase::NextStep);
    nextBtn->OnClick.Add(this, &ComicsBase::NextStep);
    tapToSkipBtn->OnClick.Add(this, &ComicsBase::ClosePanel);
    tapToSkipGroup->SetAlpha(0);
    tapToSkipGroup->Interactable = false;
    Delay(BeforeSkip, [this] {
        tapToSkipGroup->Interactable = true;
        Tween::To(tapToSkipGroup.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 1, FadeSeconds).Ease(Easing::Linear);
    });
    Delay(BeforeFirstStep, [this] {
        // A press within the first half second has brought the first picture already, and a second
        // call would go past it.
        if (_currentStepIndex < 0) NextStep();
    });
}

void ComicsBase::NextStep() {
    // However many presses come during the lock, they leave one flag, and so one further step when
    // the second is over.
    if (!_canClick) {
        _isPressedEarly = true;
        return;
    }
    // With no pictures this is -1, the same as the starting index, so the first call goes straight
    // to the end mark. The cast comes before the subtraction, as an unsigned 0 would wrap around.
    const int last = static_cast<int>(steps.size()) - 1;
    ComicsStep* current = _currentStepIndex < 0 ? nullptr : steps[static_cast<std::size_t>(_currentStepIndex)].Get();
    if (current) current->RevealLastDescriptionInstant();
    _canClick = false;
    Delay(ClickDelay, [this] {
        _canClick = true;
        if (std::exchange(_isPressedEarly, false)) NextStep();
    });
    if (_isComplete) return ClosePanel();
    if (current && current->HasMoreDescriptions()) return current->ShowNextText();
    if (_currentStepIndex == last) {
        Log::Info("All steps of the comic are complete");
        _isComplete = true;
        // Nothing else shows that the next press is the last one.
        nextBtn->Object()->GetComponentInChildren<Label>()->SetText("check");
        return;
    }
    ComicsStep& next = *steps[static_cast<std::size_t>(++_currentStepIndex)];
    // Goes over all earlier pictures, not just the last one: when the third comes, index 2, it
    // visits 0 and 1, so an exclusive picture clears the whole screen.
    for (int i = 0; i < _currentStepIndex; i++) {
        ComicsStep& earlier = *steps[static_cast<std::size_t>(i)];
        if (next.HidePreviousDescriptions) earlier.HideDescriptions();
        earlier.SetInactiveColor();
        if (next.IsExclusive) earlier.Hide();
    }
    next.Show(Format("{0}{1}", BaseTranslationKey, _currentStepIndex));
}

void ComicsBase::ClosePanel() {
    actionBtn->OnClick.RemoveAll(this);
    nextBtn->OnClick.RemoveAll(this);
    tapToSkipBtn->OnClick.RemoveAll(this);
    EndAnim([this] { DestroyMySelf(); });
}

}
