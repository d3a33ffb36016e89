/*
 * Fills the holes of a pattern with values. FormatAll walks the pattern, ReadHole recognises a
 * hole, and FormatValue::ToText writes the value for it. A finite number takes three steps:
 * DecimalOf turns it into decimal digits, ReadLayout reads the pattern, and Write rounds the
 * digits and lays them out. Because rounding sees decimal digits and not the binary value, 2.675
 * with two places gives 2.68, though the double lies slightly below 2.675.
 */
#include "engine/values/Format.h"

#include "engine/values/Number.h"

namespace Engine {

namespace {

// Decimals beyond these are noise of the calculation, not worth a player's eye.
constexpr int MostDecimals = 15;

// A number as decimal digits without zeros at either end, and the place of its point: "1234" and 2 are 12.34.
struct Decimal {
    std::string Digits;
    int Point = 0;
    bool Negative = false;

    // Leaves the value as it is: each zero taken from the front moves the point back by one, so
    // "0012" and 3 become "12" and 1, still 1.2. Zero ends with no digits and its point at 0, and
    // Write relies on that.
    void DropZeros() {
        const std::size_t zeros = std::min(Digits.find_first_not_of('0'), Digits.size());
        Digits.erase(0, zeros);
        Point -= static_cast<int>(zeros);
        Digits.resize(Digits.find_last_not_of('0') + 1);
        if (Digits.empty()) Point = 0;
    }

    // Halves go away from zero.
    void Round(int decimals) {
        // The count of digits that stay. Below zero, even the first digit lies past the place that
        // decides, so nothing rounds up: 0.004 has its point at -2, and one decimal gives -1.
        const int kept = Point + decimals;
        if (kept >= static_cast<int>(Digits.size())) return;
        const bool up = kept >= 0 && Digits[kept] >= '5';
        Digits.resize(std::max(kept, 0));
        if (up) {
            // Nines at the end would carry and turn to zeros, so they are simply dropped. For 9.96
            // with one decimal, "99" stays and vanishes, and "1" with the point moved from 1 to 2
            // makes 10.
            const std::size_t nines = Digits.size() - (Digits.find_last_not_of('9') + 1);
            Digits.resize(Digits.size() - nines);
            if (Digits.empty()) {
                Digits = "1";
                ++Point;
            } else {
                ++Digits.back();
            }
        }
        DropZeros();
    }
};

template <std::integral T> Decimal DecimalOf(T value) {
    Decimal decimal{std::to_string(value)};
    decimal.Negative = value < 0;
    // The sign is cut from the text instead of negating the value, which would overflow for the
    // smallest 64-bit integer.
    if (decimal.Negative) decimal.Digits.erase(0, 1);
    decimal.Point = static_cast<int>(decimal.Digits.size());
    decimal.DropZeros();
    return decimal;
}

template <std::floating_point T> Decimal DecimalOf(T value) {
    // The digits that survive a trip through the type. Asking for no more hides the binary
    // remainder: 0.1f is written as 1.000000e-01.
    constexpr int trusted = std::same_as<T, float> ? 7 : 15;
    constexpr T allWhole = std::same_as<T, float> ? 1e7 : 1e15;
    Decimal decimal;
    decimal.Negative = value < 0;
    value = std::abs(value);
    // Room for the largest double, which has 309 digits before the point.
    std::array<char, 400> buffer;
    if (value >= allWhole) {
        // Whole numbers keep every digit: a balance must not look rounded.
        const auto [end, error] = std::to_chars(buffer.begin(), buffer.end(), value, std::chars_format::fixed, 0);
        decimal.Digits.assign(buffer.begin(), end);
        decimal.Point = static_cast<int>(decimal.Digits.size());
    } else {
        const auto [end, error] = std::to_chars(buffer.begin(), buffer.end(), value, std::chars_format::scientific, trusted - 1);
        char* exponent = std::find(buffer.begin(), end, 'e') + 1;
        // from_chars takes no plus sign, so it is skipped. The exponent counts from behind the
        // first digit and Point from before it, hence the one added: 12.34 is 1.234e+01, so its
        // point is at 2.
        std::from_chars(exponent + (*exponent == '+'), end, decimal.Point);
        ++decimal.Point;
        decimal.Digits = std::string(buffer.begin(), exponent - 1);
        decimal.Digits.erase(1, 1);
    }
    decimal.DropZeros();
    return decimal;
}

// How a number is laid out, and the text around it.
struct Layout {
    // The fewest digits before the point, filled up with zeros. With 0, as "#.#" gives, 0.5 is
    // written ".5".
    std::size_t Whole = 1;
    int Decimals = 0;
    int MaxDecimals = MostDecimals;
    bool Grouped = false;
    std::string_view Before = {};
    std::string_view After = {};
};

Layout ReadLayout(std::string_view pattern) {
    // "D2", "F1", "N0".
    if (!pattern.empty() && pattern.size() <= 3 && std::string_view("DFN").find(pattern[0]) != std::string_view::npos) {
        // Stays when no number follows the letter: "D" means "D1" and "N" means "N2". If anything
        // but a number follows, the pattern is read as places further down.
        unsigned places = pattern[0] == 'D' ? 1 : 2;
        const auto [end, error] = std::from_chars(pattern.data() + 1, pattern.data() + pattern.size(), places);
        if (end == pattern.data() + pattern.size()) {
            if (pattern[0] == 'D') return {.Whole = places, .MaxDecimals = 0};
            return {.Decimals = static_cast<int>(places), .MaxDecimals = static_cast<int>(places), .Grouped = pattern[0] == 'N'};
        }
    }

    // Places for digits: "0" is always written, "#" only where there is a digit.
    std::size_t first = pattern.find_first_of("#0");
    // Without places, as in an empty pattern, the defaults write the decimals that the number has.
    if (first == std::string_view::npos) return {};
    // A point right before the first place belongs to the number, as in ".00", and not to the text
    // before it.
    if (first > 0 && pattern[first - 1] == '.') --first;
    const std::size_t end = std::min(pattern.find_first_not_of("#0.,", first), pattern.size());
    const std::string_view places = pattern.substr(first, end - first);
    const std::size_t point = std::min(places.find('.'), places.size());
    const std::string_view whole = places.substr(0, point), decimals = places.substr(std::min(point + 1, places.size()));
    Layout layout{.Before = pattern.substr(0, first), .After = pattern.substr(end)};
    const std::size_t firstZero = std::min(whole.find('0'), whole.size());
    // Counts the places from the first "0" on, without commas: "#,0" asks for one digit, and
    // "0,000" for four, so 7 becomes "0,007".
    layout.Whole = whole.size() - firstZero - std::count(whole.begin() + firstZero, whole.end(), ',');
    // Decimals up to the last "0" are always written, the rest only where there are digits: "0.0#"
    // writes one or two.
    layout.Decimals = static_cast<int>(decimals.rfind('0') + 1);
    layout.MaxDecimals = static_cast<int>(decimals.size());
    layout.Grouped = whole.find(',') != std::string_view::npos;
    return layout;
}

std::string Write(Decimal number, const Layout& layout) {
    number.Round(layout.MaxDecimals);
    const std::size_t point = std::max(number.Point, 0);
    std::string whole = number.Digits.substr(0, point);
    // Brings back the zeros that DropZeros took from the end: 1200 is held as "12" with its point
    // at 4.
    whole.resize(point, '0');
    if (whole.size() < layout.Whole) whole.insert(0, layout.Whole - whole.size(), '0');
    // Only people want groups, so these numbers follow the language in use, and no others do.
    const NumberStyle& style = NumberStyle::InUse();
    if (layout.Grouped) {
        // Goes from right to left, so a separator put in never shifts the places still to come:
        // 1234567 is cut at 4, then at 1.
        for (std::size_t at = whole.size(); at > 3;) whole.insert(at -= 3, style.Thousands);
    }
    // The zeros between the point and the first digit: 0.05 is "5" with its point at -1, so one
    // zero.
    std::string decimals(std::max(-number.Point, 0), '0');
    if (number.Digits.size() > point) decimals += number.Digits.substr(point);
    if (number.Digits.empty()) decimals.clear();
    decimals.resize(std::max<std::size_t>(decimals.size(), layout.Decimals), '0');

    // A number that was rounded to zero has no minus.
    std::string text = number.Negative && !number.Digits.empty() ? "-" : "";
    text += layout.Before;
    text += whole;
    if (!decimals.empty()) text += (layout.Grouped ? style.Decimals : ".") + decimals;
    return text += layout.After;
}

// Length counts both braces, so that FormatAll can step over the whole hole.
struct Hole {
    std::size_t Value = 0;
    std::string_view Pattern = {};
    std::size_t Length = 0;
};

// "{0}" or "{0:pattern}" at the start of the text.
std::optional<Hole> ReadHole(std::string_view text) {
    const std::size_t end = text.find('}');
    if (!text.starts_with('{') || end == std::string_view::npos) return std::nullopt;
    Hole hole{.Length = end + 1};
    const auto [after, error] = std::from_chars(text.data() + 1, text.data() + end, hole.Value);
    // A hole must begin with a number, so "{name}" is none and stays in the text.
    if (error != std::errc()) return std::nullopt;
    if (after == text.data() + end) return hole;
    if (*after != ':') return std::nullopt;
    hole.Pattern = std::string_view(after + 1, text.data() + end);
    return hole;
}

}

std::string FormatValue::ToText(std::string_view pattern) const {
    return std::visit(
        [&]<class T>(const T& value) -> std::string {
            if constexpr (std::same_as<T, std::string>)
                return value;
            else if constexpr (std::same_as<T, DateTime>)
                return pattern.empty() ? value.ToText() : value.ToText(pattern);
            else {
                if constexpr (std::floating_point<T>) {
                    // Infinities and NaN have no decimal digits to lay out, so their pattern is
                    // ignored.
                    if (!std::isfinite(value)) return Number::ToText(value);
                }
                return Write(DecimalOf(value), ReadLayout(pattern));
            }
        },
        _value);
}

std::string FormatAll(std::string_view pattern, std::span<const FormatValue> values) {
    std::string text;
    while (!pattern.empty()) {
        std::size_t taken = 1;
        // Doubled braces come before holes, so "{{0}}" gives "{0}" and not a value.
        if (pattern.starts_with("{{") || pattern.starts_with("}}")) {
            text += pattern[0];
            taken = 2;
        } else if (const std::optional<Hole> hole = ReadHole(pattern); hole && hole->Value < values.size()) {
            // The text of a value is added and never read again, so braces inside it fill nothing.
            text += values[hole->Value].ToText(hole->Pattern);
            taken = hole->Length;
        } else {
            text += pattern[0];
        }
        pattern.remove_prefix(taken);
    }
    return text;
}

}
