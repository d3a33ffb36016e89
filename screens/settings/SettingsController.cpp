/*
 * Runs the settings window, which binds its controls to the stored settings, the audio groups and
 * the screen. OnStart first shows the present values and then listens for changes, which go to
 * storage through Store or straight to the screen. Open hands out the window in Instance until
 * Close clears it.
 */
#include "screens/settings/SettingsController.h"

#include "backend/core/Device.h"
#include "engine/app/App.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

namespace {

// The toggle lags behind a change made elsewhere by about a quarter of a second at most.
constexpr float LookSeconds = 0.25f;

// Others change the settings too, so each change begins with what is stored.
template <class T> void Store(T Settings::*member, T value) {
    Settings settings = Settings::Load();
    settings.*member = value;
    Settings::Save(settings);
}

}

SettingsController* SettingsController::Open(std::function<void()> onClose) {
    if (!Instance) Instance = PrefabsService::OpenUI<SettingsController>("SettingsPanel", PrefabType::Global);
    // A call without onClose replaces an earlier caller's function with an empty one.
    if (Instance) Instance->_onClose = std::move(onClose);
    return Instance.Get();
}

void SettingsController::OnStart() {
    AddToPanelsPool();
    BindVolume(soundSlider, soundValue, &Settings::Sound, AudioService::Sounds);
    BindVolume(musicSlider, musicValue, &Settings::Music, AudioService::Musics);
    vibrationToggle->SetOnSilently(Settings::Load().VibrationsEnabled);
    vibrationToggle->OnValueChange.Add(this, [](bool isOn) { Store(&Settings::VibrationsEnabled, isOn); });
    // F11 changes it as well.
    Interval(
        LookSeconds, [this] { _fullScreenToggle->SetOnSilently(App::Instance->Screen().IsFullScreen()); }, true);
    _fullScreenToggle->OnValueChange.Add(this, [](bool isOn) { App::Instance->Screen().SetFullScreen(isOn); });
    // SetOn and not SetOnSilently, because the handler above has to run to switch the screen.
    _fullScreenPlace->OnClick.Add(this, [this] { _fullScreenToggle->SetOn(!_fullScreenToggle->IsOn()); });
    bgReportBtn->OnClick.Add(this, [this] { BugReportPanel::Open(bugReportPanel, Object()); });
    creditsBtn->OnClick.Add(this, [this] { PrefabsService::OpenUI("CreditsPanel", PrefabType::Global, Object()); });
    closeBtn->OnClick.Add(this, &SettingsController::Close);
    _version->SetText(QUELVOAPI::Device::Version);
    EventLogsAdapter::LogEvent(SettingsTag::SettingsOpen);
}

void SettingsController::BindVolume(const Ref<Slider>& slider, const Ref<Label>& value, float Settings::*volume, const char* group) {
    const auto show = [value, group](float part) {
        // Rounded down, so 0.999 reads as 99 and the full 100 appears only at the end of the
        // slider.
        value->SetText(ReadablePercent(std::floor(part * 100)));
        if (AudioService* audio = AudioService::GetInstance()) audio->SetGroupVolume(group, part);
    };
    slider->SetValueSilently(Settings::Load().*volume);
    // The silent set calls no handler, so the label and the group's volume are brought up to date
    // by hand.
    show(slider->Value());
    slider->OnValueChange.Add(this, show);
    // The percent text is written anew when the language changes.
    QuelvoLocalization::OnLocalizationChanged().Add(this, [slider, show] { show(slider->Value()); });
    // Not with each step of a drag: a write waits for the disk.
    slider->OnUp.Add(this, [slider, volume] { Store(volume, slider->Value()); });
}

void SettingsController::Close() {
    // Cleared before onClose runs, so a callback that calls Open gets a new window and not the one
    // that is leaving.
    Instance = nullptr;
    RmDropFromPool();
    // The exchange empties _onClose before the call, so closing twice does not call it twice.
    if (const auto onClose = std::exchange(_onClose, {})) onClose();
}

}
