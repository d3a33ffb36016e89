#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "screens/profile/ProfileState.h"

namespace Wirecat {

// Who the player is to others: their picture, nickname and stars, with a page for changing each of the first two. The tray
// grows and shrinks with its page.
class ProfilePanelHandler : public CBehaviour {
public:
    using PanelType = ProfileState::PanelType;

    // There is one at a time. Of several callers the last one hears of its closing.
    static ProfilePanelHandler* Open(std::function<void()> onClose = {});

    void SetState(PanelType type);
    void Close();

    static void Members(auto& type) {
        type.Field("_headerTxt", &ProfilePanelHandler::_headerTxt)
            .Field("_backBtn", &ProfilePanelHandler::_backBtn)
            .Field("_closeBtn", &ProfilePanelHandler::_closeBtn)
            .Field("_panels", &ProfilePanelHandler::_panels);
    }

protected:
    void OnStart() override;

private:
    static inline Ref<ProfilePanelHandler> _instance;

    Ref<Label> _headerTxt;
    Ref<Button> _backBtn, _closeBtn;
    std::vector<Ref<ProfileState>> _panels;
    std::function<void()> _onClose;
};

}
