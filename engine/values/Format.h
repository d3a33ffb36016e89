#pragma once

#include "engine/values/DateTime.h"
#include "engine/values/Readable.h"

namespace Engine {

// Calls the function beside the type, which a member of the same name would hide.
template <class T> std::string TextBeside(const T& value) { return ToText(value); }

// One value for a hole of `Format`. Takes numbers, texts, booleans ("True", "False"), dates, and every type that has
// `ToText()` or `ToString()` as a member, or a function `ToText(const T&)` beside it.
class FormatValue {
public:
    template <class T>
    requires(!std::same_as<T, FormatValue>) FormatValue(const T& value) : _value(Hold(value)) {}

    // The value by the pattern of its hole; an empty one gives the usual form. Texts know no patterns.
    // Numbers: "D2", "F1", "N0", or places such as "00", "0.##", "#,0" with any text around them. They are rounded
    // half away from zero on their decimal digits, 7 in a float and 15 in a double, as a person would do it.
    // Those in groups, "N0" and "#,0", are for players and follow the language in use (see Readable.h); all others never do.
    // Dates: as in `DateTime::ToText`.
    std::string ToText(std::string_view pattern = {}) const;

private:
    using Held = std::variant<std::int64_t, std::uint64_t, float, double, std::string, DateTime>;

    template <class T> static Held Hold(const T& value) {
        if constexpr (std::same_as<T, bool>)
            return value ? "True" : "False";
        else if constexpr (std::same_as<T, char>)
            return std::string(1, value);
        else if constexpr (std::floating_point<T>)
            return value;
        else if constexpr (std::signed_integral<T>)
            return std::int64_t{value};
        else if constexpr (std::unsigned_integral<T>)
            return std::uint64_t{value};
        else if constexpr (std::same_as<T, DateTime>)
            return value;
        else if constexpr (std::convertible_to<const T&, std::string_view>)
            return std::string(std::string_view(value));
        else if constexpr (requires { value.ToText(); })
            return value.ToText();
        else if constexpr (requires { value.ToString(); })
            return value.ToString();
        else
            return TextBeside(value);
    }

    Held _value;
};

// Fills the holes of a pattern: Format("{0} of {1:N0}", 5, 12000) gives "5 of 12,000"; "{{" stands for "{". It never
// fails: what is no hole, or has no value, stays as it is written, so a translated text can do no harm.
std::string FormatAll(std::string_view pattern, std::span<const FormatValue> values);

template <class... Values> std::string Format(std::string_view pattern, const Values&... values) {
    const std::array<FormatValue, sizeof...(Values)> list{FormatValue(values)...};
    return FormatAll(pattern, list);
}

}
