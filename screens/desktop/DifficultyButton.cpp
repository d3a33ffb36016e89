/*
 * Treats the buttons under one parent as a single choice: Listen passes a press on to the caller,
 * and Choose lights the matching button and dims the others. A press alone lights nothing. A
 * button's quality is its place among its siblings, so the layout must keep the order of
 * RunSettings.
 */
#include "screens/desktop/DifficultyButton.h"

#include "screens/desktop/OnPress.h"

namespace Wirecat {

namespace {

constexpr Color Chosen{0x17, 0x33, 0x3F}, Other{0x53, 0x66, 0x6D};

}

void DifficultyButton::Listen(const GameObject& buttons, const Listener* owner, const std::function<void(RunSettings)>& onChoose) {
    for (const auto* button : buttons.GetComponentsInChildren<DifficultyButton>(true))
        OnPress(button->GetComponent<Button>(), owner, [button, onChoose] { onChoose(button->TestDifficulty()); });
}

void DifficultyButton::Choose(const GameObject& buttons, RunSettings difficulty) {
    for (const auto* button : buttons.GetComponentsInChildren<DifficultyButton>(true))
        button->ChangeButtonActive(button->TestDifficulty() == difficulty);
}

void DifficultyButton::ChangeButtonActive(bool isActive) const {
    GetComponent<Image>()->SetAlpha(isActive ? 1.0f : 0.0f);
    _label->SetTint(isActive ? Chosen : Other);
}

}
