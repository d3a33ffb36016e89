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

    constexpr bool IsNone() const { return *this == None; }
    constexpr bool IsInfinite() const { return *this == Infinite; }
    // None counts as zero, without end as minus one millisecond.
    constexpr TimeSpan Value() const { return TimeSpan(IsNone() ? 0 : _ticks); }

    constexpr bool operator==(const SerializableTimeSpan&) const = default;

    static void Members(auto& type) { type.Field("ticks", &SerializableTimeSpan::_ticks); }

private:
    std::int64_t _ticks = 0;
};

inline constexpr SerializableTimeSpan SerializableTimeSpan::None{TimeSpan::MinValue};
inline constexpr SerializableTimeSpan SerializableTimeSpan::Infinite{TimeSpan(-TimeSpan::TicksPerMillisecond)};

}
