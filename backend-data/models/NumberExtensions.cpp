/*
 * Shortens large numbers with a suffix and groups digits. Both short forms share `Shorten` and
 * differ in their pattern and in the last suffix they may reach.
 */
#include "backend-data/models/NumberExtensions.h"

#include "engine/values/Format.h"
#include "engine/values/Text.h"

namespace QUELVOAPI::Data::Extensions {

namespace {

constexpr std::array<std::string_view, 7> Suffixes{"", "K", "M", "B", "T", "Qa", "Qi"};
// ToShort ends with this one.
constexpr std::size_t LastShort = 4;

std::string Shorten(double value, std::size_t last, std::string_view pattern) {
    std::size_t suffix = 0;
    // 1500000 is divided twice and gives 1.5 with "M". At the last suffix the division ends, so
    // the number may then exceed 999.
    for (; value >= 1000 && suffix < last; suffix++) value /= 1000;
    return Text::Replace(Format(pattern, value, Suffixes[suffix]), ".", NumberStyle::InUse().Decimals);
}

}

std::string NumberExtensions::SeparateByDigitGroups(std::string_view number, char separator) {
    const auto isDigit = [](char letter) { return letter >= '0' && letter <= '9'; };
    std::string grouped;
    int behind = 0;
    for (auto letter = number.rbegin(); letter != number.rend(); ++letter) {
        // `behind` counts digits from the right: in "1234567" the 4 is the fourth, and 4 % 3 == 1
        // puts a separator between it and the 5.
        if (!isDigit(*letter))
            behind = 0;
        else if (behind++ > 0 && behind % 3 == 1)
            grouped += separator;
        grouped += *letter;
    }
    return {grouped.rbegin(), grouped.rend()};
}

std::string NumberExtensions::ToShort(double number) { return Shorten(number, LastShort, "{0:0.#}{1}"); }

std::string NumberExtensions::FormatLargeNumber(double value) { return Shorten(value, Suffixes.size() - 1, "{0:0.##}{1}"); }

}
