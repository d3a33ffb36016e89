#include "Core/Statistics/Calendar.h"

#include <gtest/gtest.h>

using namespace Engine;
using Wirecat::Core::UserSystem::StatisticsSystem::Calendar;

TEST(Calendar, NeverLetsADayComeTwice) {
    // What the device's clock shows, and on which day the player is.
    struct Look {
        const char* Clock;
        const char* Day;
    };
    const std::vector<Look> lives[]{
        {{"2026-03-04T23:59:59Z", "2026-03-04"}, {"2026-03-05T00:00:00Z", "2026-03-05"}, {"2026-04-05T09:00:00Z", "2026-04-05"}},
        // A day ahead and back, twice: the day that was lived already doesn't come again when it is really there.
        {{"2026-03-04T12:00:00Z", "2026-03-04"},
         {"2026-03-05T12:00:00Z", "2026-03-05"},
         {"2026-03-04T12:00:00Z", "2026-03-05"},
         {"2026-03-05T12:00:00Z", "2026-03-05"},
         {"2026-03-04T23:00:00Z", "2026-03-05"},
         {"2026-03-05T00:00:00Z", "2026-03-05"},
         {"2026-03-06T00:00:00Z", "2026-03-06"}},
        // Years ahead by mistake: afterwards each day brings a new one.
        {{"2036-03-04T12:00:00Z", "2036-03-04"}, {"2026-03-04T12:00:00Z", "2036-03-04"}, {"2026-03-05T12:00:00Z", "2036-03-05"}},
        // A clock that has forgotten the year until somebody tells it.
        {{"2026-03-04T12:00:00Z", "2026-03-04"}, {"1970-01-01T00:00:00Z", "2026-03-04"}, {"2026-03-04T12:10:00Z", "2026-03-04"}},
    };
    for (const auto& looks : lives) {
        Calendar calendar;
        for (const Look& look : looks)
            EXPECT_EQ(calendar.Follow(*DateTime::Parse(look.Clock)).ToText("yyyy-MM-dd"), look.Day) << "at " << look.Clock;
    }
}
