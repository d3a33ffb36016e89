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
    constexpr SerializableTimeSpan(TimeSpan value) : _value(value) {}

    constexpr bool IsNone() const { return *this == None; }
    constexpr bool IsInfinite() const { return *this == Infinite; }
    // None counts as zero, without end as minus one millisecond.
    constexpr TimeSpan Value() const { return IsNone() ? TimeSpan::Zero : _value; }

    constexpr bool operator==(const SerializableTimeSpan&) const = default;

private:
    TimeSpan _value;
};

inline constexpr SerializableTimeSpan SerializableTimeSpan::None{TimeSpan::MinValue};
inline constexpr SerializableTimeSpan SerializableTimeSpan::Infinite{TimeSpan(-TimeSpan::TicksPerMillisecond)};

}
