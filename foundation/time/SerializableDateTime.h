#pragma once

#include "engine/values/DateTime.h"
#include "engine/values/Exception.h"
#include "engine/values/Format.h"
#include "foundation/Names.h"

namespace Wirecat {

// A date as the data files write it: always UTC, to the millisecond, and the start of year 1 until it is set.
class SerializableDateTime {
public:
    SerializableDateTime() = default;
    SerializableDateTime(const DateTime& value) { SetValue(value); }

    const DateTime& Value() const { return _value; }
    operator const DateTime&() const { return _value; }
    void SetValue(const DateTime& value) {
        _value = value.ToUtc();
        _value -= TimeSpan(_value.Ticks() % TimeSpan::TicksPerMillisecond);
    }

    static void Members(auto& type) { type.Property("Value", &SerializableDateTime::Value, &SerializableDateTime::SetValue); }
    // A bare date may stand in the place of the object.
    static std::optional<SerializableDateTime> Parse(std::string_view text) { return DateTime::Parse(text); }

private:
    DateTime _value = DateTime::MinValue.WithKind(DateTimeKind::Utc);
};

}

namespace Wirecat::TechPass {

// When a season begins or ends: in UTC, to the second, and no date at all until it is set.
struct SerializableDateTime {
    int year = 0, month = 0, day = 0, hour = 0, minute = 0, seconds = 0;

    // It takes what the date's clock shows.
    static SerializableDateTime FromDateTime(const DateTime& date) {
        return {date.Year(), date.Month(), date.Day(), date.Hour(), date.Minute(), date.Second()};
    }

    bool IsValid() const {
        return day >= 1 && day <= DateTime::DaysInMonth(year, month) && hour >= 0 && hour < 24 && minute >= 0 && minute < 60 &&
               seconds >= 0 && seconds < 60;
    }
    // Throws an ArgumentException when it is no date.
    DateTime ToDateTime() const {
        if (IsValid()) return DateTime::Utc(year, month, day, hour, minute, seconds);
        throw ArgumentException(Format("Invalid SerializableDateTime: {0}-{1}-{2} {3}:{4}:{5}", year, month, day, hour, minute, seconds));
    }
    DateTime ToDateTimeOrDefault(const DateTime& fallback) const { return IsValid() ? ToDateTime() : fallback; }

    // The season's file writes it as a bare date.
    std::string ToText() const { return ToDateTime().ToText(); }
    static std::optional<SerializableDateTime> Parse(std::string_view text) {
        const std::optional<DateTime> date = DateTime::Parse(text);
        return date ? std::optional(FromDateTime(date->ToUtc())) : std::nullopt;
    }
};

}
