#pragma once

#include "engine/values/DateTime.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem::StatisticsSystem {

// The time as the player lives it, by which all is measured that they wait for. A device's clock may be put forward and back, but no
// moment comes twice: when the clock is put back, time goes on from the latest moment that the player had reached. So no wait ever gets
// longer than it was when it began, and nothing that comes with a day or an hour comes again with the same one.
class Calendar {
public:
    // The player's time when the clock shows `now`. Both are in UTC.
    DateTime Follow(const DateTime& now) {
        _ahead = now >= _latest ? TimeSpan() : std::max(_ahead, _latest - now);
        return _latest = now + _ahead;
    }
    // The same, by the clock that all rules go by.
    DateTime Now();
    // From now on this moment counts as reached.
    void Reach(const DateTime& moment) { _latest = std::max(_latest, moment); }
    // Today, or the latest day that there was.
    DateTime LatestDay() const { return _latest.Date(); }

    static void Members(auto& type) { type.Field("latest", &Calendar::_latest).Field("ahead", &Calendar::_ahead); }

private:
    // The start of year 1 before the first.
    DateTime _latest;
    // How far the clock lies behind.
    TimeSpan _ahead;
};

}
