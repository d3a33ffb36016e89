/*
 * Turns a press on one of the keys into one answer: Answer locks the panel, Close starts the way
 * out, and then the handlers run. OnClose follows when EndAnim calls back, after the object was
 * told to destroy itself. OnUpdate declines for the player once the handlers of OnConfirm are
 * gone.
 */
#include "foundation/ui/ConfirmPanel.h"

#include "engine/ui/CanvasGroup.h"
#include "foundation/ui/AudioService.h"

namespace Wirecat {

namespace {

// Names of icons.
constexpr const char* QuestionSign = "help";
constexpr const char* InformationSign = "information-variant";

}

void ConfirmPanel::OnCreate() {
    _decline->OnClick.Add(this, [this] { Answer(OnDecline); });
    _accept->OnClick.Add(this, [this] {
        // Only accepting takes over the choice made in Init; declining keeps the clip.
        _needToPlayHideAnim = _hidesWhenAccepted;
        Answer(OnConfirm);
    });
    if (_okButton) _okButton->OnClick.Add(this, [this] { Answer(OnConfirm); });
}

void ConfirmPanel::Init(ConfirmType type, const std::string& description, const std::string& description2, bool needToPlayHideAnim) {
    const bool isQuestion = type == ConfirmType::Confirmation;
    _decline->Object()->SetActive(isQuestion);
    _accept->Object()->SetActive(isQuestion);
    _okButton->Object()->SetActive(!isQuestion);
    _sign->SetText(isQuestion ? QuestionSign : InformationSign);
    _hidesWhenAccepted = needToPlayHideAnim;
    _description->SetText(description);
    _description2->SetText(description2);
    _description2->Object()->SetActive(!description2.empty());
}

void ConfirmPanel::Init(const std::string& itemIcon, const std::string& itemValue, const std::string& description,
                        bool needToPlayHideAnim) {
    _itemIcon->SetSprite(itemIcon);
    _itemValue->SetText("×" + itemValue);
    _hidesWhenAccepted = needToPlayHideAnim;
    _description->SetText(description);
}

// Handlers are added after opening, so having none counts only once there was one. Interactable is
// false after an answer, which keeps this from answering again each frame. A panel with its
// decline key hidden is left open.
void ConfirmPanel::OnUpdate() {
    if (!_decline->Object()->IsSelfActive()) return;
    if (OnConfirm.HasHandlers())
        _isAwaited = true;
    else if (_isAwaited && GetComponent<CanvasGroup>()->Interactable)
        Answer(OnDecline);
}

void ConfirmPanel::Answer(const Event<>& answer) {
    // The keys keep their colours while the window leaves, but a second press must not answer again.
    GetComponent<CanvasGroup>()->Interactable = false;
    // First, so that it doesn't stay when a handler fails.
    Close();
    answer();
}

void ConfirmPanel::Close() {
    AudioService::PlaySound("Select");
    EndAnim([this] {
        DestroyMySelf();
        OnClose();
    });
}

void ConfirmPanel::Hide() {
    // Without a clip, the wait in EndAnim has nothing to wait for, and the panel goes as soon as
    // it is checked.
    if (_needToPlayHideAnim) CBehaviour::Hide();
}

}
