#pragma once

#include "engine/values/DateTime.h"
#include "foundation/Names.h"

namespace Wirecat::DateTimeExtensions {

// Midnight at the start of the week around a date. The first day of the week is counted from Sunday, 0.
constexpr DateTime GetWeekStart(const DateTime& date, int weekStart) {
    const int daysBack = (date.DayOfWeek() - weekStart + 7) % 7;
    return date.Date() - TimeSpan(daysBack * TimeSpan::TicksPerDay);
}

}
