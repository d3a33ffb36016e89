/*
 * Runs a two-step program on one key: the first press scans, and if the scan finds leftovers, the
 * next press clears them. The choice between the two lies in _hasFound, which Scan sets from the
 * cache, Clear takes back and Act in the header reads. Both are routines that wait on the bar and
 * end by naming what the key does next.
 */
#include "screens/desktop/Cleaner.h"

#include "engine/values/Random.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/desktop/MonitorController.h"

namespace Wirecat {

namespace {

constexpr float ShortestScan = 3, LongestScan = 5;
constexpr float ShortestClearing = 2, LongestClearing = 4;
// A last look round before it says what it has found.
constexpr float ShortestRest = 1, LongestRest = 4;

// Where it looks, and until what part of the scan.
constexpr std::pair<const char*, float> ScanCategories[] = {{"OS_PROGRAMS/clean_scan_1", 0.3f},
                                                            {"OS_PROGRAMS/clean_scan_2", 0.6f},
                                                            {"OS_PROGRAMS/clean_scan_3", 0.85f},
                                                            {"OS_PROGRAMS/clean_scan_4", 1}};

float Rest() { return Random::Global().Float(ShortestRest, LongestRest); }

}

void Cleaner::ShowStart() {
    Say("OS_PROGRAMS/clean", QuelvoLocalization::Translate("OS_PROGRAMS/clean_note"), "OS_PROGRAMS/clean_scan_key");
}

Routine Cleaner::Scan() {
    const float seconds = Random::Global().Float(ShortestScan, LongestScan);
    float done = 0;
    for (const auto& [key, end] : ScanCategories) {
        Work("OS_PROGRAMS/clean_scanning", QuelvoLocalization::Translate(key));
        // Each category takes a share of the time as large as its stretch of the bar: in a scan of
        // 4 seconds the second one runs from 0.3 to 0.6 and lasts 1.2. Only the last, which ends
        // at 1, rests before the result.
        co_await Fill(seconds * (end - done), done, end, end == 1 ? Rest() : 0);
        done = end;
    }
    const auto& cache = Software().Cache;
    _hasFound = cache.HaveCache();
    if (_hasFound)
        Say("OS_PROGRAMS/clean_found", QuelvoLocalization::Translate("OS_PROGRAMS/cleaner_trash", {Readable(cache.Size())}),
            "OS_PROGRAMS/clean_key");
    else
        Say("OS_PROGRAMS/clean_nothing", QuelvoLocalization::Translate("OS_PROGRAMS/cc_instance6"), "OS_PROGRAMS/clean_scan_key");
}

Routine Cleaner::Clear() {
    Work("OS_PROGRAMS/cleaning", QuelvoLocalization::Translate("OS_PROGRAMS/cleaning_note"));
    co_await Fill(Random::Global().Float(ShortestClearing, LongestClearing), 0, 1, Rest());
    // Without this the next press would clear again instead of scanning.
    _hasFound = false;
    Software().Cache.Clear();
    Say("OS_PROGRAMS/cleaned", QuelvoLocalization::Translate("OS_PROGRAMS/cleaned_note"), "OS_PROGRAMS/clean_scan_key");
}

}
