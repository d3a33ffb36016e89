#include "engine/data/Json.h"
#include "foundation/time/DateTimeExtensions.h"
#include "foundation/time/SerializableDateTime.h"
#include "foundation/time/SerializableTimeSpan.h"

#include <gtest/gtest.h>

using namespace Wirecat;

TEST(SerializableTimeSpan, KnowsNoneAndWithoutEnd) {
    EXPECT_TRUE(SerializableTimeSpan::None.IsNone());
    EXPECT_EQ(SerializableTimeSpan::None.Value(), TimeSpan::Zero);
    EXPECT_TRUE(SerializableTimeSpan(TimeSpan::FromMilliseconds(-1)).IsInfinite());
    EXPECT_FALSE(SerializableTimeSpan().IsNone());
    EXPECT_EQ(ToJson(SerializableTimeSpan::None), R"({"ticks":-9223372036854775808})");
    SerializableTimeSpan day;
    FromJson(R"({"ticks":864000000000})", day);
    EXPECT_EQ(day.Value(), TimeSpan::FromDays(1));
}

TEST(SerializableDateTime, KeepsUtcToTheMillisecond) {
    const DateTime noon = DateTime::Utc(2024, 5, 1, 12, 30, 0, 7);
    const SerializableDateTime fromLocal((noon + TimeSpan(9)).ToLocal());
    EXPECT_EQ(fromLocal.Value().ToText(), noon.ToText());
    EXPECT_EQ(SerializableDateTime(noon.WithKind(DateTimeKind::Unspecified)).Value().ToText(), noon.ToText());
    EXPECT_EQ(SerializableDateTime().Value().ToText(), "0001-01-01T00:00:00Z");

    for (const char* text : {R"({"Value":"2024-05-01T15:30:00+03:00"})", R"("2024-05-01T12:30:00")"}) {
        SerializableDateTime read;
        FromJson(text, read);
        EXPECT_EQ(ToJson(read), R"({"Value":"2024-05-01T12:30:00Z"})");
    }
}

TEST(DateTimeExtensions, AWeekStartsAtTheLastMidnightOfItsFirstDay) {
    constexpr int sunday = 0, monday = 1;
    const DateTime start = DateTime::Utc(2024, 5, 13);
    EXPECT_EQ(DateTimeExtensions::GetWeekStart(DateTime::Utc(2024, 5, 15, 13, 45), monday), start);
    EXPECT_EQ(DateTimeExtensions::GetWeekStart(start, monday), start);
    EXPECT_EQ(DateTimeExtensions::GetWeekStart(DateTime::Utc(2024, 5, 19, 23, 59), monday), start);
    EXPECT_EQ(DateTimeExtensions::GetWeekStart(DateTime::Utc(2024, 5, 19, 23, 59), sunday), DateTime::Utc(2024, 5, 19));
}
