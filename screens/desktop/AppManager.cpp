/*
 * Fills a list with one entry per program and keeps the buttons of each entry in step with the
 * computer. Both windows build their list through Add, and the flag given there decides whether an
 * entry is paid for, or free, riskier and called off with its window. Buying leads straight into
 * installing, which the desktop workspace carries out. An entry doesn't switch its own buttons
 * after a press: it redraws when the software or the installations report a change.
 */
#include "screens/desktop/AppManager.h"

#include "Core/Catalogue/EconomyMetricsProvider.h"
#include "Core/Software/SoftwareDb.h"
#include "engine/scene/Layout.h"
#include "engine/ui/ScrollView.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/Popup.h"
#include "screens/desktop/AskToBuy.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OSWorkspace.h"
#include "screens/desktop/OfficeSuite.h"
#include "screens/desktop/OnPress.h"

namespace Wirecat {

using Core::Databases::SoftwareDb;

namespace {

// How often a virus comes along.
constexpr float StoreRisk = 0.1f, SwapRisk = 0.7f;
constexpr float SwapSeconds = 3;

}

void AppManager::Add(const std::string& appId, bool isSwapped) const {
    Layout::Create("parts/AppOverview", apps.Get())->GetComponent<AppOverview>()->Init(appId, isSwapped);
}

void AppManager::ShowProgram(const std::string& appId) {
    // The entry is looked up when the scroll runs, so it is found even if the list is filled after
    // this call. An id without an entry scrolls nowhere.
    const auto scroll = [this, appId] {
        auto* list = apps->GetComponentInParents<ScrollView>();
        for (const auto* program : apps->GetComponentsInChildren<AppOverview>()) {
            if (program->AppId() == appId) list->GlideTo({0, program->Object()->Transform.LocalRect().Y});
        }
    };
    // A list that was just made has its places only when it has been drawn.
    constexpr int frames = 2;
    SkipFrames(scroll, frames);
}

void AppManager::OnOpen() {
    for (const auto& program : SoftwareDb::Instance->Programs) {
        // What comes with each system isn't sold.
        if (!program->DefaultInfo.IsDefault) Add(program->ID, false);
    }
}

void xTorrent::OnOpen() {
    const auto addAll = [this](const auto& titles) {
        for (const auto& title : titles) {
            // The office is only sold, never swapped.
            if (!title->DefaultInfo.IsDefault && title->ID != OfficeSuite::Id) Add(title->ID, true);
        }
    };
    addAll(SoftwareDb::Instance->Programs);
    addAll(SoftwareDb::Instance->Games);
}

void AppOverview::Init(const std::string& appId, bool isSwapped) {
    _id = appId;
    _isSwapped = isSwapped;
    const OSDatabase::App& app = *OSDatabase::FindApp(appId);
    _face->SetTint(app.Face);
    _sign->SetText(std::string(app.Icon));
    _name->SetText(OSDatabase::GetName(_id));
    const auto item = (*SoftwareDb::Instance)[_id];
    _description->SetText(isSwapped
                              ? QuelvoLocalization::Translate("OS_PROGRAMS/swap_facts",
                                                              {Readable(item->Size.MemorySize),
                                                               Readable(Core::ComputerSystem::Software::ComputerRuntime::InternetSpeed)})
                              : QuelvoLocalization::Translate("PR_DESCRIPTION/" + _id + "_description"));
    price->SetText(Format("{0:N0}", item->Price));

    OnPress(actionBtn, this, [this] { Buy(); });
    OnPress(installBtn, this, [this] { Install(); });
    OnPress(deleteBtn, this, [this] { Remove(); });
    // Refresh reads from two sources, the software for what is owned and the workspace for what is
    // on its way, so it has to listen to both.
    MonitorController::Instance->SoftwareInfo().OnSoftwareChanged.Add(this, &AppOverview::Refresh);
    OSWorkspace::Instance->OnInstallation.Add(this, &AppOverview::Refresh);
    Refresh();
}

void AppOverview::Refresh() {
    const auto* app = MonitorController::Instance->SoftwareInfo().GetApp(_id);
    const bool isInstalling = OSWorkspace::Instance->IsInstalling(_id);
    const bool isInstalled = app && app->InstallInfo.IsInstalled;
    // Swapped programs count as bought, so they offer the installation at once and never the
    // purchase.
    const bool isBought = _isSwapped || (app && app->InstallInfo.IsPurchased);
    // Exactly one of these four is active. An installation under way comes first, then installed,
    // then bought, then for sale.
    installingPlace->SetActive(isInstalling);
    installedPlace->SetActive(isInstalled && !isInstalling);
    installBtn->Object()->SetActive(isBought && !isInstalled && !isInstalling);
    actionBtn->Object()->SetActive(!isBought && !isInstalled && !isInstalling);
}

void AppOverview::OnUpdate() {
    if (!installingPlace->IsSelfActive()) return;
    const float done = OSWorkspace::Instance->ProgressOf(_id);
    fill->SetFill(done);
    percent->SetText(ReadablePercent(done * 100));
}

void AppOverview::OnDestroy() {
    // A swapped program is installed only as long as the window stays open.
    OSWorkspace* desktop = OSWorkspace::Instance.Get();
    // The workspace may be gone before its entries when the desktop is taken down, hence the
    // check.
    if (_isSwapped && desktop) desktop->CallOff(this);
}

void AppOverview::Buy() {
    AskToBuy(this, _id, _name->Text(), (*SoftwareDb::Instance)[_id]->Price, [this] {
        const MonitorController& monitor = *MonitorController::Instance;
        // If the session refuses the purchase, nothing is logged and no installation starts.
        if (!monitor.Session()->PurchaseApp(_id)) return;
        monitor.LogProgramAction(_id, "purchase");
        Install();
    });
}

void AppOverview::Install() {
    // A swap takes three seconds for any program and passes this entry along, which lets OnDestroy
    // call it off. A store installation takes its time from the economy and names no entry.
    if (_isSwapped)
        OSWorkspace::Instance->StartInstallation(_id, SwapSeconds, SwapRisk, this);
    else
        OSWorkspace::Instance->StartInstallation(_id, EconomyMetricsProvider::GetAppInstallTime(_id), StoreRisk);
}

void AppOverview::Remove() {
    Popup::Show(ConfirmType::Confirmation, QuelvoLocalization::Translate("OS_PROGRAMS/delete", {_name->Text()}),
                QuelvoLocalization::Translate("OS_PROGRAMS/delete_note"))
        .OnConfirm(this, [this] {
            // Only the removal of a swapped program is timed and tied to this entry.
            _isSwapped ? OSWorkspace::Instance->StartRemoval(_id, SwapSeconds, this) : OSWorkspace::Instance->RemoveAppFromOS(_id);
        });
}

}
