/*
 * Writes floats and doubles as text through std::to_chars, which heeds no locale, and rounds them
 * by scaling up, rounding to a whole number and scaling back.
 */
#include "engine/values/Number.h"

namespace Engine::Number {

namespace {

template <class T> std::string Shortest(T value) {
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value < 0 ? "-Infinity" : "Infinity";
    // No minus before a zero.
    if (value == 0) return "0";
    const T size = std::abs(value);
    // 1e14 is written out as "100000000000000", 1e15 becomes "1e+15" and 0.000001 becomes "1e-06".
    const bool isPlain = size >= T(1e-5) && size < T(1e15);
    std::array<char, 64> buffer;
    const auto [end, error] =
        std::to_chars(buffer.begin(), buffer.end(), value, isPlain ? std::chars_format::fixed : std::chars_format::scientific);
    return std::string(buffer.begin(), end);
}

std::string WithPoint(std::string text) {
    // Only digits and a minus mean a whole number: "5" becomes "5.0", while "1.5", "1e+15" and
    // "NaN" stay.
    if (text.find_first_not_of("-0123456789") == std::string::npos) text += ".0";
    return text;
}

double PowerOfTen(int exponent) {
    double power = 1;
    for (; exponent > 0; --exponent) power *= 10;
    return power;
}

}

std::string ToText(float value) { return Shortest(value); }
std::string ToText(double value) { return Shortest(value); }
std::string ToTextWithPoint(float value) { return WithPoint(Shortest(value)); }
std::string ToTextWithPoint(double value) { return WithPoint(Shortest(value)); }

double RoundToEven(double value, int decimals) {
    const double scale = PowerOfTen(decimals);
    // Follows the rounding mode in force, by default to even: 2.5 gives 2, 3.5 gives 4.
    return std::nearbyint(value * scale) / scale;
}

double RoundFromZero(double value, int decimals) {
    const double scale = PowerOfTen(decimals);
    return std::round(value * scale) / scale;
}

}
