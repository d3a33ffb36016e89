#pragma once

#include "engine/ui/Button.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// The small menu behind the main screen's settings key. It goes with the first press.
class MainSettingsPanel : public CBehaviour {
public:
    static void Members(auto& type) {
        type.Field("settingsBtn", &MainSettingsPanel::settingsBtn)
            .Field("quelvoId", &MainSettingsPanel::quelvoId)
            .Field("mailBoxBtn", &MainSettingsPanel::mailBoxBtn)
            .Field("_quitBtn", &MainSettingsPanel::_quitBtn)
            .Field("close1Btn", &MainSettingsPanel::close1Btn)
            .Field("close2Btn", &MainSettingsPanel::close2Btn);
    }

protected:
    void OnStart() override;

private:
    Ref<Button> settingsBtn, quelvoId, mailBoxBtn, _quitBtn, close1Btn, close2Btn;
};

}
