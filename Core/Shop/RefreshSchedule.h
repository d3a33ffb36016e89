#pragma once

#include "engine/values/DateTime.h"
#include "foundation/Names.h"

namespace Wirecat {

// Moments that lie a whole number of periods after an anchor, such as each midnight and noon. Before the anchor there are none, so
// it is the answer itself. A period that is not positive throws an ArgumentException.
struct RefreshSchedule {
    // The first that isn't over; with `exclusive` one that is just now doesn't count.
    static DateTime NextFromAnchor(DateTime now, TimeSpan period, DateTime anchor, bool exclusive);
    static DateTime PreviousFromAnchor(DateTime now, TimeSpan period, DateTime anchor);

    // The same, with the midnight at which the day began as the anchor.
    static DateTime NextFromMidnight(DateTime now, TimeSpan period, bool exclusive);
    static DateTime PreviousFromMidnight(DateTime now, TimeSpan period);
    // 24 for the midnight at which the day ends.
    static int NextHourFromMidnight(DateTime now, TimeSpan period, bool exclusive);
};

}
