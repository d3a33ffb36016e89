#include "Core/Statistics/Calendar.h"

#include <gtest/gtest.h>

using namespace Engine;
using Wirecat::Core::UserSystem::StatisticsSystem::Calendar;

// However the clock was turned: back after so many hours, whatever the player waits for is so many hours nearer.
TEST(Calendar, MakesNobodyWaitLonger) {
    struct Turn {
        double HoursAhead;
        double HoursAway;
    };
    const std::vector<Turn> lives[]{
        {{0, 25}},
        {{24, 0.1}, {0, 25}, {0, 8}},
        // A second time, weeks later.
        {{24, 0.1}, {0, 25}, {0, 900}, {24, 0.1}, {0, 25}},
        {{3, 5}, {0, 20}},
        {{-24, 1}, {0, 25}},
        {{10 * 365 * 24, 1}, {0, 25}, {0, 1500}},
    };
    for (const auto& turns : lives) {
        Calendar calendar;
        DateTime now = DateTime::Utc(2026, 3, 4, 20), last;
        for (const auto& [hoursAhead, hoursAway] : turns) {
            const TimeSpan away = TimeSpan::FromHours(hoursAway), ahead = TimeSpan::FromHours(hoursAhead);
            const DateTime begin = calendar.Follow(now + ahead);
            EXPECT_GE(begin, last);
            now += away;
            last = calendar.Follow(now + ahead);
            EXPECT_EQ(last - begin, away) << hoursAhead << " hours ahead";
        }
    }
}

TEST(Calendar, ForgetsAYearThatTheClockHadForgotten) {
    Calendar calendar;
    const DateTime evening = DateTime::Utc(2026, 3, 4, 20);
    for (int start = 0; start < 500; ++start) {
        calendar.Follow(DateTime::UnixEpoch);
        EXPECT_EQ(calendar.Follow(evening + TimeSpan::FromDays(start)), evening + TimeSpan::FromDays(start));
    }
}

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
        // The second time it is put to an earlier hour than the first.
        {{"2026-03-04T12:00:00Z", "2026-03-04"},
         {"2026-03-05T14:00:00Z", "2026-03-05"},
         {"2026-03-04T12:00:00Z", "2026-03-05"},
         {"2026-03-05T12:00:00Z", "2026-03-05"},
         {"2026-03-04T12:00:00Z", "2026-03-05"},
         {"2026-03-05T12:00:00Z", "2026-03-05"}},
        // Years ahead by mistake: afterwards each day brings a new one.
        {{"2036-03-04T12:00:00Z", "2036-03-04"}, {"2026-03-04T12:00:00Z", "2036-03-04"}, {"2026-03-05T12:00:00Z", "2036-03-05"}},
        // A clock that has forgotten the year until somebody tells it.
        {{"2026-03-04T12:00:00Z", "2026-03-04"}, {"1970-01-01T00:00:00Z", "2026-03-04"}, {"2026-03-04T12:10:00Z", "2026-03-04"}},
    };
    for (const auto& looks : lives) {
        Calendar calendar;
        for (const Look& look : looks)
            EXPECT_EQ(calendar.FollowDay(*DateTime::Parse(look.Clock)).ToText("yyyy-MM-dd"), look.Day) << "at " << look.Clock;
    }
}
