#pragma once

#include "engine/values/TimeSpan.h"
#include "foundation/Names.h"

namespace Wirecat {

// A duration as the data files write it: besides a finite one it can be none at all or without end. One that is made of
// nothing is finite and zero.
class SerializableTimeSpan {
public:
    static const SerializableTimeSpan None;
    static const SerializableTimeSpan Infinite;

    constexpr SerializableTimeSpan() = default;
    constexpr SerializableTimeSpan(TimeSpan value) : _ticks(value.Ticks()) {}

    // Rounds to the nearest millisecond.
    static constexpr SerializableTimeSpan FromSeconds(double count) { return TimeSpan::FromSeconds(count).RoundedToMilliseconds(); }
    static constexpr SerializableTimeSpan FromMinutes(double count) { return TimeSpan::FromMinutes(count).RoundedToMilliseconds(); }
    static constexpr SerializableTimeSpan FromHours(double count) { return TimeSpan::FromHours(count).RoundedToMilliseconds(); }
    static constexpr SerializableTimeSpan FromDays(double count) { return TimeSpan::FromDays(count).RoundedToMilliseconds(); }

    constexpr std::int64_t Ticks() const { return _ticks; }
    constexpr bool IsNone() const { return *this == None; }
    constexpr bool IsInfinite() const { return *this == Infinite; }
    constexpr bool IsFinite() const { return !IsNone() && !IsInfinite(); }
    constexpr bool HasValue() const { return !IsNone(); }
    // None counts as zero, without end as minus one millisecond.
    constexpr TimeSpan Value() const { return TimeSpan(IsNone() ? 0 : _ticks); }
    constexpr operator TimeSpan() const { return Value(); }
    constexpr std::optional<TimeSpan> NullableValue() const { return HasValue() ? std::optional(Value()) : std::nullopt; }

    // Here, without end is infinity.
    constexpr double TotalSeconds() const { return IsInfinite() ? Endless : Value().TotalSeconds(); }
    constexpr double TotalMinutes() const { return IsInfinite() ? Endless : Value().TotalMinutes(); }
    constexpr double TotalHours() const { return IsInfinite() ? Endless : Value().TotalHours(); }
    constexpr double TotalDays() const { return IsInfinite() ? Endless : Value().TotalDays(); }

    std::string ToText() const { return IsNone() ? "None" : IsInfinite() ? "Infinite" : Value().ToText(); }

    constexpr bool operator==(const SerializableTimeSpan&) const = default;

    static void Members(auto& type) { type.Field("ticks", &SerializableTimeSpan::_ticks); }

private:
    static constexpr double Endless = std::numeric_limits<double>::infinity();

    std::int64_t _ticks = 0;
};

inline constexpr SerializableTimeSpan SerializableTimeSpan::None{TimeSpan::MinValue};
inline constexpr SerializableTimeSpan SerializableTimeSpan::Infinite{TimeSpan(-TimeSpan::TicksPerMillisecond)};

}
