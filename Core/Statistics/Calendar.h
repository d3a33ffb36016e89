#pragma once

#include "engine/values/DateTime.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem::StatisticsSystem {

// The time as the player lives it. A device's clock may be put forward and back, and then two things part that are one by a good clock:
// - The time by which waits are measured. It goes on from the latest moment that the player had reached, and what has passed stays
//   passed: so no wait ever gets longer than it was when it began.
// - The days, with which gifts and tasks come. They begin when the clock's do, and none comes twice.
// All of it is in UTC.
class Calendar {
public:
    // The time for waits, when the clock shows `now`.
    DateTime Follow(const DateTime& now) {
        const TimeSpan behind = _latest - now, passed = _ahead - behind;
        // No time has passed where the clock is put to and fro between the same two hours, nor where it had forgotten the year and is
        // told it again.
        const bool isTurned = (behind <= TimeSpan() && -behind < Turning) || passed > LongestAbsence;
        _ahead = std::max(behind, isTurned ? TimeSpan() : _ahead);
        return _latest = now + _ahead;
    }
    // The day, at the hour that the clock shows.
    DateTime FollowDay(const DateTime& now) {
        // Earlier saves know only one time.
        if (_day == DateTime()) _day = _latest.Date();
        const TimeSpan behind = _day - now.Date();
        _daysAhead = behind <= TimeSpan() ? TimeSpan() : std::max(_daysAhead, behind);
        _day = now.Date() + _daysAhead;
        return now + _daysAhead;
    }
    // The same, by the clock that all rules go by.
    DateTime Now();
    DateTime Today();
    // From now on this moment counts as reached.
    void Reach(const DateTime& moment) { _latest = std::max(_latest, moment); }
    // Today, or the latest day that there was. The start of year 1 before the first.
    DateTime LatestDay() const { return _day; }

    static void Members(auto& type) {
        type.Field("latest", &Calendar::_latest)
            .Field("ahead", &Calendar::_ahead)
            .Field("day", &Calendar::_day)
            .Field("daysAhead", &Calendar::_daysAhead);
    }

private:
    // How long somebody takes to turn a clock, and more than anybody is away.
    static constexpr TimeSpan Turning = TimeSpan::FromMinutes(10), LongestAbsence = TimeSpan::FromDays(365);

    // The start of year 1 before the first.
    DateTime _latest, _day;
    // How far each lies ahead of the clock.
    TimeSpan _ahead, _daysAhead;
};

}
