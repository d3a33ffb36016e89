#pragma once

#include "engine/values/DateTime.h"

// Numbers as the player reads them, in the language in use: 12,000 or 12 000, 1.5 GB or 1,5 GB. Whatever a screen shows goes through
// here, or through the patterns "N0", "N1" … of `Format`, which write the same. Saves, logs, keys and what is sent never do: they
// take std::to_string and ToText().
namespace Engine {

// What languages write differently. Their texts say it, and whoever loads a language sets it.
struct NumberStyle {
    std::string Thousands = ",";
    std::string Decimals = ".";
    std::string Percent = "{0}%";
    std::string Degrees = "{0}°C";
    std::string TurnsPerMinute = "RPM";
    std::string Days = "d";
    // As `DateTime` takes them.
    std::string Day = "dd/MM";
    std::string Date = "dd/MM/yyyy";

    static const NumberStyle& InUse();
    static void Use(NumberStyle style);
};

// "12,000"
std::string Readable(std::int64_t number);
template <std::integral T> std::string Readable(T number) { return Readable(static_cast<std::int64_t>(number)); }
// "10.5", "2": no more decimals than it has.
std::string Readable(double number, int mostDecimals = 2);
// An amount as units write it: "1.5 GB", "3600 MHz", "800–2000 RPM". As on a data sheet its thousands aren't marked. Any other text, such
// as "DDR4", stays as it is.
std::string ReadableAmount(std::string_view amount);
std::string ReadableAmount(double amount, std::string_view unit);
template <class T>
requires requires(const T& unit) { T::Parse(unit.ToText()); }
std::string Readable(const T& unit) { return ReadableAmount(unit.ToText()); }
// "72%"
std::string ReadablePercent(double percent, int mostDecimals = 0);
// "72°C"
std::string ReadableDegrees(double degrees, int mostDecimals = 0);
// "24/12", and with the year "24/12/2026".
std::string ReadableDay(const DateTime& date);
std::string ReadableDate(const DateTime& date);

}
