/*
 * Registers the component types of the settings screens with Layout, so it has to run before a
 * layout that uses them is built.
 */
#include "screens/settings/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/settings/BugReportPanel.h"
#include "screens/settings/CreditsPanel.h"
#include "screens/settings/LanguageSelector.h"
#include "screens/settings/LinkButton.h"
#include "screens/settings/MainSettingsPanel.h"
#include "screens/settings/SettingsController.h"

namespace Wirecat {

void RegisterSettingsTypes() {
    Layout::Register<LinkButton>();
    // With this a layout can write link="…" on a key, without naming LinkButton.
    Layout::RegisterShorthand("link", "LinkButton");
    Layout::Register<SettingsController>();
    Layout::Register<LanguageSelector>();
    Layout::Register<BugReportPanel>();
    Layout::Register<CreditsPanel>();
    Layout::Register<MainSettingsPanel>();
}

}
