/*
 * Writes numbers, amounts and dates in the number style in use. That style sits behind one atomic
 * pointer which is read at each use, so a change shows in the next text made. Amounts are taken
 * apart as text, even those that come as a number and its unit.
 */
#include "engine/values/Readable.h"

#include "engine/values/Format.h"

namespace Engine {

namespace {

// A number and what belongs to it stay on one line.
constexpr std::string_view FirmBlank = "\u00A0";

// Points to the default style until `Use` is called, so `InUse` has something to refer to from the
// start.
std::atomic<const NumberStyle*>& Chosen() {
    static const NumberStyle english;
    static std::atomic chosen(&english);
    return chosen;
}

std::string ReadableUnit(std::string_view unit) {
    if (unit == "RPM") return NumberStyle::InUse().TurnsPerMinute;
    if (unit == "d") return NumberStyle::InUse().Days;
    if (unit == "KW") return "kW";
    return unit == "KHz" ? "kHz" : std::string(unit);
}

}

const NumberStyle& NumberStyle::InUse() { return *Chosen(); }

void NumberStyle::Use(NumberStyle style) {
    // Never freed, because other threads may still use the former style.
    static std::deque<NumberStyle> used;
    // A deque growing at its end leaves its elements where they are, so earlier references stay
    // valid.
    Chosen() = &used.emplace_back(std::move(style));
}

std::string Readable(std::int64_t number) { return FormatValue(number).ToText("N0"); }
std::string Readable(double number, int mostDecimals) {
    // Two decimals make the pattern "#,0.##"; the count must not be negative.
    return FormatValue(number).ToText("#,0." + std::string(static_cast<std::size_t>(mostDecimals), '#'));
}

std::string ReadableAmount(std::string_view amount) {
    const std::size_t blank = amount.find(' ');
    const std::string_view numbers = amount.substr(0, blank);
    // "800-2000 RPM" passes; "DDR4" has no blank, and "- GB" has no digit.
    const bool isAmount = blank != amount.npos && numbers.find_first_of("0123456789") != numbers.npos &&
                          numbers.find_first_not_of("0123456789.-") == numbers.npos;
    if (!isAmount) return std::string(amount);
    std::string text;
    // A minus after the start marks a range and becomes a dash; a leading one is a sign and stays.
    for (const char letter : numbers) {
        if (letter == '.')
            text += NumberStyle::InUse().Decimals;
        else if (letter == '-' && !text.empty())
            text += "–";
        else
            text += letter;
    }
    return text.append(FirmBlank).append(ReadableUnit(amount.substr(blank + 1)));
}

std::string ReadableAmount(double amount, std::string_view unit) { return ReadableAmount(Format("{0:0.##} {1}", amount, unit)); }

std::string ReadablePercent(double percent, int mostDecimals) {
    return Format(NumberStyle::InUse().Percent, Readable(percent, mostDecimals));
}
std::string ReadableDegrees(double degrees, int mostDecimals) {
    return Format(NumberStyle::InUse().Degrees, Readable(degrees, mostDecimals));
}

std::string ReadableDay(const DateTime& date) { return date.ToText(NumberStyle::InUse().Day); }
std::string ReadableDate(const DateTime& date) { return date.ToText(NumberStyle::InUse().Date); }

}
