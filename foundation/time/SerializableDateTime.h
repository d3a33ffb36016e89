#pragma once

#include "engine/values/DateTime.h"
#include "foundation/Names.h"

namespace Wirecat {

// A date as the data files write it: always UTC, to the millisecond, and the start of year 1 until it is set.
class SerializableDateTime {
public:
    SerializableDateTime() = default;
    SerializableDateTime(const DateTime& value) { SetValue(value); }

    const DateTime& Value() const { return _value; }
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
