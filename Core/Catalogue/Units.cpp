/*
 * Reads sizes, clocks, powers and fan speeds from texts that people write and turns them back into
 * text. The first three share one path: ParseAmount finds the number, looks up its unit in a Scale
 * and multiplies it out to whole bytes, hertz or watts. Fan speeds have no scale and are read
 * piece by piece with a TextReader. The other way, the getters round to two decimals, and ToText
 * picks the largest unit in which the rounded amount is at least 1.
 */
#include "Core/Catalogue/Units.h"

#include "engine/values/Exception.h"
#include "engine/values/Format.h"
#include "engine/values/Number.h"
#include "engine/values/TextReader.h"

namespace Wirecat::Core::Databases::ComputerItems::ItemsDetails {

namespace {

constexpr std::string_view Digits = "0123456789";

// The units of one kind, the smallest first, each so many times the one before it.
struct Scale {
    // Is used for the message of the exception only.
    std::string_view Name;
    std::span<const std::string_view> Units;
    double Step;
};

constexpr std::string_view SizeUnits[] = {"B", "KB", "MB", "GB", "TB"};
constexpr std::string_view FrequencyUnits[] = {"Hz", "KHz", "MHz", "GHz"};
constexpr std::string_view PowerUnits[] = {"W", "KW"};
constexpr Scale Size{"Size", SizeUnits, 1024}, Clock{"Frequency", FrequencyUnits, 1000}, Power{"Energy", PowerUnits, 1000};

std::string ListUnits(const Scale& scale) {
    std::string list;
    for (const std::string_view unit : scale.Units) list.append(list.empty() ? "" : ", ").append(unit);
    return list;
}

// The first number in the text, in the unit that stands behind it.
template <class Count> Count ParseAmount(const Scale& scale, std::string_view text) {
    // A text without a digit leaves the unit's start at the end, so it is refused below just like
    // a number without a unit.
    const char* const end = text.data() + text.size();
    double number = 0;
    const char* unitStart = end;
    if (const std::size_t start = text.find_first_of(Digits); start != std::string_view::npos)
        unitStart = std::from_chars(text.data() + start, end, number, std::chars_format::fixed).ptr;
    unitStart = std::find_if(unitStart, end, [](char letter) { return letter != ' '; });
    // The unit ends at the first character that is neither letter nor digit: "16 GB, used" gives
    // "GB". As only plain decimals are read, "1e3 W" gives the unit "e3" and is refused.
    const std::string_view unit(unitStart, std::find_if_not(unitStart, end, [](unsigned char letter) { return std::isalnum(letter); }));
    if (unit.empty()) {
        throw ArgumentException(Format("{0} parse exception. String should be `integer or decimal``optional space``unit`"
                                       "(Supported units: {1}), got {2}",
                                       scale.Name, ListUnits(scale), text));
    }
    // Compares letter by letter, so "gb" is not found.
    const auto found = std::ranges::find(scale.Units, unit);
    if (found == scale.Units.end())
        throw ArgumentException("Unit value not supported. Expected: " + ListUnits(scale) + ". Got: " + std::string(unit));

    // The unit's place in the list is the power of the step: "1.5 KB" is 1.5 * 1024^1 = 1536
    // bytes, while "B" at place 0 multiplies by 1.
    const double amount = number * std::pow(scale.Step, found - scale.Units.begin());
    // 4.1 GHz come out slightly too small; cutting off the rest would lose a whole hertz.
    return Number::Truncate<Count>(Number::RoundToEven(amount, 2));
}

// Multiplies instead of dividing. The two can differ in the last digit, and rules compare these results.
double In(double amount, double factor) { return Number::RoundToEven(amount * factor, 2); }

std::string Write(double amount, std::string_view unit) { return Format("{0:0.##} {1}", amount, unit); }

}

// 0x1p-10 is exactly 1/1024, so nothing is lost before the rounding: 1536 bytes give 1.5.
double MemorySize::KB() const { return In(static_cast<double>(Bytes), 0x1p-10); }
double MemorySize::MB() const { return In(static_cast<double>(Bytes), 0x1p-20); }
double MemorySize::GB() const { return In(static_cast<double>(Bytes), 0x1p-30); }
double MemorySize::TB() const { return In(static_cast<double>(Bytes), 0x1p-40); }

MemorySize MemorySize::Parse(std::string_view text) { return {ParseAmount<std::uint64_t>(Size, text)}; }

std::string MemorySize::ToText() const {
    // Asks the rounded value, so an amount just below a unit is already written in it: 1020 GB are
    // 0.996 TB, which rounds to 1.
    if (TB() >= 1) return Write(TB(), "TB");
    if (GB() >= 1) return Write(GB(), "GB");
    if (MB() >= 1) return Write(MB(), "MB");
    if (KB() >= 1) return Write(KB(), "KB");
    return std::to_string(Bytes) + " B";
}

double Frequency::KHz() const { return In(static_cast<double>(Hertz), 1e-3); }
double Frequency::MHz() const { return In(static_cast<double>(Hertz), 1e-6); }
double Frequency::GHz() const { return In(static_cast<double>(Hertz), 1e-9); }

Frequency Frequency::Parse(std::string_view text) { return {ParseAmount<std::int64_t>(Clock, text)}; }

std::string Frequency::ToText() const {
    // Hertz has a sign. Without the absolute value, a negative clock would fall through to plain
    // hertz.
    if (std::abs(MHz()) >= 1) return Write(MHz(), "MHz");
    if (std::abs(KHz()) >= 1) return Write(KHz(), "KHz");
    return std::to_string(Hertz) + " Hz";
}

double WattUnit::KW() const { return In(static_cast<double>(Watts), 1e-3); }

WattUnit WattUnit::Parse(std::string_view text) { return {ParseAmount<std::uint64_t>(Power, text)}; }

std::string WattUnit::ToText() const { return KW() >= 1 ? Write(KW(), "KW") : std::to_string(Watts) + " W"; }

RPM RPM::Parse(std::string_view text) {
    // The minimum turns "no digit found" into an empty rest. Otherwise substr would throw an
    // out_of_range instead of the ArgumentException below.
    TextReader reader{text.substr(std::min(text.find_first_of(Digits), text.size()))};
    const auto skipBlanks = [&] {
        while (reader.Take(' ')) {}
    };
    RPM speed;
    // Both ends start out the same, so "1200 RPM" gives 1200 to 1200; only a dash brings another
    // end.
    speed.Start = speed.End = reader.Number(1, 6);
    skipBlanks();
    if (reader.Take('-')) {
        skipBlanks();
        speed.End = reader.Number(1, 6);
        skipBlanks();
    }
    if (!reader.Ok || !reader.Rest.starts_with("RPM")) {
        throw ArgumentException("RPM parse exception. String should be `integer` or `integer-integer RPM`, got " + std::string(text));
    }
    return speed;
}

std::string RPM::ToText() const { return Start == End ? Format("{0} RPM", Start) : Format("{0}-{1} RPM", Start, End); }

}
