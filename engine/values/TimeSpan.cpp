/*
 * Writes spans as text and reads them back, and throws for lengths that no span can hold. Both
 * directions avoid negating the shortest span: `ToText` works on an unsigned magnitude, `Parse` on
 * a negative sum.
 */
#include "engine/values/TimeSpan.h"

#include "engine/values/Exception.h"
#include "engine/values/TextReader.h"

#include <fmt/format.h>

namespace Engine {

void TimeSpan::Refuse(double ticks) {
    if (std::isnan(ticks)) throw ArgumentException("A time span can't be made of what is not a number.");
    throw OverflowException("The time span is too long.");
}

std::string TimeSpan::ToText() const {
    // Unsigned, because the shortest span has no positive twin.
    const std::uint64_t ticks = _ticks < 0 ? 0 - static_cast<std::uint64_t>(_ticks) : static_cast<std::uint64_t>(_ticks);
    std::string text = _ticks < 0 ? "-" : "";
    if (const std::uint64_t days = ticks / TicksPerDay) text += fmt::format("{}.", days);
    text += fmt::format("{:02}:{:02}:{:02}", ticks / TicksPerHour % 24, ticks / TicksPerMinute % 60, ticks / TicksPerSecond % 60);
    if (const std::uint64_t fraction = ticks % TicksPerSecond) text += fmt::format(".{:07}", fraction);
    return text;
}

std::optional<TimeSpan> TimeSpan::Parse(std::string_view text) {
    TextReader reader{text};
    const bool negative = reader.Take('-');
    int days = 0;
    int hours = reader.Number(1, 8);
    // The first number counts as hours until a point shows that it was days, as in "1.02:03:04".
    if (reader.Take('.')) {
        days = hours;
        hours = reader.Number(1, 2);
    }
    reader.Expect(':');
    const int minutes = reader.Number(2, 2);
    reader.Expect(':');
    const int seconds = reader.Number(2, 2);
    const int fraction = reader.Take('.') ? reader.FractionTicks() : 0;
    // Hours stop at 23 without days too: a full day must be written "1.00:00:00".
    if (!reader.Ok || !reader.Rest.empty() || hours > 23 || minutes > 59 || seconds > 59) return std::nullopt;

    // Counted downwards, because the shortest span has no positive twin.
    std::int64_t ticks = 0;
    const std::int64_t clock = hours * TicksPerHour + minutes * TicksPerMinute + seconds * TicksPerSecond + fraction;
    // Eight digits of days can exceed 64 bits of ticks, whose limit lies at about 10.7 million
    // days.
    if (__builtin_mul_overflow(-TicksPerDay, static_cast<std::int64_t>(days), &ticks) || __builtin_sub_overflow(ticks, clock, &ticks))
        return std::nullopt;
    if (negative) return TimeSpan(ticks);
    // This length exists only with a minus, so without one the text is refused.
    if (ticks == MinValue._ticks) return std::nullopt;
    return TimeSpan(-ticks);
}

}
