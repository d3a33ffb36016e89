/*
 * Checks time spans and dates: their text in both directions, their bounds, rounding, and the
 * change between UTC and local time. Most tests walk through a table of values and texts, and read
 * back what was written. The tests of local time set the zone of the whole process while they run,
 * so they don't depend on the machine's own.
 */
#include "engine/values/DateTime.h"
#include "engine/values/Exception.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// Puts the system into a time zone for one test.
struct TimeZone {
    explicit TimeZone(const char* name) { Set(name); }
    // Leaves TZ unset instead of putting back an earlier value, so two of these must not be
    // nested.
    ~TimeZone() { Set(nullptr); }
    static void Set(const char* name) {
        if (name)
            setenv("TZ", name, 1);
        else
            unsetenv("TZ");
        // Makes the C library take over the changed variable.
        tzset();
    }
};

// Two hours ahead in winter, three in summer, which ends on the last Sunday of October at 01:00 UTC.
constexpr const char* Helsinki = "EET-2EEST,M3.5.0/3,M10.5.0/4";

}

TEST(TimeSpan, WritesAndReadsItsText) {
    // A tick is a ten-millionth of a second. The fraction has all seven digits or is left out, and
    // one sign stands for the whole span: a day and a half back is "-1.12:00:00".
    const std::pair<TimeSpan, const char*> cases[] = {
        {TimeSpan::Zero, "00:00:00"},
        {TimeSpan::FromMinutes(90), "01:30:00"},
        {TimeSpan::FromDays(-1.5), "-1.12:00:00"},
        {TimeSpan(1), "00:00:00.0000001"},
        {TimeSpan::FromSeconds(2.5), "00:00:02.5000000"},
        {TimeSpan::MinValue, "-10675199.02:48:05.4775808"},
        {TimeSpan::MaxValue, "10675199.02:48:05.4775807"},
    };
    for (const auto& [span, text] : cases) {
        EXPECT_EQ(span.ToText(), text);
        EXPECT_EQ(TimeSpan::Parse(text), span) << text;
    }
    EXPECT_EQ(TimeSpan::Parse("00:00:02.5"), TimeSpan::FromSeconds(2.5));
    // Hours stop at 23 and minutes at 59, and nothing may follow. The last one is a single tick
    // more than MaxValue.
    for (const char* wrong :
         {"", "1", "01:30", "24:00:00", "00:60:00", "1:00:00 ", "00:00:00.", "--1:00:00", "10675199.02:48:05.4775808"}) {
        EXPECT_FALSE(TimeSpan::Parse(wrong)) << wrong;
    }
}

TEST(TimeSpan, RoundsAndKeepsToItsBounds) {
    // 1.0005 seconds are 10'005'000 ticks, half way between two milliseconds. Halves go away from
    // zero, also below it.
    EXPECT_EQ(TimeSpan::FromSeconds(1.0005).RoundedToMilliseconds().Ticks(), 10'010'000);
    EXPECT_EQ(TimeSpan::FromSeconds(-0.0005).RoundedToMilliseconds().Ticks(), -10'000);
    // Sums and negation stop at the bounds, while the making of a span from too large a number
    // throws.
    EXPECT_EQ(TimeSpan::MaxValue + TimeSpan(1), TimeSpan::MaxValue);
    EXPECT_EQ(-TimeSpan::MinValue, TimeSpan::MaxValue);
    EXPECT_THROW(TimeSpan::FromDays(1e9), OverflowException);
    EXPECT_THROW(TimeSpan::FromDays(NAN), ArgumentException);
}

TEST(DateTime, WritesAndReadsIsoText) {
    // Unlike a span's, the fraction loses its zeros at the end: 250 milliseconds are ".25". The
    // bounds have no "Z", and reading has to bring back that kind too.
    const std::pair<DateTime, const char*> cases[] = {
        {DateTime::Utc(2026, 12, 22, 21, 15), "2026-12-22T21:15:00Z"},
        {DateTime::Utc(2026, 12, 22, 21, 15) + TimeSpan(1'234'567), "2026-12-22T21:15:00.1234567Z"},
        {DateTime::Utc(2024, 2, 29, 0, 0, 0, 250), "2024-02-29T00:00:00.25Z"},
        {DateTime::MinValue, "0001-01-01T00:00:00"},
        {DateTime::MaxValue, "9999-12-31T23:59:59.9999999"},
    };
    for (const auto& [date, text] : cases) {
        EXPECT_EQ(date.ToText(), text);
        const auto back = DateTime::Parse(text);
        ASSERT_TRUE(back) << text;
        EXPECT_EQ(*back, date);
        EXPECT_EQ(back->Kind(), date.Kind());
    }
    EXPECT_EQ(DateTime::Parse("2026-12-22"), DateTime::Utc(2026, 12, 22));
    // Among them a 29 February outside a leap year, hour 24, year 0 and an offset with a single
    // digit.
    for (const char* wrong : {"", "2026", "2026-13-01", "2025-02-29", "2026-12-22T24:00:00", "2026-12-22T21:15:00Zulu", "0000-01-01",
                              "2026-12-22T21:15:00+2"}) {
        EXPECT_FALSE(DateTime::Parse(wrong)) << wrong;
    }
}

TEST(DateTime, ConvertsToLocalTimeAndBack) {
    const TimeZone zone(Helsinki);
    // On 25 October the clock shows 03:30 twice, at 00:30 and at 01:30 UTC. The offset in the text
    // tells which one is meant, and the way back to UTC has to keep to it.
    const std::pair<const char*, const char*> cases[] = {
        {"2026-01-15T22:30:00Z", "2026-01-16T00:30:00+02:00"}, {"2026-07-15T22:30:00Z", "2026-07-16T01:30:00+03:00"},
        {"2026-10-24T23:30:00Z", "2026-10-25T02:30:00+03:00"}, {"2026-10-25T01:30:00Z", "2026-10-25T03:30:00+02:00"},
        {"2026-03-29T01:30:00Z", "2026-03-29T04:30:00+03:00"},
    };
    for (const auto& [utc, local] : cases) {
        const DateTime date = *DateTime::Parse(utc);
        EXPECT_EQ(date.ToLocal().ToText(), local);
        EXPECT_EQ(date.ToLocal().ToUtc().ToText(), utc);
        EXPECT_EQ(DateTime::Parse(local)->ToText(), local);
    }
    // The offset in the text counts here, not the zone: 12:00 and 5:30 make 17:30.
    EXPECT_EQ(DateTime::Parse("2026-07-15T12:00:00-05:30")->ToUtc().ToText(), "2026-07-15T17:30:00Z");
    // Two hours earlier would be before the first date there is, so it stays at the bound.
    EXPECT_EQ(DateTime::MinValue.WithKind(DateTimeKind::Local).ToUtc(), DateTime::MinValue);
}

TEST(DateTime, KnowsItsParts) {
    const DateTime date = *DateTime::Parse("2026-12-22T21:05:09.0123Z");
    // "MM" is the month and "mm" the minutes. Four "f" cut the fraction to four digits, and seven
    // fill it up with zeros.
    EXPECT_EQ(date.ToText("dd/MM/yyyy HH:mm:ss:ffff"), "22/12/2026 21:05:09:0123");
    EXPECT_EQ(date.ToText("dd.MM"), "22.12");
    EXPECT_EQ(date.ToText("yyyyMMdd"), "20261222");
    EXPECT_EQ(date.ToText("h:mm tt"), "9:05 PM");
    EXPECT_EQ(date.Date().ToText("h:mm tt"), "12:00 AM");
    EXPECT_EQ(date.ToText("yyyy-MM-ddTHH:mm:ss.fffffffK"), "2026-12-22T21:05:09.0123000Z");
    // Days count from Sunday as 0, so this Tuesday is 2.
    EXPECT_EQ(date.DayOfWeek(), 2);
    EXPECT_EQ(DateTime::Utc(2026, 12, 20).DayOfWeek(), 0);
    EXPECT_EQ(DateTime::Utc(2024, 12, 31).DayOfYear(), 366);
    EXPECT_THROW(DateTime::Utc(2026, 4, 31), ArgumentException);
}
