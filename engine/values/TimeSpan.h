/*
 * Holds a span as one signed 64-bit count of ticks. Spans made from a double, products included,
 * pass through `FromUnits`, which rounds to a tick and throws when the result doesn't fit. Sums
 * and differences are computed in whole ticks and stop at `MaxValue` or `MinValue` instead, so a
 * sum that was stopped can't be undone by subtracting.
 */
#pragma once

namespace Engine {

// A length of time in ticks of 100 ns. Sums stop at the longest span there is instead of wrapping round.
class TimeSpan {
public:
    static constexpr std::int64_t TicksPerMillisecond = 10'000;
    static constexpr std::int64_t TicksPerSecond = 1'000 * TicksPerMillisecond;
    static constexpr std::int64_t TicksPerMinute = 60 * TicksPerSecond;
    static constexpr std::int64_t TicksPerHour = 60 * TicksPerMinute;
    static constexpr std::int64_t TicksPerDay = 24 * TicksPerHour;
    static const TimeSpan Zero;
    static const TimeSpan MinValue;
    static const TimeSpan MaxValue;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(std::int64_t ticks) : _ticks(ticks) {}

    // Rounds to the nearest tick. What is no number throws an ArgumentException, what is too long an OverflowException.
    static constexpr TimeSpan FromMilliseconds(double count) { return FromUnits(count, TicksPerMillisecond); }
    static constexpr TimeSpan FromSeconds(double count) { return FromUnits(count, TicksPerSecond); }
    static constexpr TimeSpan FromMinutes(double count) { return FromUnits(count, TicksPerMinute); }
    static constexpr TimeSpan FromHours(double count) { return FromUnits(count, TicksPerHour); }
    static constexpr TimeSpan FromDays(double count) { return FromUnits(count, TicksPerDay); }

    constexpr std::int64_t Ticks() const { return _ticks; }

    // A double holds whole numbers exactly up to 2^53, here some 28 years; in longer spans the
    // last ticks may be lost.
    constexpr double TotalMilliseconds() const { return static_cast<double>(_ticks) / TicksPerMillisecond; }
    constexpr double TotalSeconds() const { return static_cast<double>(_ticks) / TicksPerSecond; }
    constexpr double TotalMinutes() const { return static_cast<double>(_ticks) / TicksPerMinute; }
    constexpr double TotalHours() const { return static_cast<double>(_ticks) / TicksPerHour; }
    constexpr double TotalDays() const { return static_cast<double>(_ticks) / TicksPerDay; }

    // The parts as a clock shows them: 90 minutes are one hour and 30 minutes. All are negative in a negative span.
    constexpr int Days() const { return static_cast<int>(_ticks / TicksPerDay); }
    // Division truncates towards zero and the remainder keeps the sign: -90 minutes give -1 hour
    // and -30 minutes.
    constexpr int Hours() const { return static_cast<int>(_ticks / TicksPerHour % 24); }
    constexpr int Minutes() const { return static_cast<int>(_ticks / TicksPerMinute % 60); }
    constexpr int Seconds() const { return static_cast<int>(_ticks / TicksPerSecond % 60); }
    constexpr int Milliseconds() const { return static_cast<int>(_ticks / TicksPerMillisecond % 1'000); }

    constexpr auto operator<=>(const TimeSpan&) const = default;
    constexpr TimeSpan operator+(TimeSpan other) const;
    constexpr TimeSpan operator-(TimeSpan other) const;
    // Goes through the checked difference, so that `-MinValue` gives `MaxValue`.
    constexpr TimeSpan operator-() const { return TimeSpan() - *this; }
    // Unlike a sum, a product that is too long throws.
    constexpr TimeSpan operator*(double factor) const { return FromUnits(static_cast<double>(_ticks) * factor, 1); }
    // Dividing by `Zero` throws nothing: it gives an infinity, or NaN for `Zero / Zero`.
    constexpr double operator/(TimeSpan other) const { return static_cast<double>(_ticks) / static_cast<double>(other._ticks); }
    constexpr TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
    constexpr TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }

    // Rounds to the nearest whole millisecond, halves away from zero.
    constexpr TimeSpan RoundedToMilliseconds() const {
        const std::int64_t rest = _ticks % TicksPerMillisecond;
        // 15000 ticks leave a rest of 5000 and become 20000; -15000 become -20000.
        const std::int64_t up = rest >= TicksPerMillisecond / 2 ? 1 : rest <= -TicksPerMillisecond / 2 ? -1 : 0;
        // Taking the rest off moves towards zero and can't overflow. The step outwards can, and
        // then stops at the longest span.
        return TimeSpan(_ticks - rest) + TimeSpan(up * TicksPerMillisecond);
    }

    // "[-][d.]hh:mm:ss[.fffffff]": days and fractions only where there are any.
    std::string ToText() const;
    // Reads that form; nothing when the text is anything else.
    static std::optional<TimeSpan> Parse(std::string_view text);

private:
    static constexpr TimeSpan FromUnits(double count, std::int64_t unit) {
        const double ticks = count * static_cast<double>(unit);
        // This is 2^63, which a double holds exactly. It is itself one too many, while its
        // negative is just `MinValue`.
        constexpr double limit = 9223372036854775808.0;
        // Negated as a whole, because these comparisons are false for NaN, which must reach
        // `Refuse` too.
        if (!(ticks >= -limit && ticks < limit)) Refuse(ticks);
        const auto whole = static_cast<std::int64_t>(ticks);
        const double rest = ticks - static_cast<double>(whole);
        // 2.5 ticks become 3, and -2.5 become -3. A double with a fraction lies far below the
        // limit, so the extra tick can't overflow.
        return TimeSpan(whole + (rest >= 0.5 ? 1 : rest <= -0.5 ? -1 : 0));
    }
    [[noreturn]] static void Refuse(double ticks);

    std::int64_t _ticks = 0;
};

inline constexpr TimeSpan TimeSpan::Zero{};
inline constexpr TimeSpan TimeSpan::MinValue{std::numeric_limits<std::int64_t>::min()};
inline constexpr TimeSpan TimeSpan::MaxValue{std::numeric_limits<std::int64_t>::max()};

constexpr TimeSpan TimeSpan::operator+(TimeSpan other) const {
    std::int64_t sum = 0;
    // Only numbers of the same sign overflow in a sum, so either sign tells the direction.
    if (__builtin_add_overflow(_ticks, other._ticks, &sum)) return other._ticks > 0 ? MaxValue : MinValue;
    return TimeSpan(sum);
}

constexpr TimeSpan TimeSpan::operator-(TimeSpan other) const {
    std::int64_t difference = 0;
    // Taking away a negative span can only overflow upwards, a positive one only downwards.
    if (__builtin_sub_overflow(_ticks, other._ticks, &difference)) return other._ticks < 0 ? MaxValue : MinValue;
    return TimeSpan(difference);
}

}
