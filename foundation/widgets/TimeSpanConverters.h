#pragma once

#include "engine/values/TimeSpan.h"
#include "foundation/Names.h"

namespace Wirecat {

// How screens write the time that is left.
struct TimeSpanConverters {
    // "26:03:04": hours, however many there are.
    static std::string TotalHours(TimeSpan time);
    // "1 d 2 h", "2 h 3 min", "3 min 4 s", "59 s": the two largest units, and only one where the other would be 0. All countdowns and
    // notes of the time left are written so.
    static std::string TotalTime(TimeSpan time);
    // "2:03:04"
    static std::string FullView(TimeSpan time);
};

}
