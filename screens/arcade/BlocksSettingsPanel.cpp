/*
 * Binds two toggles and a row of theme buttons to the stored BlocksSettings; a choice is written
 * at once, and the OnChanged it raises makes ShowTheme read the theme back and light its ring.
 */
#include "screens/arcade/BlocksSettingsPanel.h"

#include "screens/arcade/BlocksSettings.h"

namespace Wirecat {

void BlocksSettingsPanel::OnStart() {
    StartAnim();
    closeButton->OnClick.Add(this, [this] { EndAnim([this] { DestroyMySelf(); }); });
    // The stored values go in before the listeners are added, so opening the panel writes nothing
    // back.
    musicToggle->SetOnSilently(BlocksSettings::MusicEnabled());
    musicToggle->OnValueChange.Add(this, &BlocksSettings::SetMusicEnabled);
    screenButtonsToggle->SetOnSilently(BlocksSettings::ScreenButtonsEnabled());
    screenButtonsToggle->OnValueChange.Add(this, &BlocksSettings::SetScreenButtonsEnabled);
    for (std::size_t i = 0; i < _themes.size(); i++)
        _themes[i]->OnClick.Add(this, [i] { BlocksSettings::SetTheme(static_cast<BlocksSettings::ThemeType>(i)); });
    BlocksSettings::OnChanged.Add(this, &BlocksSettingsPanel::ShowTheme);
    ShowTheme();
}

void BlocksSettingsPanel::ShowTheme() {
    for (std::size_t i = 0; i < _rings.size(); i++) _rings[i]->SetActive(i == static_cast<std::size_t>(BlocksSettings::Theme()));
}

}
