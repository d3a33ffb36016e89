#pragma once

#include "engine/data/EnumNames.h"
#include "foundation/Names.h"

namespace Engine {
class JsonWriter;
}

namespace Wirecat {

struct EventParameter;

// What an event tells, in its order: {{"level", 5}, {"source", "shop"}}.
struct EventParameters : std::vector<EventParameter> {
    using vector::vector;
    // It is written as an object.
    void WriteJson(JsonWriter& writer) const;
};

// A name with a value: a number, a truth, a text, an enum's member, parameters of its own or a list of such. No analytics service
// takes anything else, so numbers without a sign have to be cast, and dates given as a text.
struct EventParameter {
    template <class T> EventParameter(std::string name, const T& value) : Name(std::move(name)), Value(Hold(value)) {}

    bool operator==(const EventParameter&) const = default;
    // The text is what the session log shows of the value.
    std::string ToText() const;

    std::string Name;
    std::variant<bool, std::int64_t, double, std::string, EventParameters, std::vector<EventParameters>> Value;

private:
    template <class T> static decltype(Value) Hold(const T& value) {
        if constexpr (std::same_as<T, bool>)
            return value;
        else if constexpr (std::signed_integral<T>)
            return std::int64_t{value};
        else if constexpr (std::floating_point<T>)
            return double{value};
        else if constexpr (std::is_enum_v<T>)
            return NameOf(value);
        else if constexpr (std::convertible_to<const T&, std::string_view>)
            return std::string(std::string_view(value));
        else {
            static_assert(std::same_as<T, EventParameters> || std::same_as<T, std::vector<EventParameters>>,
                          "No analytics service takes this");
            return value;
        }
    }
};

}
