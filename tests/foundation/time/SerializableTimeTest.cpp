/*
 * These tests fix how spans and dates are saved, read back and converted. The types differ in
 * their JSON, as an object or as bare text, and in the kind of date they return, so saved data
 * depends on the exact strings here.
 */
#include "engine/data/Json.h"
#include "foundation/time/DateTimeExtensions.h"
#include "foundation/time/GameDateTime.h"
#include "foundation/time/SerializableDateTime.h"
#include "foundation/time/SerializableTimeSpan.h"

#include <gtest/gtest.h>

using namespace Wirecat;

TEST(SerializableTimeSpan, KnowsNoneAndWithoutEnd) {
    // None is marked by the smallest 64-bit number of ticks, but counts as zero when its value is
    // asked for. A default span is a real zero and not None.
    EXPECT_TRUE(SerializableTimeSpan::None.IsNone());
    EXPECT_EQ(SerializableTimeSpan::None.Value(), TimeSpan::Zero);
    // A span of minus one millisecond is the mark for one without end.
    EXPECT_TRUE(SerializableTimeSpan(TimeSpan::FromMilliseconds(-1)).IsInfinite());
    EXPECT_FALSE(SerializableTimeSpan().IsNone());
    EXPECT_EQ(ToJson(SerializableTimeSpan::None), R"({"ticks":-9223372036854775808})");
    SerializableTimeSpan day;
    FromJson(R"({"ticks":864000000000})", day);
    EXPECT_EQ(day.Value(), TimeSpan::FromDays(1));
    EXPECT_GT(TimeSpan::FromHours(25), day);

    // Rounded to whole milliseconds: 1000.5 become 1001, at 10,000 ticks each.
    EXPECT_EQ(SerializableTimeSpan::FromSeconds(1.0005).Ticks(), 10'010'000);
    EXPECT_EQ(SerializableTimeSpan::FromHours(36).TotalDays(), 1.5);
    EXPECT_EQ(SerializableTimeSpan::Infinite.TotalSeconds(), std::numeric_limits<double>::infinity());
    EXPECT_EQ(SerializableTimeSpan::Infinite.ToText(), "Infinite");
    EXPECT_FALSE(SerializableTimeSpan::None.NullableValue());
}

TEST(SerializableDateTime, KeepsUtcToTheMillisecond) {
    const DateTime noon = DateTime::Utc(2024, 5, 1, 12, 30, 0, 7);
    // Nine ticks are less than a millisecond and vanish, while the local time is turned back into
    // UTC.
    const SerializableDateTime fromLocal((noon + TimeSpan(9)).ToLocal());
    EXPECT_EQ(fromLocal.Value().ToText(), noon.ToText());
    // A date of unspecified kind is taken as UTC, without any shift.
    EXPECT_EQ(SerializableDateTime(noon.WithKind(DateTimeKind::Unspecified)).Value().ToText(), noon.ToText());
    EXPECT_EQ(SerializableDateTime().Value().ToText(), "0001-01-01T00:00:00Z");

    // Both the object and the bare text can be read, but the object is what gets written. 15:30 at
    // +03:00 is 12:30 UTC; a text without a zone is UTC already.
    for (const char* text : {R"({"Value":"2024-05-01T15:30:00+03:00"})", R"("2024-05-01T12:30:00")"}) {
        SerializableDateTime read;
        FromJson(text, read);
        EXPECT_EQ(ToJson(read), R"({"Value":"2024-05-01T12:30:00Z"})");
    }
}

TEST(SerializableDateTime, OfASeasonIsNoneUntilItIsSet) {
    TechPass::SerializableDateTime start;
    const DateTime fallback = DateTime::Utc(2024, 5, 1);
    EXPECT_EQ(start.ToDateTimeOrDefault(fallback), fallback);
    // 02:00 at +02:00 is midnight UTC, and the 0.75 seconds are dropped.
    FromJson(R"("2025-03-01T02:00:00.75+02:00")", start);
    EXPECT_EQ(start.ToDateTime(), DateTime::Utc(2025, 3, 1));
    EXPECT_EQ(ToJson(start), R"("2025-03-01T00:00:00Z")");

    // The fields can be set to anything; the check comes with ToDateTime, whose message shows them
    // as they are, without leading zeros.
    start.month = 13;
    try {
        start.ToDateTime();
        FAIL();
    } catch (const ArgumentException& error) { EXPECT_EQ(error.Message(), "Invalid SerializableDateTime: 2025-13-1 0:0:0"); }
    // 2025 is no leap year.
    EXPECT_FALSE((TechPass::SerializableDateTime{2025, 2, 29}.IsValid()));
}

TEST(GameDateTime, KeepsADateAsText) {
    const DateTime noon = DateTime::Utc(2024, 5, 1, 12);
    const GameDateTime date = noon;
    EXPECT_EQ(ToJson(date), R"({"value":"2024-05-01T12:00:00.0000000Z"})");
    // Saved as UTC, yet handed out as local time; the moment stays the same. A date of unspecified
    // kind keeps that kind.
    EXPECT_EQ(date.ToDateTime().Kind(), DateTimeKind::Local);
    EXPECT_EQ(date.ToDateTime().ToUtc(), noon);
    EXPECT_EQ(GameDateTime(noon.WithKind(DateTimeKind::Unspecified)).ToDateTime().Kind(), DateTimeKind::Unspecified);
}

TEST(DateTimeExtensions, AWeekStartsAtTheLastMidnightOfItsFirstDay) {
    constexpr int sunday = 0, monday = 1;
    const DateTime start = DateTime::Utc(2024, 5, 13);
    EXPECT_EQ(DateTimeExtensions::GetWeekStart(DateTime::Utc(2024, 5, 15, 13, 45), monday), start);
    EXPECT_EQ(DateTimeExtensions::GetWeekStart(start, monday), start);
    // 19 May 2024 is a Sunday: six days into a week that starts on Monday, but the first day of
    // one that starts on Sunday.
    EXPECT_EQ(DateTimeExtensions::GetWeekStart(DateTime::Utc(2024, 5, 19, 23, 59), monday), start);
    EXPECT_EQ(DateTimeExtensions::GetWeekStart(DateTime::Utc(2024, 5, 19, 23, 59), sunday), DateTime::Utc(2024, 5, 19));
}
