/*
 * Finds neighbouring moments on a regular grid from the remainder of the ticks since the anchor.
 * For the midnight variants the grid begins anew each day.
 */
#include "Core/Shop/RefreshSchedule.h"

#include "engine/values/Exception.h"

namespace Wirecat {

namespace {

void Check(TimeSpan period) {
    if (period <= TimeSpan::Zero) throw ArgumentException("period must be positive");
}

}

DateTime RefreshSchedule::NextFromAnchor(DateTime now, TimeSpan period, DateTime anchor, bool exclusive) {
    Check(period);
    if (now < anchor) return anchor;
    // With 6 hours from midnight, 10:00 leaves 4, so the next is 12:00; at 12:00 itself, exclusive
    // gives 18:00.
    const TimeSpan rest((now - anchor).Ticks() % period.Ticks());
    return rest == TimeSpan::Zero && !exclusive ? now : now + (period - rest);
}

DateTime RefreshSchedule::PreviousFromAnchor(DateTime now, TimeSpan period, DateTime anchor) {
    Check(period);
    return now < anchor ? anchor : now - TimeSpan((now - anchor).Ticks() % period.Ticks());
}

DateTime RefreshSchedule::NextFromMidnight(DateTime now, TimeSpan period, bool exclusive) {
    return NextFromAnchor(now, period, now.Date(), exclusive);
}
DateTime RefreshSchedule::PreviousFromMidnight(DateTime now, TimeSpan period) { return PreviousFromAnchor(now, period, now.Date()); }

int RefreshSchedule::NextHourFromMidnight(DateTime now, TimeSpan period, bool exclusive) {
    const DateTime next = NextFromMidnight(now, period, exclusive);
    // From 21:00, steps of 6 hours give 24, and steps of 5 hours give 1.
    return next.Date() > now.Date() && next.Hour() == 0 ? 24 : next.Hour();
}

}
