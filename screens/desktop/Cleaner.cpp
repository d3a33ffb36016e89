#include "screens/desktop/Cleaner.h"

#include "engine/values/Random.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/desktop/MonitorController.h"

namespace Wirecat {

namespace {

constexpr float ShortestScan = 3, LongestScan = 5;
constexpr float ShortestClearing = 2, LongestClearing = 4;

}

void Cleaner::ShowStart() {
    Say("OS_PROGRAMS/clean", QuelvoLocalization::Translate("OS_PROGRAMS/clean_note"), "OS_PROGRAMS/clean_scan_key");
}

Routine Cleaner::Scan() {
    Say("OS_PROGRAMS/clean_scanning", QuelvoLocalization::Translate("OS_PROGRAMS/clean_note"), nullptr);
    co_await Fill(Random::Global().Float(ShortestScan, LongestScan));
    const auto& cache = Software().Cache;
    _hasFound = cache.HaveCache();
    if (_hasFound)
        Say("OS_PROGRAMS/clean_found", QuelvoLocalization::Translate("OS_PROGRAMS/cleaner_trash", {cache.Size().ToText()}),
            "OS_PROGRAMS/clean_key");
    else
        Say("OS_PROGRAMS/clean_nothing", QuelvoLocalization::Translate("OS_PROGRAMS/cc_instance6"), "OS_PROGRAMS/clean_scan_key");
}

Routine Cleaner::Clear() {
    Say("OS_PROGRAMS/cleaning", QuelvoLocalization::Translate("OS_PROGRAMS/cleaning_note"), nullptr);
    co_await Fill(Random::Global().Float(ShortestClearing, LongestClearing));
    _hasFound = false;
    Software().Cache.Clear();
    Say("OS_PROGRAMS/cleaned", QuelvoLocalization::Translate("OS_PROGRAMS/cleaned_note"), "OS_PROGRAMS/clean_scan_key");
}

}
