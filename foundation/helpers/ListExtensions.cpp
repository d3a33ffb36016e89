/*
 * Shortens a number by the largest unit that fits into it; below 1'000, negatives included, it is
 * written out in full.
 */
#include "foundation/helpers/ListExtensions.h"

#include "engine/values/Format.h"

namespace Wirecat::ListExtensions {

namespace {

struct Unit {
    std::int64_t Size;
    char Letter;
};
constexpr std::array Units{Unit{1'000'000'000, 'B'}, Unit{1'000'000, 'M'}, Unit{1'000, 'K'}};

}

std::string ToShort(std::int64_t number) {
    for (const auto& [size, letter] : Units) {
        if (number < size) continue;
        // 12'345 is not below 10'000 but below 100'000, so it gets one decimal: "12.3K".
        const std::string_view pattern = number < 10 * size ? "0.00" : number < 100 * size ? "0.0" : "0";
        return FormatValue(static_cast<double>(number) / static_cast<double>(size)).ToText(pattern) + letter;
    }
    return std::to_string(number);
}

}
