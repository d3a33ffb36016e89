#pragma once

#include "engine/ui/Button.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

// The main screen's keys. One that only opens a window needs no code: its layout names the window.
class MainUIButtons : public Component {
public:
    void Subscribe() {
        _settingsBtn->OnClick.Add(this, [] { PrefabsService::OpenUI("MainSettingsPanel", PrefabType::Global); });
    }

    static void Members(auto& type) { type.Field("_settingsBtn", &MainUIButtons::_settingsBtn); }

private:
    Ref<Button> _settingsBtn;
};

}
