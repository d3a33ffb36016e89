/*
 * Leads a conversation between two places. Init takes the lines and shows the first; each press
 * then asks the text to show itself whole, and goes on to the next line or closes. The line's
 * index decides which place speaks, while the other listens in a smaller, darker form. Closing
 * raises OnClose before the end animation, and the panel destroys itself after it.
 */
#include "screens/quests/DialogPanel.h"

#include "engine/motion/Tween.h"
#include "engine/values/Log.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

namespace {

constexpr float ScaleSeconds = 0.4f, FadeSeconds = 0.5f;
constexpr float ListenerScale = 0.9f, ListenerLight = 0.55f;
constexpr float BeforeSkip = 2, SkipFadeSeconds = 1;

}

void DialogPlace::Speak(const DialogLine& line) {
    const auto* look = CharacterLook::Of(line.CharacterName);
    // A speaker without a picture still has their lines.
    character->Object()->SetActive(look != nullptr);
    if (look) {
        // Kept apart from the image, because StepTo multiplies this colour by the light anew at
        // each step of the fade.
        _field = look->Field;
        plate->SetTint(look->Plate);
        character->SetSprite(look->Bust(line.Emotion));
    }
    characterName->SetText(CharacterLook::Name(line.CharacterName));
    Object()->SetActive(true);
    plate->Object()->SetActive(true);
    StepTo(1, 1);
}

void DialogPlace::Listen() {
    plate->Object()->SetActive(false);
    StepTo(ListenerScale, ListenerLight);
}

void DialogPlace::Leave() {
    plate->Object()->SetActive(false);
    Object()->SetActive(false);
}

void DialogPlace::StepTo(float scale, float light) {
    // The light is tweened on this component and the scale on its object, so both have to be
    // stopped before a new change of speaker moves them.
    Tween::KillAll(this);
    Tween::KillAll(Object());
    Tween::Scale(Object(), scale, ScaleSeconds);
    Tween::To(this, _light, light, FadeSeconds, [this](float value) {
        _light = value;
        // Light from 0 to 1 becomes one grey for all three channels: 0.55 gives 140, and 1 gives
        // 255, which leaves the field's own colour.
        const auto part = static_cast<std::uint8_t>(value * 255);
        const Color shade{part, part, part};
        character->SetTint(shade);
        field->SetTint(_field * shade);
    });
}

void DialogPanel::OnCreate() {
    // A panel opened while another lives leaves Instance with the first.
    if (!Instance) Instance = this;
    actionBtn->OnClick.Add(this, &DialogPanel::ActionBtnClicked);
    nextBtn->OnClick.Add(this, &DialogPanel::ActionBtnClicked);
    tapToSkipBtn->OnClick.Add(this, &DialogPanel::Close);
}

void DialogPanel::OnStart() {
    StartAnim();
    tapToSkipGroup->SetAlpha(0);
    tapToSkipGroup->Interactable = false;
    Delay(BeforeSkip, [this] {
        // Works as soon as it begins to appear.
        tapToSkipGroup->Interactable = true;
        Tween::To(tapToSkipGroup.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 1, SkipFadeSeconds);
    });
}

// Meant for one call on a new panel, as the line counter isn't set back here. An empty dialog
// closes at once, which raises OnClose too.
void DialogPanel::Init(Dialog dialog, std::string dialogName, std::string chapter) {
    _dialog = std::move(dialog);
    _dialogName = std::move(dialogName);
    _chapter = std::move(chapter);
    left->Leave();
    right->Leave();
    if (_dialog.empty())
        Close();
    else
        ShowDialogLine();
}

void DialogPanel::ShowDialogLine() {
    // The counter is already one ahead while a line is on the screen. Of three lines, 0 and 2 are
    // spoken on the left and 1 on the right. Callers check that a line is left.
    const std::size_t index = _currentLine++;
    const bool isLeft = index % 2 == 0;
    DialogPlace& speaker = isLeft ? *left : *right;
    DialogPlace& other = isLeft ? *right : *left;
    speaker.Speak(_dialog[index]);
    if (_currentLine == _dialog.size())
        other.Leave();
    else
        other.Listen();
    textAppearing->StartAnimation(QuelvoLocalization::Translate(DialogsDb::GetTranslationKey(_chapter, _dialogName, index)));
}

void DialogPanel::ActionBtnClicked() {
    // Unless ShowAllText returns true, the press ends here and the line stays.
    if (!textAppearing->ShowAllText()) return;
    if (_currentLine >= _dialog.size())
        Close();
    else
        ShowDialogLine();
}

void DialogPanel::Close() {
    // A second press must not end it twice.
    actionBtn->OnClick.RemoveAll(this);
    nextBtn->OnClick.RemoveAll(this);
    tapToSkipBtn->OnClick.RemoveAll(this);
    OnClose();
    EndAnim([this] { DestroyMySelf(); });
}

}
