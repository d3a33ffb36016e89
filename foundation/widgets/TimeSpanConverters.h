#pragma once

#include "engine/values/TimeSpan.h"
#include "foundation/Names.h"

namespace Wirecat {

// How screens write the time that is left.
struct TimeSpanConverters {
    // "26:03:04": hours, however many there are.
    static std::string TotalHours(TimeSpan time);
    // "1D 2H", "02H:03min" or "03min:04S": the two largest units.
    static std::string TotalTime(TimeSpan time);
    // "2:03:04"
    static std::string FullView(TimeSpan time);
};

}
