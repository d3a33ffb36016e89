/*
 * Installs and deletes one program of the office. OnStart reads its state from the office's
 * AdditionalData, and either button starts Change, which waits, flips the state and writes it
 * back. UpdateStatus then shows the one button that fits.
 */
#include "screens/desktop/OfficeSuite.h"

#include "engine/values/Random.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OnPress.h"

namespace Wirecat {

namespace {

constexpr float ShortestChange = 1.5f, LongestChange = 3;

// Null when the computer on the monitor doesn't have the office.
Core::ComputerSystem::Software::AppInfo* FindOffice() {
    const MonitorController* monitor = MonitorController::Instance.Get();
    return monitor ? monitor->SoftwareInfo().GetApp(OfficeSuite::Id) : nullptr;
}

}

void OfficeSuiteApp::OnStart() {
    const auto* office = FindOffice();
    // No office, or no entry for this program yet, counts as not installed.
    _isInstalled = office && office->AdditionalData.Contains(officeAppID) && office->AdditionalData.Find(officeAppID)->As<bool>();
    UpdateStatus();
    for (const auto& button : {installButton, deleteButton}) {
        OnPress(button, this, [this] { StartRoutine(Change()); });
    }
}

void OfficeSuiteApp::UpdateStatus() const {
    installButton->Object()->SetActive(!_isInstalled);
    deleteButton->Object()->SetActive(_isInstalled);
    progressObject->SetActive(false);
}

Routine OfficeSuiteApp::Change() {
    // Both keys vanish for the wait, so that a second change can't be started meanwhile.
    installButton->Object()->SetActive(false);
    deleteButton->Object()->SetActive(false);
    progressObject->SetActive(true);
    co_await Seconds(Random::Global().Float(ShortestChange, LongestChange));
    _isInstalled = !_isInstalled;
    // Looked up anew after the wait, since the office or the monitor may be gone by now.
    if (auto* office = FindOffice()) office->AdditionalData[officeAppID] = _isInstalled;
    UpdateStatus();
}

}
