/*
 * Binds the keys of the small menu to the settings window, the ID window and quitting, and lets
 * the others close it.
 */
#include "screens/settings/MainSettingsPanel.h"

#include "backend/QUELVO_API.h"
#include "backend/modules/QUELVOIDModule.h"
#include "engine/app/App.h"
#include "screens/settings/SettingsController.h"

namespace Wirecat {

void MainSettingsPanel::OnStart() {
    StartAnim();
    settingsBtn->OnClick.Add(this, [] { SettingsController::Open(); });
    quelvoId->OnClick.Add(this, [] { QUELVOAPI::QUELVO_API::QUELVOID().Show(); });
    _quitBtn->OnClick.Add(this, [] { App::Instance->Quit(); });
    // These handlers are added to those above, so settingsBtn both opens the settings and closes
    // the menu.
    for (const Ref<Button>& button : {settingsBtn, quelvoId, mailBoxBtn, close1Btn, close2Btn}) {
        button->OnClick.Add(this, [this] { EndAnim([this] { DestroyMySelf(); }); });
    }
}

}
