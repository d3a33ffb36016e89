#pragma once

#include "engine/values/DateTime.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem::StatisticsSystem {

// The days as the player lives them. A device's clock may be put forward and back, but a day that was lived doesn't come again:
// while the clock is behind, the player stays on the day that they had reached, and days go on from there.
class Calendar {
public:
    // The player's time when the clock shows `now`. Both are in UTC.
    DateTime Follow(const DateTime& now) {
        const DateTime today = now.Date();
        if (today >= _latestDay)
            _daysAhead = 0;
        else
            _daysAhead = std::max(_daysAhead, static_cast<int>((_latestDay - today).TotalDays()));
        const DateTime time = now + TimeSpan::FromDays(_daysAhead);
        _latestDay = time.Date();
        return time;
    }
    // Today, or the latest day that there was.
    const DateTime& LatestDay() const { return _latestDay; }

    static void Members(auto& type) { type.Field("latestDay", &Calendar::_latestDay).Field("daysAhead", &Calendar::_daysAhead); }

private:
    // The start of year 1 before the first.
    DateTime _latestDay;
    int _daysAhead = 0;
};

}
