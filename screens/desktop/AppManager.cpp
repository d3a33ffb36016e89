#include "screens/desktop/AppManager.h"

#include "Core/Software/SoftwareDb.h"
#include "engine/scene/Layout.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/Popup.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OSWorkspace.h"

namespace Wirecat {

using Core::Databases::SoftwareDb;

void AppManager::OnOpen() {
    for (const OSDatabase::App& app : OSDatabase::Apps()) {
        // What comes with each system isn't sold.
        if (SoftwareDb::Instance->Programs[app.ID]->DefaultInfo.IsDefault) continue;
        Layout::Create("parts/AppOverview", apps.Get())->GetComponent<AppOverview>()->Init(app);
    }
}

void AppOverview::Init(const OSDatabase::App& app) {
    _id = app.ID;
    _face->SetTint(app.Face);
    _sign->SetText(std::string(app.Icon));
    _name->SetText(OSDatabase::GetName(_id));
    _description->SetText(QuelvoLocalization::Translate("PR_DESCRIPTION/" + _id + "_description"));
    price->SetText(Format("{0:N0}", SoftwareDb::Instance->Programs[_id]->Price));

    const auto press = [this](const Ref<Button>& button, auto act) {
        button->OnClick.Add(this, [act] {
            AudioService::PlaySound("Select");
            act();
        });
    };
    press(actionBtn, [this] { Buy(); });
    press(installBtn, [this] { OSWorkspace::Instance()->StartInstallation(_id); });
    press(deleteBtn, [this] { Remove(); });
    MonitorController::Instance()->SoftwareInfo().OnSoftwareChanged.Add(this, &AppOverview::Refresh);
    OSWorkspace::Instance()->OnInstallation.Add(this, &AppOverview::Refresh);
    Refresh();
}

void AppOverview::Refresh() {
    const auto* app = MonitorController::Instance()->SoftwareInfo().GetApp(_id);
    const bool isInstalling = OSWorkspace::Instance()->IsInstalling(_id);
    const bool isInstalled = app && app->InstallInfo.IsInstalled;
    const bool isBought = app && app->InstallInfo.IsPurchased;
    installingPlace->SetActive(isInstalling);
    installedPlace->SetActive(isInstalled);
    installBtn->Object()->SetActive(isBought && !isInstalled && !isInstalling);
    actionBtn->Object()->SetActive(!isBought && !isInstalled && !isInstalling);
}

void AppOverview::Buy() {
    Popup::Show(ConfirmType::Confirmation, QuelvoLocalization::Translate("OS_PROGRAMS/buy", {_name->Text()}),
                QuelvoLocalization::Translate("OS_PROGRAMS/buy_note", {price->Text()}))
        .OnConfirm(this, [this] {
            const MonitorController& monitor = *MonitorController::Instance();
            if (!monitor.Session()->PurchaseApp(_id)) return;
            monitor.LogProgramAction(_id, "purchase");
            OSWorkspace::Instance()->StartInstallation(_id);
        });
}

void AppOverview::Remove() {
    Popup::Show(ConfirmType::Confirmation, QuelvoLocalization::Translate("OS_PROGRAMS/delete", {_name->Text()}),
                QuelvoLocalization::Translate("OS_PROGRAMS/delete_note"))
        .OnConfirm(this, [this] { OSWorkspace::Instance()->RemoveAppFromOS(_id); });
}

}
