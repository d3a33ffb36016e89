/*
 * Writes a span of time in three ways, two with colons and one with named units, and keeps nothing
 * between calls.
 */
#include "foundation/widgets/TimeSpanConverters.h"

#include "engine/values/Format.h"

namespace Wirecat {

namespace {

// Days go into the hours: 1 day and 2 hours are 26.
int WholeHours(TimeSpan time) { return static_cast<int>(time.TotalHours()); }

}

std::string TimeSpanConverters::TotalHours(TimeSpan time) {
    return Format("{0:00}:{1:00}:{2:00}", WholeHours(time), time.Minutes(), time.Seconds());
}

std::string TimeSpanConverters::TotalTime(TimeSpan time) {
    const std::pair<int, const char*> units[] = {{time.Days(), "d"}, {time.Hours(), "h"}, {time.Minutes(), "min"}, {time.Seconds(), "s"}};
    const auto* const last = std::end(units) - 1;
    // The search ends before the seconds, so a span of nothing is still written, in seconds.
    const auto* const largest = std::find_if(units, last, [](const auto& unit) { return unit.first > 0; });
    const std::string text = ReadableAmount(largest->first, largest->second);
    const auto* const next = largest + 1;
    // Seconds have no unit after them, so that is asked before next is read.
    return largest == last || next->first == 0 ? text : text + " " + ReadableAmount(next->first, next->second);
}

std::string TimeSpanConverters::FullView(TimeSpan time) {
    return Format("{0}:{1:D2}:{2:D2}", WholeHours(time), time.Minutes(), time.Seconds());
}

}
