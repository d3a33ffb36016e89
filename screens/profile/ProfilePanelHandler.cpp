/*
 * Keeps a single profile panel and switches it between its pages, with the header, back button and
 * tray size following the page. SetState does the switching; FinishPage first asks the active page
 * whether it may be left, and then returns to the main one.
 */
#include "screens/profile/ProfilePanelHandler.h"

#include "engine/motion/Tween.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

namespace {

constexpr float TraySeconds = 0.22f;

// There is one for each page.
constexpr std::array Titles{"PROFILE/profile", "PROFILE/nickname_change", "PROFILE/picture_change"};

}

ProfilePanelHandler* ProfilePanelHandler::Open(std::function<void()> onClose) {
    if (!_instance) _instance = PrefabsService::OpenUI<ProfilePanelHandler>("ProfilePanel", PrefabType::Local);
    // Replaces the callback even when the panel was already open. The result is null if it
    // couldn't be opened.
    if (_instance) _instance->_onClose = std::move(onClose);
    return _instance.Get();
}

void ProfilePanelHandler::OnStart() {
    StartAnim();
    _backBtn->OnClick.Add(this, &ProfilePanelHandler::FinishPage);
    _closeBtn->OnClick.Add(this, &ProfilePanelHandler::Close);
    SetState(PanelType::Main);
}

void ProfilePanelHandler::SetState(PanelType type) {
    for (const Ref<ProfileState>& panel : _panels) {
        panel->SetActive(panel->Type == type);
        if (panel->Type == type) Tween::Resize(Object(), panel->Tray, TraySeconds).Ease(Easing::OutCubic);
    }
    // The page type is the index into Titles, so both must keep the same order.
    _headerTxt->SetText(QuelvoLocalization::Translate(Titles[static_cast<std::size_t>(type)]));
    _backBtn->Object()->SetActive(type != PanelType::Main);
}

void ProfilePanelHandler::FinishPage() {
    const auto page = std::ranges::find_if(_panels, [](const Ref<ProfileState>& panel) { return panel->Object()->IsSelfActive(); });
    if (page == _panels.end() || (*page)->Finish()) SetState(PanelType::Main);
}

void ProfilePanelHandler::Close() {
    // Cleared before the callback and the closing animation, so that Open can already create a new
    // panel while this one is fading out.
    _instance = nullptr;
    if (_onClose) _onClose();
    EndAnim([this] { DestroyMySelf(); });
}

}
