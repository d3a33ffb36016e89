/*
 * Runs a scan and a removal as two timed routines behind a single button. needFix decides which of
 * them the next press starts: a scan sets it from what the computer holds, and a finished fix
 * clears it. Each routine fills the bar of the base class and ends by naming the button for the
 * next step.
 */
#include "screens/desktop/Antivirus.h"

#include "foundation/services/QuelvoLocalization.h"
#include "screens/desktop/MonitorController.h"

namespace Wirecat {

namespace {

constexpr float ScanSeconds = 5, FixSeconds = 3;

}

void Antivirus::ShowStart() {
    ShowPest(false);
    Say("OS_PROGRAMS/scan", QuelvoLocalization::Translate("OS_PROGRAMS/scan_note"), "OS_PROGRAMS/scan_key");
}

void Antivirus::ShowPest(bool isFound) const {
    _pest->SetActive(isFound);
    _shield->SetActive(!isFound);
}

Routine Antivirus::Scan() {
    Work("OS_PROGRAMS/scanning", QuelvoLocalization::Translate("OS_PROGRAMS/scan_note"));
    co_await Fill(ScanSeconds);
    // Read only when the bar is full, so a virus that arrives during the scan still counts.
    needFix = Software().HaveViruses();
    ShowPest(needFix);
    if (needFix)
        Say("OS_PROGRAMS/found_viruses", QuelvoLocalization::Translate("OS_PROGRAMS/found_viruses_note"), "OS_PROGRAMS/fix");
    else
        Say("OS_PROGRAMS/no_viruses", QuelvoLocalization::Translate("OS_PROGRAMS/no_viruses_note"), "OS_PROGRAMS/scan_key");
}

Routine Antivirus::Fix() {
    // They do no more harm, but stay until they are caught.
    Software().Viruses.StopAll();
    Work("OS_PROGRAMS/fixing", QuelvoLocalization::Translate("OS_PROGRAMS/found_viruses_note"));
    co_await Fill(FixSeconds);
    needFix = false;
    MonitorController::Instance->Session()->ClearViruses();
    ShowPest(false);
    Say("OS_PROGRAMS/fixed", QuelvoLocalization::Translate("OS_PROGRAMS/fixed_note"), "OS_PROGRAMS/scan_key");
}

}
