/*
 * Waits out the bar, then looks for cache, viruses and missing drivers and lights a mark for each
 * trouble found, without mending any.
 */
#include "screens/desktop/Diagnostic.h"

#include "foundation/services/QuelvoLocalization.h"
#include "screens/desktop/MonitorController.h"

namespace Wirecat {

namespace {

constexpr float CheckSeconds = 4;

}

void Diagnostic::ShowStart() {
    ShowMarks(false, false, false);
    Say("OS_PROGRAMS/check", QuelvoLocalization::Translate("OS_PROGRAMS/check_note"), "OS_PROGRAMS/check_key");
}

void Diagnostic::ShowMarks(bool hasCache, bool hasVirus, bool lacksDrivers) const {
    cache->SetActive(hasCache);
    virus->SetActive(hasVirus);
    driver->SetActive(lacksDrivers);
}

Routine Diagnostic::Act() {
    // Puts out the marks of an earlier check, which would otherwise seem to be the result of this
    // one while the bar fills.
    ShowMarks(false, false, false);
    Work("OS_PROGRAMS/checking", QuelvoLocalization::Translate("OS_PROGRAMS/checking_note"));
    co_await Fill(CheckSeconds);
    // Read after the wait, so that the answer fits the computer as it is when the bar is full.
    const bool hasCache = Software().Cache.HaveCache(), hasVirus = Software().HaveViruses(), lacksDrivers = !Software().HaveDrivers();
    ShowMarks(hasCache, hasVirus, lacksDrivers);
    if (hasCache || hasVirus || lacksDrivers)
        Say("OS_PROGRAMS/check_ill", {}, "OS_PROGRAMS/check_key");
    else
        Say("OS_PROGRAMS/check_well", QuelvoLocalization::Translate("OS_PROGRAMS/check_well_note"), "OS_PROGRAMS/check_key");
}

}
