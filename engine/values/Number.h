#pragma once

#include <charconv>

// Numbers as text and their rounding. The mark of the decimals is always a point.
namespace Engine::Number {

// The shortest text that reads back to the same number, without an exponent for all that a game counts.
std::string ToText(float value);
std::string ToText(double value);
// The same, with ".0" after whole numbers.
std::string ToTextWithPoint(float value);
std::string ToTextWithPoint(double value);

// Reads the whole text or nothing; so " 1", "1x", "nan" and what the type can't hold give nothing.
template <class T> std::optional<T> Parse(std::string_view text) {
    T value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    if constexpr (std::floating_point<T>) {
        if (!std::isfinite(value)) return std::nullopt;
    }
    return value;
}

// Rounds to so many decimals; halves go to the even neighbour.
double RoundToEven(double value, int decimals = 0);
// Rounds to so many decimals; halves go away from zero.
double RoundFromZero(double value, int decimals = 0);

// The whole part. What lies outside the type gives its nearest value, and what is no number gives 0.
template <std::integral T> constexpr T Truncate(double value) {
    constexpr T lowest = std::numeric_limits<T>::min(), highest = std::numeric_limits<T>::max();
    // One above the highest: unlike that one, a double holds it exactly for every type.
    constexpr double above = static_cast<double>(highest / 2 + 1) * 2;
    if (value != value) return 0;
    if (value >= above) return highest;
    if (value <= static_cast<double>(lowest)) return lowest;
    return static_cast<T>(value);
}

}
