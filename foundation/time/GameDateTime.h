#pragma once

#include "foundation/time/ServerTime.h"

namespace Wirecat {

// A date kept as a text of fixed form, so that texts of one clock sort as their dates do. One that is made of nothing is now.
struct GameDateTime {
    std::string value;

    GameDateTime() : GameDateTime(ServerTime::Now()) {}
    GameDateTime(const DateTime& date) : value(ToFormalizedString(date)) {}

    // "2024-05-01T12:00:00.0000000Z"
    static std::string ToFormalizedString(const DateTime& date) { return date.ToText("yyyy-MM-ddTHH:mm:ss.fffffffK"); }
    // By this device's clock, unless the text names no time zone. Throws an ArgumentException when it is no date.
    DateTime ToDateTime() const {
        const std::optional<DateTime> date = DateTime::Parse(value);
        if (!date) throw ArgumentException("\"" + value + "\" is no date.");
        return date->Kind() == DateTimeKind::Unspecified ? *date : date->ToLocal();
    }

    static void Members(auto& type) { type.Field("value", &GameDateTime::value); }
};

}
