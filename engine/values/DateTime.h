#pragma once

#include "engine/values/TimeSpan.h"

namespace Engine {

// What the clock of a date shows: UTC, the time of this device, or nobody said.
enum class DateTimeKind { Unspecified, Utc, Local };

// A date with its time of day, in ticks of 100 ns since the start of year 1, up to the end of year 9999; arithmetic
// stops at these ends. Dates are compared and subtracted by their ticks alone, so bring both to one kind first.
// A date of unspecified kind counts as UTC wherever it is converted. The current time comes from the engine's clock.
class DateTime {
public:
    static const DateTime MinValue;
    static const DateTime MaxValue;
    static const DateTime UnixEpoch;

    constexpr DateTime() = default;
    constexpr explicit DateTime(std::int64_t ticks, DateTimeKind kind = DateTimeKind::Unspecified)
        : _ticks(std::clamp<std::int64_t>(ticks, 0, MaxTicks)), _kind(kind) {}
    // Throws an ArgumentException when there is no such date.
    static DateTime Utc(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, int millisecond = 0);

    constexpr std::int64_t Ticks() const { return _ticks; }
    constexpr DateTimeKind Kind() const { return _kind; }
    // The same reading of the clock, marked anew.
    constexpr DateTime WithKind(DateTimeKind kind) const { return DateTime(_ticks, kind); }
    // The same moment by the other clock, in the time zone of the system.
    DateTime ToLocal() const;
    DateTime ToUtc() const;

    int Year() const;
    int Month() const;
    int Day() const;
    int DayOfYear() const;
    // From Sunday, 0, to Saturday, 6.
    constexpr int DayOfWeek() const { return static_cast<int>((_ticks / TimeSpan::TicksPerDay + 1) % 7); }
    constexpr int Hour() const { return TimeOfDay().Hours(); }
    constexpr int Minute() const { return TimeOfDay().Minutes(); }
    constexpr int Second() const { return TimeOfDay().Seconds(); }
    constexpr int Millisecond() const { return TimeOfDay().Milliseconds(); }
    constexpr TimeSpan TimeOfDay() const { return TimeSpan(_ticks % TimeSpan::TicksPerDay); }
    // Midnight at the start of the day.
    constexpr DateTime Date() const { return DateTime(_ticks - _ticks % TimeSpan::TicksPerDay, _kind); }
    static int DaysInMonth(int year, int month);

    constexpr bool operator==(const DateTime& other) const { return _ticks == other._ticks; }
    constexpr auto operator<=>(const DateTime& other) const { return _ticks <=> other._ticks; }
    constexpr TimeSpan operator-(const DateTime& other) const { return TimeSpan(_ticks - other._ticks); }
    constexpr DateTime operator+(TimeSpan span) const { return DateTime((TimeSpan(_ticks) + span).Ticks(), _kind); }
    constexpr DateTime operator-(TimeSpan span) const { return DateTime((TimeSpan(_ticks) - span).Ticks(), _kind); }
    constexpr DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
    constexpr DateTime& operator-=(TimeSpan span) { return *this = *this - span; }

    // ISO 8601, with fractions only where there are any: "2026-12-22T21:15:00Z", "2026-12-22T21:15:00.25+02:00".
    std::string ToText() const;
    // Each run of a letter stands for a part: d, M, y, H (of 24), h (of 12), m, s, f (fractions), tt (AM or PM) and
    // K (the time zone), as in "dd/MM/yyyy HH:mm:ss:ffff". All else is kept as it is.
    std::string ToText(std::string_view pattern) const;
    // Reads ISO 8601, the date alone or with a time; nothing when the text is anything else. "Z" gives UTC, an offset
    // the local time of that moment, neither an unspecified kind.
    static std::optional<DateTime> Parse(std::string_view text);

private:
    static constexpr std::int64_t MaxTicks = 3'652'059 * TimeSpan::TicksPerDay - 1;

    std::int64_t _ticks = 0;
    DateTimeKind _kind = DateTimeKind::Unspecified;
};

inline constexpr DateTime DateTime::MinValue{};
inline constexpr DateTime DateTime::MaxValue{DateTime::MaxTicks};
inline constexpr DateTime DateTime::UnixEpoch{719'162 * TimeSpan::TicksPerDay, DateTimeKind::Utc};

}
