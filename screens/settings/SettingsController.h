#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "foundation/services/Settings.h"
#include "screens/settings/BugReportPanel.h"

namespace Wirecat {

// The settings window: whatever the player changes is heard or seen at once and kept on the device.
class SettingsController : public CBehaviour {
public:
    // There is one at a time. Of several callers the last one hears of its closing.
    static SettingsController* Open(std::function<void()> onClose = {});

    static void Members(auto& type) {
        type.Field("soundSlider", &SettingsController::soundSlider)
            .Field("soundValue", &SettingsController::soundValue)
            .Field("musicSlider", &SettingsController::musicSlider)
            .Field("musicValue", &SettingsController::musicValue)
            .Field("vibrationToggle", &SettingsController::vibrationToggle)
            .Field("_fullScreenToggle", &SettingsController::_fullScreenToggle)
            .Field("_fullScreenPlace", &SettingsController::_fullScreenPlace)
            .Field("bgReportBtn", &SettingsController::bgReportBtn)
            .Field("creditsBtn", &SettingsController::creditsBtn)
            .Field("closeBtn", &SettingsController::closeBtn)
            .Field("_version", &SettingsController::_version);
    }

protected:
    void OnStart() override;

private:
    void Close();
    void BindVolume(const Ref<Slider>& slider, const Ref<Label>& value, float Settings::*volume, const char* group);

    static inline Ref<SettingsController> Instance;

    Ref<Slider> soundSlider, musicSlider;
    Ref<Label> soundValue, musicValue, _version;
    Ref<Toggle> vibrationToggle, _fullScreenToggle;
    Ref<Button> _fullScreenPlace, bgReportBtn, creditsBtn, closeBtn;
    Ref<BugReportPanel> bugReportPanel;
    std::function<void()> _onClose;
};

}
